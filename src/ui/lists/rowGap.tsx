import { View } from 'react-native';

/**
 * Space between the rows of a list. A `gap` would do for a few rows, but a long list finds its place by the heights of
 * its rows, and loses it where they don't add up.
 */
export function rowGap(height: number) {
  const style = { height };
  return () => <View style={style} />;
}
