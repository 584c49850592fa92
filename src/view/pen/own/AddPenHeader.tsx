/*
 * Shows the instructions with the search button, and below them the heading for the list of pens.
 * It keeps no state: `AddPen` passes in whether a search is on and what the button does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PenName } from '@/platform/clientTexts';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { LoadingImage } from '@/ui/pictures/LoadingImage';

/**
 * The texts serve as React keys too, so no two may be equal.
 */
const steps = [
  `1.打开${PenName}电源，等待指示灯变为“白色”。`,
  '2.请将笔放在手机旁，然后点击【搜索设备】',
  `3.请输入配对码：${PenName}指示灯背面编码的后四位。`,
];

interface AddPenHeaderProps {
  /**
   * Only adds the spinner beside the lower heading. The button stays enabled, so a search can be
   * started again while one is shown.
   */
  isSearching: boolean;
  search: () => void;
}

/** How to get a pen found, above the pens that were. */
export const AddPenHeader = ({ isSearching, search }: AddPenHeaderProps) => (
  <>
    <View style={styles.card}>
      <Text style={styles.title}>蓝牙连接</Text>
      {steps.map((step) => (
        <Text key={step} style={styles.step}>
          {step}
        </Text>
      ))}
      <Button title="搜索设备" enabled onPress={search} containStyle={styles.button} />
    </View>
    <View style={styles.found}>
      <Text style={styles.title}>可用设备</Text>
      {isSearching && <LoadingImage tintColor={colors.primary} />}
    </View>
  </>
);

const styles = StyleSheet.create({
  card: { padding: 16, borderRadius: 12, backgroundColor: colors.white },
  title: { fontSize: 18, lineHeight: 26, fontWeight: 'bold', color: colors.text },
  step: { marginTop: 8, fontSize: 14, lineHeight: 22, color: colors.secondary },
  button: { marginTop: 16 },
  found: { marginTop: 20, marginBottom: 10, flexDirection: 'row', alignItems: 'center', gap: 10 },
});
