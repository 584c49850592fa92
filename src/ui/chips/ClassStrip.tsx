import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { ChipRow } from './ChipRow';
import { ClassMenu } from './ClassMenu';
import { useChoice } from './useChoice';

interface ClassStripProps<Entry> {
  entries: Entry[];
  /** The one chosen at first. */
  classId?: string;
  /** Gets the chosen one, at first and after every change. */
  callback: (entry: Entry) => void;
}

/** Classes as chips, and all of them in a panel when they don't fit. */
export function ClassStrip<Entry extends { id?: string; name?: string }>(props: ClassStripProps<Entry>) {
  const { entries, classId, callback } = props;
  const { chosen, choose } = useChoice(entries, callback, classId);
  const index = entries.findIndex((entry) => entry === chosen);
  return (
    <ChipRow
      items={entries}
      isSelected={(entry) => entry === chosen}
      onPress={choose}
      end={<ClassMenu data={entries} index={index} onChangeIndex={(place) => choose(entries[place])} />}
      endShown="overflow"
      style={styles.strip}
    />
  );
}

const styles = StyleSheet.create({ strip: { height: 45, backgroundColor: colors.white } });
