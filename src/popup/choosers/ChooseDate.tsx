import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dateWheels, turnWheel, wheelCounts, type DateBounds } from '@/domain/time/dateWheels';
import { defineSheet, type PopupProps } from '@/popup/define';
import { clearing, SaveBar } from '@/popup/sheets/SaveBar';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { column } from '@/ui/layout/column';

export const chooseDateComponentName = 'ChooseDate';

interface ChooseDateProps extends DateBounds, PopupProps {
  /** The date on which the wheels open: now when absent. */
  curDate?: Date;
  mode?: keyof typeof wheelCounts;
  /** Offered in place of leaving without a choice. */
  onClear?: () => void;
  onChange: (date: Date) => void;
}

/** A date, or a date and time, on wheels. What the user chose is told once the sheet has closed. */
export function ChooseDate({
  curDate,
  mode = 'date',
  minimumDate,
  maximumDate,
  onChange,
  onClear,
  hide,
  hideThen,
}: ChooseDateProps) {
  const [date, setDate] = useState(() => curDate ?? new Date());
  const bounds = { minimumDate, maximumDate };
  const leaving = onClear ? clearing(() => hideThen(onClear)) : { cancel: hide };
  return (
    <SheetFrame
      hide={hide}
      header={<SaveBar name="选择日期" {...leaving} save={() => hideThen(() => onChange(date))} />}
    >
      <View style={styles.wheels}>
        {dateWheels(date, mode, bounds).map(({ values, texts, index }, unit) => (
          <WheelViewV
            key={unit}
            data={texts}
            selectedValue={texts[index]}
            onValueChange={(_, chosen) => setDate((now) => turnWheel(now, unit, values[chosen]!, bounds))}
            style={styles.wheel}
          />
        ))}
      </View>
    </SheetFrame>
  );
}

export const chooseDate = defineSheet(chooseDateComponentName, ChooseDate);

const styles = StyleSheet.create({
  wheels: { ...column.form, paddingHorizontal: 8, flexDirection: 'row' },
  wheel: { flex: 1, height: 200 },
});
