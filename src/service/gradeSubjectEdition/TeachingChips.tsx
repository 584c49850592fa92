/*
 * Shows the teaching chips for the school of the user who is signed in, taken from the login
 * state, so callers can't pass a school themselves. `teachingSections` has the shape of the
 * `sections` prop and can be handed over whole or in part.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { useLoginUserInfo } from '@/store/loginState';
import { column } from '@/ui/layout/column';
import { GradeSubjectEditionChips } from './GradeSubjectEditionChips';

export const teachingSections = {
  subjects: { title: '选择学科', rowCount: 4 },
  grades: { title: '选择年级', rowCount: 3 },
  editions: { title: '选择版本', rowCount: 3 },
};

type TeachingChipsProps = Omit<ComponentProps<typeof GradeSubjectEditionChips>, 'organId'>;

/** What the school in use teaches, in line with the other fields of a sheet. */
export function TeachingChips(props: TeachingChipsProps) {
  const organId = useLoginUserInfo()?.organDomain?.id;
  return (
    <View style={column.form}>
      <GradeSubjectEditionChips {...props} organId={organId} />
    </View>
  );
}
