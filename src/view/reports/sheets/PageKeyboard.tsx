/*
 * Puts a number keypad in a sheet, passes its keys to `onPress` and tells the opener when it has
 * gone.
 */
import { useEffect, useEffectEvent } from 'react';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Keypad } from '@/ui/inputs/Keypad';

export const pageKeyboardComponentName = 'pageKeyboardComponentName';

interface PageKeyboardProps extends PopupProps {
  onPress: (key: string) => void;
  onClosed: () => void;
}

function PageKeyboard({ onPress, onClosed, hide }: PageKeyboardProps) {
  const closed = useEffectEvent(onClosed);
  // The cleanup runs on unmount, whichever way the sheet is closed; the effect event makes it call
  // the latest `onClosed`, not the first render's.
  useEffect(() => () => closed(), []);
  return (
    <SheetFrame hide={hide} title="数字键盘" header={null}>
      <Keypad onPress={onPress} />
    </SheetFrame>
  );
}

export const openPageKeyboard = defineSheet(pageKeyboardComponentName, PageKeyboard, { alpha: 0 });
