/*
 * Edits the score items in a sheet on a copy of the list, so the opener's items stay as they are
 * until the edits are confirmed. The grid reports one changed item at a time, which is merged into
 * the copy.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { withItems, type EditedItem } from '@/domain/research/appraisal';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ScoringGrid } from './ScoringGrid';

export const chooseScoringTableComponentName = 'ChooseScoringTable';

export interface ScoringProps extends PopupProps {
  data: EditedItem[];
  /** Gets the edited items once the sheet has closed; any other way out drops the edits. */
  submit: (items: EditedItem[]) => void;
}

/** All score items at once. */
function ScoringTable({ data, submit, hide, hideThen }: ScoringProps) {
  // Starts as the very array that was passed in, so `items !== data` is false until the first edit
  // replaces it. The comparison is by identity: typing a score and then restoring it still counts
  // as unsaved.
  const [items, setItems] = useState(data);
  const confirm = { title: '完成', onPress: () => hideThen(() => submit(items)) };
  return (
    <SheetFrame title="评分表" hide={hide} confirm={confirm} isUnsaved={items !== data} style={{ height: '80%' }}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <ScoringGrid items={items} onChange={(item) => setItems(withItems(items, [item]))} />
      </ScrollView>
    </SheetFrame>
  );
}

export const scoreInTable = defineSheet(chooseScoringTableComponentName, ScoringTable);
