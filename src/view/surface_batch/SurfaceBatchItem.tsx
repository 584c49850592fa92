import { StyleSheet, Text, View } from 'react-native';
import type { MarkingClass } from '@/api/lessons/screens';
import { navigate } from '@/nav/navigation';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { listCard } from '@/view/with_screen/ListCard';

interface SurfaceBatchItemProps {
  item: MarkingClass;
  isRunning: boolean;
  /** Each stands behind a green dot, in place of the size of the class. */
  facts?: string[];
}

/** A class in which face-to-face marking can run. */
export const SurfaceBatchItem = ({ item, isRunning, facts }: SurfaceBatchItemProps) => (
  <TouchableWithoutFeedback onPress={() => navigate('SurfaceBatch', { classId: item.id, className: item.name, item })}>
    <View style={[listCard.place, listCard.card]}>
      <View style={listCard.line}>
        <Text numberOfLines={1} style={listCard.name}>
          {item.name}
        </Text>
        <Text style={[styles.badge, isRunning && styles.running]}>{isRunning ? '进行中' : '空闲'}</Text>
      </View>
      <View style={listCard.line}>
        {!!item.courses?.[0] && <Text style={styles.course}>{item.courses[0].name}</Text>}
        <View style={styles.facts}>
          {facts?.map((fact) => (
            <View key={fact} style={styles.fact}>
              <View style={styles.dot} />
              <Text style={listCard.note}>{fact}</Text>
            </View>
          )) ?? <Text style={listCard.note}>共{item.studentCount ?? 0}人</Text>}
        </View>
      </View>
    </View>
  </TouchableWithoutFeedback>
);

const tag = { borderRadius: 3, overflow: 'hidden', fontSize: 12, lineHeight: 18, textAlign: 'center' } as const;

const styles = StyleSheet.create({
  badge: { ...tag, width: 53, color: colors.white, backgroundColor: colors.faint },
  running: { backgroundColor: colors.primary },
  course: { ...tag, paddingHorizontal: 8, color: colors.primary, backgroundColor: colors.tint },
  facts: { marginLeft: 'auto', flexDirection: 'row', gap: 12 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '#2BC76B' },
});
