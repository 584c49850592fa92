import { brushPath, layOutComment, lookOf } from './savedMark';

const mark = { id: '1', className: 'Brush', px: 100, py: 200 };

test('a brush stroke stands at its place on the page', () => {
  const stroke = { ...mark, pointArrayJson: '[{"x":10,"y":20},{"x":"30"},{"y":null}]' };
  expect(brushPath(stroke, 0.5)).toBe('M55 110 L65 100 L50 100');
  for (const pointArrayJson of [undefined, '[]', 'null', '{"x":1}', '[{"x":'])
    expect(brushPath({ ...mark, pointArrayJson }, 1)).toBe('');
});

test('a comment keeps its usual size on every page and others grow with it', () => {
  const content = '答案正确但缺少过程';
  expect(layOutComment(mark, { content, fontSize: 13 }, 3, 339)).toEqual({ fontSize: 13, maxWidth: 39, height: 52 });
  expect(layOutComment(mark, { content, fontSize: 40 }, 0.31, 400).fontSize).toBe(13);
  expect(lookOf({ ...mark, fullJson: 'broken' })).toEqual({});
});
