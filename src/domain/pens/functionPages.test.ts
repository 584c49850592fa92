/*
 * Checks that a later list wins and that an absent list still uses up its number: `tk3Pages` gives
 * 3.
 */
import { choiceByPage, ignoredPages } from './functionPages';

test('a page in two lists has the later choice, and joint pages are writing too', () => {
  const pages = { tk1Pages: ['1-5', '3-5'], tk3Pages: ['1-5'], jointPages: ['2-5'] };
  expect(choiceByPage(pages.tk1Pages, undefined, pages.tk3Pages)).toEqual({ '1-5': 3, '3-5': 1 });
  expect(ignoredPages(pages)).toEqual(['1-5', '3-5', '1-5']);
});
