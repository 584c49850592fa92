import { loadFormulas } from './formulas';

test('a formula that can’t be set stands there as it was written', async () => {
  const { markup } = await loadFormulas();
  const deep = `a<b${'{'.repeat(20000)}`;
  expect(markup({ formula: deep, isBlock: false, source: '' })).toBe(deep.replace('<', '&lt;'));
});
