/*
 * Checks that saved strokes become path data and that unreadable JSON counts as absent.
 */
import { brushPath, lookOf } from './savedMark';

const mark = { id: '1', className: 'Brush', px: 100, py: 200 };

test('a brush stroke stands at its place on the page', () => {
  const stroke = { ...mark, pointArrayJson: '[{"x":10,"y":20},{"x":"30"},{"y":null}]' };
  // (10 + 100) * 0.5 = 55; a missing or null coordinate counts as 0.
  expect(brushPath(stroke, 0.5)).toBe('M55 110 L65 100 L50 100');
  for (const pointArrayJson of [undefined, '[]', 'null', '{"x":1}', '[{"x":'])
    expect(brushPath({ ...mark, pointArrayJson }, 1)).toBe('');
  expect(lookOf({ ...mark, fullJson: 'broken' })).toEqual({});
});
