import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useTeacherAllClass } from '@/api/classes/classes';
import { ChipRow } from '@/ui/chips/ChipRow';
import { ClassMenu } from '@/ui/chips/ClassMenu';
import { colors } from '@/ui/colors';

/** Without an id: all classes. */
export interface ClassEntry {
  id?: string;
  name: string;
}

const all: ClassEntry = { name: '全部' };

/** "全部" and the teacher's classes; `callback` gets the chosen one, at first and after every change. */
export function WorkClassList({ callback }: { callback: (entry: ClassEntry) => void }) {
  const entries: ClassEntry[] = [all, ...(useTeacherAllClass() ?? [])];
  const [id, setId] = useState<string>();
  const chosen = entries.find((entry) => entry.id === id) ?? all;
  const report = useEffectEvent(callback);
  useEffect(() => void report(chosen), [chosen]);
  return (
    <ChipRow
      items={entries}
      isSelected={(entry) => entry === chosen}
      onPress={(entry) => setId(entry.id)}
      end={
        <ClassMenu
          data={entries}
          index={entries.indexOf(chosen)}
          onChangeIndex={(index) => setId(entries[index]?.id)}
        />
      }
      endShown="overflow"
      style={styles.strip}
    />
  );
}

const styles = StyleSheet.create({ strip: { height: 45, backgroundColor: colors.white } });
