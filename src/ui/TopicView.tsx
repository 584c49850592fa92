import { ScrollView, Text, View, type StyleProp, type ViewStyle } from 'react-native';

export interface TopicViewProps {
  /** A question's text, answer or explanation as the server sends it. */
  html?: string | null;
  maxWidth: number;
  /** Shown when there is no `html`. */
  placeholder?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** "base64" for questions whose pictures stand in the HTML itself. */
  imageType?: string;
  /** Percent at which pictures are shown. */
  zoomScale?: number | null;
  /** Keep pictures within `maxWidth`. */
  showFullImage?: boolean;
}

export const TopicView = ({ html, placeholder, containerStyle }: TopicViewProps) => (
  <View style={containerStyle}>
    <ScrollView>
      <Text>{html ?? placeholder}</Text>
    </ScrollView>
  </View>
);
