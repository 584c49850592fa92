/*
 * Asks in a dialog whether a video goes to the current student or to all of them, and hands the
 * confirmed scope to `submit`; closing it submits nothing.
 */
import { useState } from 'react';
import { CommentScope } from '@/domain/lessons/microLesson';
import { DialogBox } from '@/popup/alerts/DialogBox';
import type { Choices } from '@/popup/rows/SettingRow';
import { ScopeChoices, type ScopeProps } from './ScopeChoices';

// prettier-ignore
const choices: Choices['choices'] = [['当前学生', CommentScope.student], ['所有学生', CommentScope.allStudents]];

export default function PublishSelect({ initValue, submit, hide, hideThen }: ScopeProps) {
  // Without an initial value the narrower audience is selected.
  const [scope, setScope] = useState(initValue ?? CommentScope.student);
  return (
    <DialogBox title="该视频将发送给" hide={hide} submit={() => hideThen(() => submit(scope))}>
      <ScopeChoices choices={choices} value={scope} onChange={setScope} />
    </DialogBox>
  );
}
