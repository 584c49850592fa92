/*
 * Draws a picture with a line of text below it, in smaller measures when the window is low.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { no_data } from '@/ui/images';
import { useRoom } from '@/ui/layout/room';
import { useIsLow } from '@/ui/layout/useIsLow';

interface EmptyComponentProps {
  title?: string;
  icon?: ImageSourcePropType;
  containerStyle?: StyleProp<ViewStyle>;
}

/** What a list shows when it has no rows. */
export function EmptyComponent({ title = '暂无数据', icon = no_data, containerStyle }: EmptyComponentProps) {
  // A width in numbers, capped by `maxWidth` at that of the parent; `containerStyle` comes last
  // and can override both.
  const { width } = useRoom();
  const isLow = useIsLow();
  return (
    <View style={[styles.column, { width }, isLow && styles.lowColumn, containerStyle]}>
      <Image source={icon} style={[styles.picture, isLow && styles.lowPicture]} resizeMode="contain" />
      <Text style={styles.title}>{title}</Text>
    </View>
  );
}

/**
 * With one line of text the usual measures take 90 + 151 + 20 + 25 = 286 in height, the low ones
 * 12 + 80 + 20 + 25 = 137.
 */
const styles = StyleSheet.create({
  column: { maxWidth: '100%', paddingTop: 90, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 274, height: 151 },
  // The words must be in sight.
  lowColumn: { paddingTop: 12 },
  lowPicture: { width: 145, height: 80 },
  title: { marginTop: 20, maxWidth: 260, fontSize: 16, lineHeight: 25, color: colors.faint, textAlign: 'center' },
});
