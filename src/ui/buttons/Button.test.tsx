/*
 * Measures the contrast of a disabled button from its computed colours.
 */
import { render, screen } from '@testing-library/react';
import { Button } from './Button';

/**
 * Already includes the 0.05 of the contrast formula, so dividing two results gives the ratio;
 * white yields 1.05.
 */
function luminance(color: string) {
  const [red, green, blue] = color.match(/\d+/g)!.map((part) => ((Number(part) / 255 + 0.055) / 1.055) ** 2.4);
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue! + 0.05;
}

test('a disabled button’s label stands out from its ground', () => {
  // Disabled, as `enabled` is not given.
  render(<Button title="确定" />);
  const label = screen.getByText('确定');
  const ground = getComputedStyle(label.parentElement!).backgroundColor;
  expect(luminance(ground) / luminance(getComputedStyle(label).color)).toBeGreaterThan(4.5);
});
