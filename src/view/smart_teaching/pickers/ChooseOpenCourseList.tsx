/*
 * Lets the user tick several of their own courses in a sheet and hands the ticked ids to `submit`.
 * The ticks stay inside the sheet until the confirm button is pressed, so closing it with `hide`
 * tells the caller nothing.
 */
import { useState } from 'react';
import { RecordKind } from '@/domain/research/openCourse';
import { toggled } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { createOpenCourseByPre } from '../forms/openers';
import { PickerFrame } from './PickerFrame';
import { TickList } from './TickList';
import { useOwnRecords } from './useOwnRecords';

export const chooseOpenCourseListComponentName = 'ChooseOpenCourseList';

interface ChooseOpenCourseListProps extends PopupProps {
  selectIds: string[];
  submit: (ids: string[]) => void;
}

/** The user's courses that a new preparation is for. */
function ChooseOpenCourseList({ selectIds, submit, hide, hideThen }: ChooseOpenCourseListProps) {
  const courses = useOwnRecords(RecordKind.course);
  // `selectIds` is read on the first render only; a later change of that prop does not move the
  // ticks.
  const [ticked, setTicked] = useState(selectIds);
  // Needs at least one tick, so an earlier choice can't be emptied here.
  const confirm = { enabled: ticked.length > 0, onPress: () => hideThen(() => submit(ticked)) };
  return (
    <PickerFrame title="选择公开课" hide={hide} create={() => createOpenCourseByPre()} confirm={confirm}>
      <TickList query={courses} ticked={ticked} onToggle={(id) => setTicked(toggled(ticked, id))} />
    </PickerFrame>
  );
}

export const chooseOpenCourses = defineSheet(chooseOpenCourseListComponentName, ChooseOpenCourseList);
