import type { ComponentType } from 'react';
import type { RootProvider } from '@/platform/roots';
import { registerProviderComponent } from '@/store/Providers';
import { Alert } from './Alert';
import { BottomSheet } from './host/BottomSheet';

/** What every sheet and centred popup gets beside its own properties. */
export interface PopupProps {
  hide: () => void;
  /** Closes the popup, and goes on once it has gone. */
  hideThen: (next: () => void) => void;
}

type Given<Props> = Omit<Props, keyof PopupProps>;

/** Opens the popup, anew when it is open; `hide` and `hideThen` close it from outside. */
export type Opener<Props> = PopupProps &
  ((...props: object extends Given<Props> ? [props?: Given<Props>] : [props: Given<Props>]) => void);

function define<Props>(
  Component: ComponentType<Props>,
  show: (root: RootProvider) => void,
  close: (next?: () => void) => void,
): Opener<Props> {
  let latest: ComponentType;
  function open(given?: Given<Props>) {
    // A reply that comes after its sheet has gone must not close the same sheet, opened again since.
    const hideThen = (next?: () => void) => (latest === Root ? close(next) : next?.());
    const props = { ...given, hide: () => hideThen(), hideThen } as Props & PopupProps;
    // Both made once: a component made while rendering would start its state anew at every redraw.
    const Content = () => <Component {...props} />;
    const Root = () => registerProviderComponent(Content);
    latest = Root;
    // A popup that waited for the last one to go may be shown after a later one: that one stays.
    show(() => latest);
  }
  return Object.assign(open, { hide: () => close(), hideThen: close });
}

interface Showing {
  /** How dark what lies below becomes. */
  alpha?: number;
  keyboardMode?: number;
}

/** A bottom sheet; `keyboardMode` 48 leaves it to the sheet to rise above the keyboard. */
export const defineSheet = <Props,>(
  name: string,
  Component: ComponentType<Props>,
  { alpha, keyboardMode = 48 }: Showing = {},
) =>
  define(
    Component,
    (root) => BottomSheet.show(name, root, alpha, keyboardMode),
    (next) => BottomSheet.hide(name, next),
  );

/** A centred popup; a tap beside a `closable` one closes it. */
export const defineAlert = <Props,>(
  name: string,
  Component: ComponentType<Props>,
  { closable, alpha, keyboardMode }: Showing & { closable?: boolean } = {},
) =>
  define(
    Component,
    (root) => Alert.hideView(name, () => Alert.showView(name, root, closable, alpha, keyboardMode)),
    (next) => Alert.hideView(name, next),
  );
