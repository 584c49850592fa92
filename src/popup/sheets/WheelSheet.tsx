/*
 * Lets the user pick one entry of a list on a wheel and hands back its place. Each turn only
 * changes local state; saving gives that place to `save` first and then hides the sheet, while
 * leaving by the back key or the dimmed area hides it without saving.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { clearing, SaveBar } from './SaveBar';
import { SheetFrame } from './SheetFrame';

interface WheelSheetProps extends PopupProps {
  data: string[];
  /** The entry on which the wheel opens. */
  index?: number;
  title?: string;
  save: (index: number) => void;
  /** Offered in place of leaving without a choice. */
  clear?: () => void;
}

/** One choice on a wheel. */
export function WheelSheet({ data, index = 0, title, save, clear, hide, hideThen }: WheelSheetProps) {
  // Reads `index` only when the sheet is first drawn; a later change of it doesn't move the wheel.
  const [current, setCurrent] = useState(index);
  const submit = () => {
    save(current);
    hide();
  };
  // `clear` runs only once the sheet has closed.
  const leaving = clear ? clearing(() => hideThen(clear)) : { cancel: hide };
  return (
    <SheetFrame hide={hide} header={<SaveBar title={title} {...leaving} save={submit} />}>
      <WheelViewV
        data={data}
        selectedValue={data[current]}
        onValueChange={(_, chosen) => setCurrent(chosen)}
        style={styles.wheel}
      />
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ wheel: { height: 200 } });
