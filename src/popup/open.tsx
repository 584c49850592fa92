import type { ComponentType } from 'react';
import { registerProviderComponent } from '@/store/Providers';
import { Alert } from './Alert';
import { BottomSheet } from './BottomSheet';

/** A popup's component with its properties, standing in the same store and query cache as the screens. */
function rootWith<P extends object>(Component: ComponentType<P>, props: P) {
  // Both made once: a component made while rendering would start its state anew at every redraw.
  const Content = () => <Component {...props} />;
  const Root = () => registerProviderComponent(Content);
  return () => Root;
}

/** Opens `Component` as a bottom sheet; `keyboardMode` 48 leaves it to the sheet to rise above the keyboard. */
export const openSheet = <P extends object>(
  name: string,
  Component: ComponentType<P>,
  props: P,
  alpha?: number,
  keyboardMode = 48,
) => BottomSheet.show(name, rootWith(Component, props), alpha, keyboardMode);

/** Opens `Component` as a centred popup, anew when one of its name is open. */
export const openAlert = <P extends object>(
  name: string,
  Component: ComponentType<P>,
  props: P,
  { closable, alpha, keyboardMode }: { closable?: boolean; alpha?: number; keyboardMode?: number } = {},
) => Alert.hideView(name, () => Alert.showView(name, rootWith(Component, props), closable, alpha, keyboardMode));
