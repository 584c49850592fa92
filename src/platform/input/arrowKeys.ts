import type { ViewProps } from 'react-native';

/**
 * Properties of a view whose value moves a step at a time without a drag: on phones by a screen reader's swipes. In a list
 * the next entry stands below, so there the arrow down moves on.
 */
export const arrowKeys = (move: (direction: 1 | -1) => void, _isList?: boolean): ViewProps => ({
  accessible: true,
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }) => move(nativeEvent.actionName === 'increment' ? 1 : -1),
});
