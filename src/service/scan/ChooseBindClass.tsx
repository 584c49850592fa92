import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { Named } from '@/domain/user';
import { Alert } from '@/popup/Alert';
import { CheckRow } from '@/popup/CheckRow';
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
      <ScrollView style={styles.list}>
        {classes.map(({ id, name }) => (
          <CheckRow key={id} title={name} checked={id === classId} onPress={() => choose(id)} />
        ))}
      </ScrollView>
    </DialogBox>
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 0, maxHeight: 288 } });
