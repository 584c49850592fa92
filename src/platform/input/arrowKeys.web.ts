/*
 * Makes a view focusable and turns arrow keys into steps of 1 or -1.
 */
import type { ViewProps } from 'react-native';

type Directions = Partial<Record<string, 1 | -1>>;
const onScale: Directions = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };
const inList: Directions = { ArrowDown: 1, ArrowUp: -1 };

export function arrowKeys(move: (direction: 1 | -1) => void, isList = false): ViewProps {
  const directions = isList ? inList : onScale;
  function onKeyDown(event: KeyboardEvent) {
    const direction = directions[event.key];
    // Other keys, such as left and right in a list, keep their usual effect; a handled arrow
    // doesn't scroll the page.
    if (!direction) return;
    event.preventDefault();
    move(direction);
  }
  return { tabIndex: 0, onKeyDown } as ViewProps;
}
