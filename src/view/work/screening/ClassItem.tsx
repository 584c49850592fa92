/*
 * Lets the teacher toggle classes as chips and keeps the grade in the slice in step with them. The
 * grade is derived from the chosen classes during render, and an effect writes it back.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { Choice } from '@/store/slices/questionFilter';
import { dispatch } from '@/store/store';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { RowTitle } from '@/ui/rows/RowTitle';
import { FilterChip } from '@/view/work/filter/FilterChip';
import { filterStyles } from '@/view/work/filter/filterStyles';
import { actions, useVolume } from './volume';

/** Only classes of one grade go together. */
export function ClassItem() {
  const { classIds, gradeId } = useVolume();
  const query = useManagedClasses();
  const classes = query.data ?? [];
  // Undefined when no chosen id is in the list, also while the list is still empty; then no chip
  // is disabled. With a grade 7 class chosen, grade 8 chips are disabled, but a chosen chip can
  // still be pressed to undo it.
  const chosenGrade = classes.findLast(({ id }) => classIds.includes(id))?.gradeId;
  useEffect(() => {
    // The comparison ends the cycle: once the slice holds the derived grade, the effect dispatches
    // nothing more.
    if (chosenGrade !== gradeId) dispatch(actions.changeGradeId(chosenGrade));
  }, [chosenGrade, gradeId]);
  return (
    <>
      <RowTitle title="班级" />
      <View style={filterStyles.grid}>
        {classes.map(({ id, name, gradeId: own }) => (
          <FilterChip
            key={id}
            name={name}
            rowCount={3}
            isSelected={classIds.includes(id)}
            disabled={!!chosenGrade && own !== chosenGrade && !classIds.includes(id)}
            onPress={() => dispatch(actions.changeSelectIds({ type: Choice.Class, selectId: id }))}
          />
        ))}
      </View>
      {classes.length === 0 && <ListStateLine query={query} emptyText="暂无班级" />}
    </>
  );
}
