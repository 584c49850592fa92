import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import type { KnowledgePoint } from '@/domain/lessons/microLesson';
import { ClearButton } from '@/ui/buttons/ClearButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { changePoint } from './lessonActions';

export interface FilterBar {
  /** What it filters by. */
  name: string;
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
        <View key={name} style={[styles.bar, { flex }]}>
          <TouchableWithoutFeedback onPress={choose}>
            <View style={styles.choice}>
              <Text style={[styles.text, !chosen && styles.hint]} numberOfLines={1}>
                {chosen || `请选择${name}`}
              </Text>
              {chosen === undefined && <Image source={arrow_images[0]} style={styles.arrow} />}
            </View>
          </TouchableWithoutFeedback>
          {chosen !== undefined && <ClearButton accessibilityLabel={`清除${name}`} onPress={clear} />}
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  band: { backgroundColor: colors.white },
  line: { flexDirection: 'row', gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
  bar: { flexDirection: 'row', alignItems: 'center', borderRadius: 18, backgroundColor: colors.page },
  choice: { flex: 1, height: 36, paddingLeft: 14, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, fontSize: 14, color: colors.text },
  hint: { color: colors.hint },
  arrow: { width: 9, height: 6, marginRight: 12 },
});
