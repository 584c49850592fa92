/*
 * Lets a teacher pick classes from chips, or from a sheet with more of them. Both ways end in the
 * caller's `toggle`, which owns the choice and answers with the new list. The list's loading state
 * shows only while there are no chips.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import type { Named } from '@/domain/account/user';
import { SettingRow } from '@/popup/rows/SettingRow';
import { TextButton } from '@/ui/buttons/TextButton';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { ClassChips } from './ClassChips';
import { openMoreClassess } from './MoreClassess';

interface ClassChoiceProps {
  classes: Named[];
  chosen: string[];
  /** Answers with the classes that are chosen after the tap. */
  toggle: (classId: string) => string[];
  hint?: string;
  sheetHeight: number;
}

/** The classes that are to get a work. */
export function ClassChoice({ classes, chosen, toggle, hint, sheetHeight }: ClassChoiceProps) {
  const ownClasses = useManagedClasses();
  // The popup keeps what it was opened with.
  const latest = useRef(toggle);
  // Without dependencies this runs after every render. A `toggle` kept from the opening would
  // start from the old list each time: after 33 and then 34 were tapped in the sheet, only 34
  // would be added.
  useEffect(() => {
    latest.current = toggle;
  });
  const showMore = () =>
    openMoreClassess({ selectClasses: chosen, changeSelectClasses: (id) => latest.current(id), height: sheetHeight });
  return (
    <>
      <SettingRow title="发布班级" hint={hint}>
        <TextButton title="更多班级" onPress={showMore} style={styles.link} />
      </SettingRow>
      <ClassChips classes={classes} chosen={chosen} onPress={toggle} rowCount={4} />
      {classes.length === 0 && <ListStateLine query={ownClasses} />}
    </>
  );
}

const styles = StyleSheet.create({ link: { marginLeft: 'auto', height: '100%' } });
