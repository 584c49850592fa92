/*
 * Shows an arrow at the left and right edge for each neighbouring page that exists, and hands the
 * index of that page to `turnTo`.
 */
import { StyleSheet } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { page_arrow_images } from '@/ui/images';

interface PageArrowsProps {
  index: number;
  total: number;
  /** What else stands at the right edge, beside the arrow. */
  marginRight?: number;
  turnTo: (index: number) => void;
}

const arrows = [
  { name: '上一页', step: -1, source: page_arrow_images[0], side: { left: 5 } },
  { name: '下一页', step: 1, source: page_arrow_images[1], side: { right: 5 } },
];

/**
 * Of 3 pages, index 0 gets the right arrow, index 1 both and index 2 the left one; with one page
 * or none there are no arrows.
 */
export const PageArrows = ({ index, total, marginRight, turnTo }: PageArrowsProps) =>
  arrows
    .filter(({ step }) => index + step >= 0 && index + step < total)
    .map(({ name, step, source, side }) => (
      <ButtonImage
        key={name}
        source={source}
        accessibilityLabel={name}
        wait={0}
        style={styles.icon}
        containerStyle={[styles.arrow, side, { marginRight }]}
        onPress={() => turnTo(index + step)}
      />
    ));

/**
 * The negative margin is half the height of 40, which puts the arrow's middle at 50%.
 */
const styles = StyleSheet.create({
  arrow: { position: 'absolute', top: '50%', marginTop: -20, width: 40, height: 40 },
  icon: { width: 30, height: 30 },
});
