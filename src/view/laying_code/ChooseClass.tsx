/*
 * Lets the user pick one of the managed classes in a sheet and hands its id to submit. The chips
 * only set picked; the class in force is derived from that and the query on each render, and the
 * confirm button passes it on through hideThen.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ClassChips } from '@/service/publishing/ClassChips';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';

export const chooseClassComponentName = 'ChooseClass';

interface ChooseClassProps extends PopupProps {
  /** Gets the choice once the sheet has closed. */
  submit: (classId: string) => void;
}

/** The class that gets copies of a laid work. */
function ChooseClass({ submit, hide, hideThen }: ChooseClassProps) {
  const query = useManagedClasses();
  const classes = query.data ?? [];
  const [picked, setPicked] = useState<string>();
  // The first class counts until a tap, and again if the picked one has left the list. With no
  // classes this is undefined: confirm is off, and ListState stands in for the chips.
  const chosen = classes.find(({ id }) => id === picked) ?? classes[0];
  return (
    <SheetFrame
      title="选择班级"
      hide={hide}
      confirm={{ enabled: !!chosen, onPress: () => hideThen(() => submit(chosen!.id)) }}
      style={styles.sheet}
    >
      <ScrollView contentContainerStyle={column.form}>
        {chosen ? (
          <ClassChips classes={classes} chosen={[chosen.id]} onPress={setPicked} rowCount={3} />
        ) : (
          <ListState query={query} />
        )}
      </ScrollView>
    </SheetFrame>
  );
}

export const chooseClass = defineSheet(chooseClassComponentName, ChooseClass);

const styles = StyleSheet.create({ sheet: { height: 500 } });
