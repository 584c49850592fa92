/*
 * Stands in for the list when a search has brought nothing, with a picture, a hint and a link back
 * to typing the code.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { search_pen_empty } from '@/ui/images/pen';

/** The search has found no pen; `typeAgain` asks for another pairing code. */
export const EmptyPen = ({ typeAgain }: { typeAgain: () => void }) => (
  <View style={styles.column}>
    <Image source={search_pen_empty} style={styles.picture} />
    <Text style={styles.text}>
      没有搜索到设备，请检查蓝牙是否连接或配对码是否输入正确。
      <Text style={styles.link} accessibilityRole="button" onPress={typeAgain}>
        重新输入配对码
      </Text>
    </Text>
  </View>
);

/**
 * The link is a `Text` within the hint's `Text`, so it flows with the sentence and takes its size
 * from it; only the colour differs.
 */
const styles = StyleSheet.create({
  column: { paddingTop: 16, alignItems: 'center' },
  picture: { width: 220, height: 160 },
  text: { marginTop: 12, maxWidth: 300, fontSize: 14, lineHeight: 24, color: colors.hint, textAlign: 'center' },
  link: { color: colors.primary },
});
