import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { ClassList } from './ClassList';
import { SyncStudentList } from './SyncStudentList';

export interface ClassChoice {
  /** The screen has class chips of its own, and `classId` is their choice. */
  hideClass?: boolean;
  classId?: string;
}

/** What the students keep in a gathering folder, class by class. */
export function SyncStudentDetailChild({ id, classId, hideClass }: ClassChoice & { id: string }) {
  const [chosenId, setChosenId] = useState<string>();
  const classes = useManagedClasses();
  const mustChoose = hideClass && !!classes.data?.length;
  const ctchClassId = hideClass ? classId : (classId ?? chosenId ?? classes.data?.[0]?.id);
  return (
    <View style={styles.page}>
      {!hideClass && <ClassList callback={(chosen) => setChosenId(chosen.id)} />}
      {ctchClassId ? (
        <SyncStudentList id={id} ctchClassId={ctchClassId} />
      ) : (
        <ListState query={classes} emptyTitle={mustChoose ? '请选择班级' : '暂无数据'} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
