import type { ViewProps } from 'react-native';

const directions: Partial<Record<string, 1 | -1>> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

export function arrowKeys(move: (direction: 1 | -1) => void): ViewProps {
  function onKeyDown(event: KeyboardEvent) {
    const direction = directions[event.key];
    if (!direction) return;
    event.preventDefault();
    move(direction);
  }
  return { tabIndex: 0, onKeyDown } as ViewProps;
}
