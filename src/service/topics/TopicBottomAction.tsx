import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/ui/buttons/Button';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

interface TopicBottomActionProps {
  totalCount?: number;
  previewAction: () => void;
  submitAction: () => void;
}

/** The bar under a list of questions to pick from. */
export function TopicBottomAction({ totalCount = 0, previewAction, submitAction }: TopicBottomActionProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <View style={styles.halves}>
        <TouchableOpacity style={styles.pill} onPress={() => previewAction()}>
          <Text style={styles.picked}>
            已勾题目<Text style={styles.count}>({totalCount})</Text>
          </Text>
        </TouchableOpacity>
        <Button enabled title="出卷" onPress={submitAction} containStyle={styles.half} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.disabled, backgroundColor: colors.white },
  halves: { ...column.list, height: 60, paddingHorizontal: 16, gap: 12, flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
  pill: { flex: 1, height: 42, borderRadius: 21, justifyContent: 'center', backgroundColor: colors.tint },
  picked: { fontSize: 16, color: colors.primary, textAlign: 'center' },
  count: { color: '#FF5B00' },
});
