import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useQueryEvalSections } from '@/api/evaluation/evalReports';
import { toggled } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SelectAllBar } from '@/popup/SelectAllBar';
import { SheetFrame } from '@/popup/SheetFrame';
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
  const [ids, setIds] = useState(selectIds);
  const isAll = ids.length === sections.list.length;
  return (
    <SheetFrame title={title} hide={hide} style={styles.sheet}>
      <ScrollView contentContainerStyle={styles.rows}>
        {sections.list.length === 0 && <NoData query={sections} />}
        {sections.list.map(({ id, name }) => (
          <CheckRow key={id} name={name} checked={ids.includes(id)} onPress={() => setIds(toggled(ids, id))} />
        ))}
      </ScrollView>
      <SelectAllBar
        hasAll={isAll}
        toggleAll={() => setIds(isAll ? [] : sections.list.map(({ id }) => id))}
        enabled={ids.length > 0}
        confirm={() => hideThen(() => submit(ids))}
      />
    </SheetFrame>
  );
}

export const chooseEval = defineSheet(chooseEvalComponentName, ChooseEval);

const styles = StyleSheet.create({
  sheet: { height: 460 },
  rows: { ...column.form, paddingHorizontal: 20 },
});
