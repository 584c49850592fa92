import { useLayoutEffect, useRef, type ComponentType, type Ref } from 'react';
import {
  TouchableHighlight as Highlight,
  TouchableOpacity as Opacity,
  TouchableWithoutFeedback as WithoutFeedback,
  type AccessibilityRole,
  type AccessibilityState,
  type GestureResponderEvent,
} from 'react-native';

interface Described {
  accessibilityRole?: AccessibilityRole;
  accessibilityState?: AccessibilityState;
  onPress?: ((event: GestureResponderEvent) => void) | null;
  onFocus?: (event: FocusEvent) => void;
  ref?: Ref<HTMLElement>;
}

const look = document.createElement('style');
look.textContent = `
[role=button] { user-select: none; -webkit-tap-highlight-color: transparent }
[role=button]:not([aria-disabled=true]) { cursor: pointer }
[role=button]:focus { outline: none }
[role=button]:focus-visible { outline: 2px solid #0096FF; outline-offset: 2px; box-shadow: 0 0 0 2px #FFF }
[tabindex="-1"]:focus { outline: none }`;
document.head.append(look);

/** The library's press events know the space bar on buttons only. */
window.addEventListener('keydown', (event) => {
  const target = event.target as HTMLElement;
  if (event.key !== ' ' || !target.matches('[role=checkbox], [role=radio], [role=tab], [role=menuitem]')) return;
  event.preventDefault();
  if (!event.repeat) target.click();
});

/** On a phone, a text field takes the taps on it; here they reach what it stands in, too. */
const isOnField = ({ target }: { target: unknown }) =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

let pressedAt = { clientX: 0, clientY: 0 };
window.addEventListener('pointerdown', (event) => (pressedAt = event), { capture: true, passive: true });
/** A browser reports a click also where the mouse let go of what it dragged. */
const isDragEnd = ({ nativeEvent }: Partial<GestureResponderEvent>) => {
  // A key pressed the button.
  if (!nativeEvent) return false;
  const { detail, clientX, clientY } = nativeEvent as unknown as MouseEvent;
  return detail > 0 && Math.hypot(clientX - pressedAt.clientX, clientY - pressedAt.clientY) > 10;
};

let pressed: HTMLElement | null = null;
/** The second click of a double click is not for what the first one has opened beneath it. */
function isStray({ nativeEvent }: Partial<GestureResponderEvent>, target: HTMLElement | null) {
  const { detail = 0 } = (nativeEvent ?? {}) as Partial<MouseEvent>;
  const isSecond = detail > 1;
  if (!isSecond) pressed = target;
  return isSecond && target !== pressed;
}

/**
 * Describes a tap target on its element. Given as a property, the role would make a <button> of it, in which no other
 * button may stand; rows with buttons in them are common here.
 */
function described<P extends object>(Target: ComponentType<P>) {
  return function TapTarget(given: P & Described) {
    const { accessibilityRole: role, accessibilityState: state, onPress, onFocus, ...props } = given;
    const element = useRef<HTMLElement>(null);
    const isButton = role === 'button';
    const attributes = {
      role: isButton ? 'button' : undefined,
      'aria-pressed': isButton ? state?.selected : undefined,
      'aria-checked': state?.checked,
      'aria-expanded': state?.expanded,
    };
    useLayoutEffect(() => {
      for (const [name, value] of Object.entries(attributes)) {
        if (value !== undefined) element.current?.setAttribute(name, String(value));
        else if (name !== 'role') element.current?.removeAttribute(name);
      }
    });
    const press = (event: GestureResponderEvent) => {
      if (!isOnField(event) && !isDragEnd(event) && !isStray(event, element.current)) onPress?.(event);
    };
    /** As on phones, a tap gives no focus. */
    const focus = (event: FocusEvent) => element.current?.matches(':focus-visible') && onFocus?.(event);
    const rest = {
      ...props,
      onPress: press,
      onFocus: onFocus && focus,
      accessibilityRole: isButton ? undefined : role,
      ref: element,
    };
    return <Target {...(rest as unknown as P)} />;
  };
}

export const TouchableHighlight = described(Highlight);
export const TouchableOpacity = described(Opacity);
export const TouchableWithoutFeedback = described(WithoutFeedback);
/** A browser has no press effect of its own. */
export const TouchableNativeFeedback = TouchableWithoutFeedback;
