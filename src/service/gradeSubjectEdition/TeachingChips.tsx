import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoginUserInfo } from '@/store/loginState';
import { useColumnWidth } from '@/ui/layout/column';
import { gridRest, pillInset } from '@/ui/rows/ChooseItem';
import { GradeSubjectEditionChips } from './GradeSubjectEditionChips';

export const sheetMargin = 20;

export const teachingSections = {
  subjects: { title: '选择学科', rowCount: 4 },
  grades: { title: '选择年级', rowCount: 3 },
  editions: { title: '选择版本', rowCount: 3 },
};

type TeachingChipsProps = Omit<ComponentProps<typeof GradeSubjectEditionChips>, 'organId' | 'maxWidth'>;

/** What the school in use teaches, in line with the other fields of a sheet. */
export function TeachingChips(props: TeachingChipsProps) {
  const organId = useLoginUserInfo()?.organDomain?.id;
  const width = useColumnWidth('form') - 2 * (sheetMargin - pillInset);
  return (
    <View style={[styles.grid, { width }]}>
      <GradeSubjectEditionChips {...props} organId={organId} maxWidth={width + gridRest} />
    </View>
  );
}

const styles = StyleSheet.create({ grid: { alignSelf: 'center' } });
