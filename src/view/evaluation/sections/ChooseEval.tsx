/*
 * Picks evaluation sections by ticking rows, with a button at the side that ticks or clears them
 * all. The ticks live in the sheet's own state and reach the opener only through submit. At least
 * one must be ticked to confirm.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useQueryEvalSections } from '@/api/evaluation/evalReports';
import { toggled } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { NoData } from '@/ui/charts/ChartBlock';
import { column } from '@/ui/layout/column';
import { CheckRow } from '@/ui/rows/CheckRow';

export const chooseEvalComponentName = 'chooseEvalComponentName';

interface ChooseEvalProps extends PopupProps {
  title?: string;
  selectIds: string[];
  submit: (ids: string[]) => void;
}

/** Evaluation sections, in the order in which they are ticked. */
export default function ChooseEval({ title, selectIds, submit, hide, hideThen }: ChooseEvalProps) {
  const sections = useQueryEvalSections();
  // Starts from the opener's choice; closing without confirming leaves that choice as it was.
  const [ids, setIds] = useState(selectIds);
  // Compares numbers, not members, so it relies on the ticked ids being distinct and belonging to
  // the sections read. With five sections, five ticks turn the button into 取消全选.
  const isAll = ids.length === sections.list.length;
  return (
    <SheetFrame
      title={title}
      hide={hide}
      beside={{
        title: isAll ? '取消全选' : '全选',
        // Ticking all replaces the ids with those of the list in its own order, so the order of
        // earlier ticks is lost.
        onPress: () => setIds(isAll ? [] : sections.list.map(({ id }) => id)),
      }}
      confirm={{ enabled: ids.length > 0, onPress: () => hideThen(() => submit(ids)) }}
      style={styles.sheet}
    >
      <ScrollView contentContainerStyle={styles.rows}>
        {sections.list.length === 0 && <NoData query={sections} />}
        {sections.list.map(({ id, name }) => (
          <CheckRow key={id} name={name} checked={ids.includes(id)} onPress={() => setIds(toggled(ids, id))} />
        ))}
      </ScrollView>
    </SheetFrame>
  );
}

export const chooseEval = defineSheet(chooseEvalComponentName, ChooseEval);

const styles = StyleSheet.create({ sheet: { height: 460 }, rows: { ...column.form, paddingHorizontal: 20 } });
