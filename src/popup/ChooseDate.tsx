import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dateWheels, turnWheel, wheelCounts, type DateBounds } from '@/domain/time/dateWheels';
import { colors } from '@/ui/colors';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { BottomSheet } from './BottomSheet';
import { openSheet } from './open';
import { SaveBar } from './SaveBar';
import { SheetFrame } from './SheetFrame';

export const chooseDateComponentName = 'ChooseDate';

interface DateChoice extends DateBounds {
  /** The date on which the wheels open: now when absent. */
  curDate?: Date;
  mode?: keyof typeof wheelCounts;
}

interface ChooseDateProps extends DateChoice {
  hide: () => void;
  /** Offered in place of leaving without a choice. */
  clear?: () => void;
  submit: (date: Date) => void;
}

/** A date, or a date and time, on wheels. It leaves the closing to its callbacks. */
export function ChooseDate({ curDate, mode = 'date', minimumDate, maximumDate, hide, clear, submit }: ChooseDateProps) {
  const [date, setDate] = useState(() => curDate ?? new Date());
  const bounds = { minimumDate, maximumDate };
  const leaving = clear ? { cancel: clear, cancelTitle: '清空', cancelStyle: styles.clear } : { cancel: hide };
  return (
    <SheetFrame hide={hide} header={<SaveBar {...leaving} save={() => submit(date)} />}>
      <View style={styles.wheels}>
        {dateWheels(date, mode, bounds).map(({ values, texts, index }, unit) => (
          <WheelViewV
            key={unit}
            data={texts}
            selectedValue={texts[index]}
            onValueChange={(_, chosen) => setDate(turnWheel(date, unit, values[chosen]!, bounds))}
            style={styles.wheel}
          />
        ))}
      </View>
    </SheetFrame>
  );
}

interface ChooseDateOptions extends DateChoice {
  onChange: (date: Date) => void;
  onClear?: () => void;
}

/** Opens the sheet; what the user chose is told once it has closed. */
export function chooseDate({ onChange, onClear, ...choice }: ChooseDateOptions) {
  const hide = (then?: () => void) => BottomSheet.hide(chooseDateComponentName, then);
  openSheet(chooseDateComponentName, ChooseDate, {
    ...choice,
    hide: () => hide(),
    clear: onClear && (() => hide(onClear)),
    submit: (date) => hide(() => onChange(date)),
  });
}

const styles = StyleSheet.create({
  clear: { color: colors.danger },
  wheels: { alignSelf: 'center', width: '100%', maxWidth: 480, paddingHorizontal: 8, flexDirection: 'row' },
  wheel: { flex: 1, height: 200 },
});
