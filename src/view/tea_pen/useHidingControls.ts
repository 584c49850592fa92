import { useEffect } from 'react';
import { useWindowDimensions, type GestureResponderEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { PressRule } from '@/domain/notebooks/controls';
import { changeHideControl } from '@/store/slices/airClassroom';
import { dispatch, store, useSelector } from '@/store/store';
import { isPopoverOpen } from '@/ui/buttons/PopoverMenu';

const tick = 300;

/** Presses only note a time, and the tick acts on it: so a control has the last word over the screen around it. */
let shownSince = 0;

export const areControlsHidden = () => store.getState().air_classroom.hideControl;

function setHidden(hidden: boolean) {
  if (hidden !== areControlsHidden()) dispatch(changeHideControl(hidden));
}

/** Hears of a press by finger or mouse, and leaves it to what was pressed. */
const hearing = (hear: (event: GestureResponderEvent) => void) => ({
  onStartShouldSetResponderCapture(event: GestureResponderEvent) {
    hear(event);
    return false;
  },
});

/** For a view around controls: a press on them keeps them. */
export const controlProps = hearing(() => (shownSince = Date.now()));

/** Hides the controls at the next tick, or brings them back. */
export const toggleControls = () => void (shownSince = areControlsHidden() ? Date.now() : -Infinity);

export const useHideControl = () => useSelector(({ air_classroom }) => air_classroom.hideControl);

/** Sets `hideControl` when nothing was pressed for `hideAfter` milliseconds. Gives properties for the screen's root view. */
export function useHidingControls(rule: PressRule, hideAfter: number) {
  const { width, height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  useEffect(() => {
    shownSince = Date.now();
    const timer = setInterval(() => {
      if (isPopoverOpen()) shownSince = Date.now();
      setHidden(Date.now() - shownSince > hideAfter);
    }, tick);
    return () => {
      clearInterval(timer);
      setHidden(false);
    };
  }, [hideAfter]);

  return hearing(({ nativeEvent: { pageX: x, pageY: y } }) => {
    const effect = rule({ x, y, width, height: height - top, isHidden: areControlsHidden() });
    if (effect) shownSince = effect === 'show' ? Date.now() : -Infinity;
  });
}
