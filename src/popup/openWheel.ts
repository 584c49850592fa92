import { BottomSheet } from './BottomSheet';
import { openSheet } from './open';
import { WheelSheet } from './WheelSheet';

/** Has the user choose one of a few names on a wheel; `save` gets its place. */
export function openWheel(name: string, data: string[], index: number, save: (index: number) => void) {
  const hide = () => BottomSheet.hide(name);
  openSheet(name, WheelSheet, {
    data,
    index,
    hide,
    save: (chosen) => {
      save(chosen);
      hide();
    },
  });
}
