/*
 * Has the user pick one class and hands its id to the caller after the dialog has closed. Nothing
 * is chosen at first, so `enabled` stays false until an item is picked.
 */
import { useState } from 'react';
import type { Named } from '@/domain/account/user';
import { CheckList } from '@/popup/alerts/CheckList';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';

export const chooseBindClassComponentName = 'ChooseBindClass';

interface ChooseBindClassProps extends PopupProps {
  classes: Named[];
  /** No way out without a choice. */
  force?: boolean;
  /**
   * In `bindPaper` this resolves the promise that the binding waits for, which is why it opens the
   * dialog with `force`.
   */
  onPress: (classId: string) => void;
}

function ChooseBindClass({ classes, force, onPress, hide, hideThen }: ChooseBindClassProps) {
  const [classId, choose] = useState<string>();
  return (
    <DialogBox
      title="请选择当前批改班级"
      hide={force ? undefined : hide}
      enabled={!!classId}
      submit={() => hideThen(() => classId && onPress(classId))}
    >
      <CheckList items={classes} chosen={classId} choose={({ id }) => choose(id)} />
    </DialogBox>
  );
}

export const chooseBindClass = defineAlert(chooseBindClassComponentName, ChooseBindClass);
