import { useState } from 'react';
import type { Named } from '@/domain/account/user';
import { Alert } from '@/popup/Alert';
import { CheckList } from '@/popup/CheckList';
import { DialogBox } from '@/popup/DialogBox';

export const chooseBindClassComponentName = 'ChooseBindClass';

interface ChooseBindClassProps {
  classes: Named[];
  /** No way out without a choice. */
  force?: boolean;
  onPress: (classId: string) => void;
}

export function ChooseBindClass({ classes, force, onPress }: ChooseBindClassProps) {
  const [classId, choose] = useState<string>();
  const hide = (then?: () => void) => Alert.hideView(chooseBindClassComponentName, then);
  return (
    <DialogBox
      title="请选择当前批改班级"
      hide={force ? undefined : () => hide()}
      enabled={!!classId}
      submit={() => hide(() => classId && onPress(classId))}
    >
      <CheckList items={classes} chosen={classId} choose={({ id }) => choose(id)} />
    </DialogBox>
  );
}
