/*
 * Shows a single wheel and keeps the chosen position as a local index. A turn of the wheel only
 * changes that index; the caller hears of it when the save button is pressed. Leaving goes through
 * `hide` and reports nothing.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { SaveBar } from './SaveBar';
import { SheetFrame } from './SheetFrame';

interface WheelSheetProps {
  data: string[];
  /** The entry on which the wheel opens. */
  index?: number;
  title?: string;
  hide: () => void;
  /** Closes the sheet, too. */
  save: (index: number) => void;
}

/** One choice on a wheel. */
export function WheelSheet({ data, index = 0, title, hide, save }: WheelSheetProps) {
  const { width } = useWindowDimensions();
  // Taken from `index` at mounting only; a later change of that prop doesn't turn the wheel.
  const [current, setCurrent] = useState(index);
  return (
    <SheetFrame hide={hide} header={<SaveBar title={title} cancel={hide} save={() => save(current)} />}>
      <WheelViewV
        data={data}
        selectedValue={data[current]}
        onValueChange={(_, chosen) => setCurrent(chosen)}
        style={{ width, height: 200 }}
      />
    </SheetFrame>
  );
}
