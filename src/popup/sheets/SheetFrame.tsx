import { useEffect, useState, type ReactNode } from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAskBeforeClosing } from '@/platform/device/useAskBeforeClosing';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { AlertTitle } from '@/popup/alerts/AlertTitle';
import { HeldForm } from '@/popup/HeldForm';
import { mayDiscard } from '@/popup/mayDiscard';
import { loadingSeconds } from '@/popup/Toast';
import type { ButtonProps } from '@/ui/buttons/Button';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { useBusy } from '@/ui/buttons/useBusy';
import { colors } from '@/ui/colors';
import { Backdrop } from '@/ui/layout/Backdrop';
import { columnWidths } from '@/ui/layout/column';
import { SidesContext } from '@/ui/layout/room';

interface SheetFrameProps {
  /** Closes the sheet: by its cross, the dimmed area above it (which closes an open keyboard first) and the back key. */
  hide: () => void;
  /** false: the area above it doesn't. */
  closable?: boolean;
  title?: string;
  /** Stands at the left of the title. */
  left?: ReactNode;
  /** Takes the place of the title bar; null: none. Then only screen readers hear the title. */
  header?: ReactNode;
  children?: ReactNode;
  /** The button under the body. While a promise that its press gives is under way, it rests and the sheet is saving. */
  confirm?: Omit<ButtonProps, 'onPress'> & { onPress: () => unknown };
  /** A lesser one at its left. */
  beside?: ButtonProps | false;
  /** Something else than `confirm` saves it. */
  isSaving?: boolean;
  /** It holds what would be hard to fill in or to pick again: leaving it asks first. */
  isUnsaved?: boolean;
  /** Of the white panel: its height or `maxHeight`. */
  style?: StyleProp<ViewStyle>;
}

/** While it is saved a sheet can't be left: after a failure, what was typed is needed again. An answer may never come. */
function useCanLeave(isSaving: boolean) {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (!isSaving) return undefined;
    const timer = setTimeout(() => setOver(true), loadingSeconds * 1000);
    return () => {
      clearTimeout(timer);
      setOver(false);
    };
  }, [isSaving]);
  return !isSaving || isOver;
}

/** The frame of every bottom sheet; it rises above the keyboard. */
export function SheetFrame({
  hide,
  closable = true,
  title,
  left,
  header,
  children,
  confirm,
  beside,
  isSaving = false,
  isUnsaved = false,
  style,
}: SheetFrameProps) {
  const keys = useSafeAreaInsets();
  const room = { paddingLeft: keys.left, paddingRight: keys.right, paddingBottom: keys.bottom };
  const { isBusy, run } = useBusy();
  const isHeld = isBusy || isSaving;
  const canLeave = useCanLeave(isHeld);
  async function leave() {
    if (canLeave && (!isUnsaved || (await mayDiscard()))) hide();
  }
  useBackKeyCloses(() => void leave());
  useAskBeforeClosing(isUnsaved);
  function press() {
    const outcome = confirm?.onPress();
    if (outcome instanceof Promise) void run(() => outcome);
  }
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      <Backdrop
        style={styles.above}
        disabled={!closable || !canLeave}
        onPress={() => (Keyboard.isVisible() ? Keyboard.dismiss() : void leave())}
      />
      <View style={[styles.panel, room, style]}>
        {header === undefined ? <AlertTitle title={title} left={left} hide={() => void leave()} /> : header}
        {header !== undefined && !!title && <View accessibilityRole="header" aria-level={2} aria-label={title} />}
        <HeldForm isHeld={isHeld} style={styles.form}>
          <SidesContext value={keys.left + keys.right}>{children}</SidesContext>
          <ButtonRow
            buttons={[
              beside && { look: 'tinted', ...beside },
              confirm && { title: '确定', ...confirm, enabled: (confirm.enabled ?? true) && !isBusy, onPress: press },
            ]}
            style={styles.buttons}
          />
        </HeldForm>
      </View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  above: { flex: 1, minHeight: 60 },
  panel: { flexShrink: 1, backgroundColor: colors.white, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  // As high as what is in it, or as the panel has room.
  form: { flexGrow: 1, flexShrink: 1 },
  buttons: { alignSelf: 'center', width: '92%', maxWidth: columnWidths.form, marginVertical: 12 },
});
