/*
 * Holds the choice of a knowledge point and draws the filters above a library. The hook gives back
 * a bar for `FilterLine` and, apart from it, the ids for the caller's query; both come from one
 * state, so what is shown and what is asked for change together.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { KnowledgePoint } from '@/domain/lessons/microLesson';
import { colors } from '@/ui/colors';
import { ChoiceBox } from '@/ui/inputs/ChoiceBox';
import { column } from '@/ui/layout/column';
import { changePoint } from './lessonActions';

export interface FilterBar {
  /** What it filters by. */
  name: string;
  /**
   * Undefined while nothing is chosen; '' stands for a choice that has no name.
   */
  chosen?: string;
  /** Its share of the line. */
  flex: number;
  choose: () => void;
  clear: () => void;
}

/** The filter by a knowledge point and all that lies under it. */
export function useKnowledgeFilter() {
  const [choice, setChoice] = useState<{ point: KnowledgePoint; ids?: string[] }>();
  const bar: FilterBar = {
    name: '知识点',
    chosen: choice?.point.name,
    flex: 2,
    // The point is spread after the empty name, so its own name wins, and a point without that key
    // still counts as chosen.
    choose: () => changePoint(choice?.point, (point, ids) => setChoice({ point: { name: '', ...point }, ids })),
    clear: () => setChoice(undefined),
  };
  return { bar, chapterKnowledgeIds: choice?.ids };
}

/** The filters above a library. */
export const FilterLine = ({ bars }: { bars: FilterBar[] }) => (
  <View style={styles.band}>
    <View style={[column.list, styles.line]}>
      {bars.map(({ name, chosen, flex, choose, clear }) => (
        <ChoiceBox
          key={name}
          value={chosen}
          placeholder={`请选择${name}`}
          onPress={choose}
          clear={{ accessibilityLabel: `清除${name}`, onPress: clear }}
          style={{ flex }}
        />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  band: { backgroundColor: colors.white },
  line: { flexDirection: 'row', gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
});
