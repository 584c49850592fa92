import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useEffect, useState, type ReactNode } from 'react';
import { Modal, useWindowDimensions } from 'react-native';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { Backdrop } from './Backdrop';

/** A popup lies above the app, or above the popup, that this is drawn in. */
export const CoveredContext = createContext(false);

/** Lays an open menu over the whole window; a tap beside it and the back key close it. */
export function MenuLayer({ close, children }: { close: () => void; children: ReactNode }) {
  useBackKeyCloses(close);
  // It would lie above the popup too, and take the taps that are meant for it.
  const isCovered = use(CoveredContext);
  useEffect(() => {
    if (isCovered) close();
  }, [isCovered, close]);
  // Screens also open without a tap: when the pen begins to write, or the login ends.
  const navigation = use(NavigationContext);
  useEffect(() => navigation?.addListener('blur', close), [navigation, close]);
  // What it stands beside moves when the device is turned.
  const { width } = useWindowDimensions();
  const [firstWidth] = useState(width);
  useEffect(() => {
    if (width !== firstWidth) close();
  }, [width, firstWidth, close]);
  return (
    // An iPhone that is held sideways would turn the whole app upright for it otherwise.
    <Modal transparent statusBarTranslucent supportedOrientations={['portrait', 'landscape']} onRequestClose={close}>
      <Backdrop accessibilityLabel="关闭菜单" onPress={close} />
      {children}
    </Modal>
  );
}
