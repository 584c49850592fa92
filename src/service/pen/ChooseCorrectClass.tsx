/*
 * Lets the teacher pick the class whose work is being marked and tells the pen service. The dialog
 * starts with the class that the service already knows, lists those managed classes that were
 * asked about, and sends the answer before it closes. When the question is forced, submitting a
 * class is the only way out.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { pileName } from '@/domain/pens/pileName';
import { chooseClassId, getClassId } from '@/pen/penService';
import { CheckList } from '@/popup/alerts/CheckList';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';
import { colors } from '@/ui/colors';
import { ListStateLine } from '@/ui/lists/ListStateLine';

export const chooseCorrectClassComponentName = 'ChooseCorrectClass';

interface ChooseCorrectClassProps extends PopupProps {
  /** The classes to choose from. */
  classIds: string[];
  /** The pen waits for the answer: no way out without one. */
  force?: boolean;
  /** When that was written which waits for it. */
  time?: number;
}

/** Asks whose class the teacher marks: several classes write on the same printed pages. */
function ChooseCorrectClass({ classIds, force, time = Date.now(), hide }: ChooseCorrectClassProps) {
  const query = useManagedClasses();
  // An id that isn't among the managed classes is dropped; while the query has no data the list is
  // empty and the state line stands in for it.
  const classes = query.data?.filter(({ id }) => classIds.includes(id)) ?? [];
  const [classId, choose] = useState('');
  // Worked out once: the default time is a new Date.now() at every render.
  const [pile] = useState(() => pileName(time));
  // The known class arrives late, so it is taken only if nothing has been chosen by then.
  useEffect(() => void getClassId().then((known) => choose((chosen) => chosen || known)), []);
  // Cancelling answers with null, so the service hears of that as well.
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
      {!!pile && <Text style={styles.pile}>{pile}</Text>}
      <CheckList items={classes} chosen={classId} choose={({ id }) => choose(id)} />
      {classes.length === 0 && <ListStateLine query={query} style={styles.state} />}
    </DialogBox>
  );
}

export const chooseCorrectClass = defineAlert(chooseCorrectClassComponentName, ChooseCorrectClass);

const styles = StyleSheet.create({
  pile: { paddingBottom: 10, fontSize: 14, color: colors.secondary, textAlign: 'center' },
  state: { paddingTop: 10, textAlign: 'center' },
});
