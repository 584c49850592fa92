import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { chooseClassId, getClassId } from '@/pen/penService';
import { CheckList } from '@/popup/alerts/CheckList';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';
import { ListStateLine } from '@/ui/lists/ListStateLine';

export const chooseCorrectClassComponentName = 'ChooseCorrectClass';

interface ChooseCorrectClassProps extends PopupProps {
  /** The classes to choose from. */
  classIds: string[];
  /** The pen waits for the answer: no way out without one. */
  force?: boolean;
}

/** Asks whose class the teacher marks: several classes write on the same printed pages. */
function ChooseCorrectClass({ classIds, force, hide }: ChooseCorrectClassProps) {
  const query = useManagedClasses();
  const classes = query.data?.filter(({ id }) => classIds.includes(id)) ?? [];
  const [classId, choose] = useState('');
  useEffect(() => void getClassId().then((known) => choose((chosen) => chosen || known)), []);
  const answer = (id: string | null) => {
    chooseClassId(id);
    hide();
  };
  return (
    <DialogBox
      title="请选择当前批改班级"
      hide={force ? undefined : hide}
      cancel={force ? undefined : () => answer(null)}
      enabled={classIds.includes(classId)}
      submit={() => answer(classId)}
    >
      <CheckList items={classes} chosen={classId} choose={({ id }) => choose(id)} />
      {classes.length === 0 && <ListStateLine query={query} style={styles.state} />}
    </DialogBox>
  );
}

export const chooseCorrectClass = defineAlert(chooseCorrectClassComponentName, ChooseCorrectClass);

const styles = StyleSheet.create({ state: { paddingTop: 10, textAlign: 'center' } });
