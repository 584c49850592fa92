/*
 * A plain page of fixed hints, reached from the header of `PenList`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AppType } from '@/platform/appType';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

/**
 * Worked out once when the module loads; it names the app's entry in the phone's settings within
 * the second hint.
 */
const appName = AppType({ xq: '禾川学伴', xqteacher: '禾川学伴老师' });

const advice = [
  '1、请确认当前手机蓝牙、位置定位是否开启。',
  `2、请确认APP是否拒绝访问蓝牙、位置定位、存储权限，可前往：设置--》应用管理--》${appName}---》权限设置，进行手动开启权限`,
  '3、确认智能笔电量充足、智能笔指示灯呈现白色或者绿色',
];

/** What to look at when a pen doesn't connect. */
export default function PenExplain() {
  return (
    <View style={styles.page}>
      {advice.map((text) => (
        <Text key={text} style={styles.text}>
          {text}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 20, gap: 16, backgroundColor: colors.white },
  text: { ...column.list, fontSize: 16, lineHeight: 26, color: colors.text },
});
