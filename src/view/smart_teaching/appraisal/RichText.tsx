import { useState } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { HtmlText } from '@/platform/views/HtmlText';

const anyHeight = 100_000;

/** Criteria or a comment, as wide as its place and as high as it needs to be. */
export function RichText({ content, style }: { content: string; style?: StyleProp<ViewStyle> }) {
  const [width, setWidth] = useState(0);
  return (
    <View style={style}>
      <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {width > 0 && <HtmlText html={content} width={width} maxHeight={anyHeight} />}
      </View>
    </View>
  );
}
