import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSheetWidth } from '@/popup/useSheetWidth';
import { GradeSubjectEditionChips } from '@/service/gradeSubjectEdition/GradeSubjectEditionChips';
import { useLoginUserInfo } from '@/store/loginState';

export const sheetMargin = 20;
/** Chips stand this far inside their cells, and the grid ends this much before its width. */
const [inset, rest] = [11, 10];

type TeachingChipsProps = Omit<ComponentProps<typeof GradeSubjectEditionChips>, 'organId' | 'maxWidth'>;

/** What the school in use teaches, in line with the other fields of a sheet. */
export function TeachingChips(props: TeachingChipsProps) {
  const organId = useLoginUserInfo()?.organDomain?.id;
  const maxWidth = useSheetWidth() - 2 * (sheetMargin - inset) + rest;
  return (
    <View style={styles.grid}>
      <GradeSubjectEditionChips {...props} organId={organId} maxWidth={maxWidth} />
    </View>
  );
}

const styles = StyleSheet.create({ grid: { marginHorizontal: sheetMargin - inset } });
