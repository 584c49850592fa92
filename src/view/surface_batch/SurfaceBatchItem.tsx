/*
 * Draws a class as a card with its name, its first course and whether marking is running. A press
 * opens the marking screen and passes the whole class along as a route parameter, from which that
 * screen reads the number of students. Both the teacher's and the student's list use it; the
 * latter supplies its own facts.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { MarkingClass } from '@/api/lessons/screens';
import { navigate } from '@/nav/navigation';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { colors, tones } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';

interface SurfaceBatchItemProps {
  item: MarkingClass;
  /**
   * Changes only the badge's text and colour; an idle class can be pressed just the same.
   */
  isRunning: boolean;
  /** Each stands behind a green dot, in place of the size of the class. */
  facts?: string[];
}

/** A class in which face-to-face marking can run. */
export const SurfaceBatchItem = ({ item, isRunning, facts }: SurfaceBatchItemProps) => (
  <TouchableWithoutFeedback onPress={() => navigate('SurfaceBatch', { classId: item.id, className: item.name, item })}>
    <Card>
      <View style={cardStyles.line}>
        <CardTitle>{item.name}</CardTitle>
        <Text style={[styles.badge, isRunning && styles.running]}>{isRunning ? '进行中' : '空闲'}</Text>
      </View>
      <View style={cardStyles.line}>
        <Tag text={item.courses?.[0]?.name} />
        <View style={styles.facts}>
          {facts?.map((fact) => (
            <View key={fact} style={styles.fact}>
              <View style={styles.dot} />
              <Text style={cardStyles.note}>{fact}</Text>
            </View>
          )) ?? <Text style={cardStyles.note}>共{item.studentCount ?? 0}人</Text>}
        </View>
      </View>
    </Card>
  </TouchableWithoutFeedback>
);

/**
 * The fixed width keeps both badge texts equally wide, and running overrides the faint background
 * because it comes later in the style array.
 */
const styles = StyleSheet.create({
  badge: {
    marginLeft: 'auto',
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
    width: 53,
    color: colors.white,
    backgroundColor: colors.faint,
  },
  running: { backgroundColor: colors.primary },
  facts: { marginLeft: 'auto', flexDirection: 'row', gap: 12 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: tones.green.color },
});
