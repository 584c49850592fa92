import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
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
  return (
    <View style={styles.page}>
      {!hideClass && <ClassList callback={(chosen) => setChosenId(chosen.id)} />}
      <SyncStudentList id={id} ctchClassId={classId ?? chosenId} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
