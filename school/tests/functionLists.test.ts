/*
 * Holds the functions that the school grants teachers against the titles of the app's home menu.
 * Further functions do no harm; a missing one fails.
 */
import { unlistedFunctions } from '@/domain/shell/appMenu';
import { allMenuList, hideMenu3, hideMenu4 } from '@/domain/shell/homeMenu';
import { functionLists } from '../catalogues/functionLists';

test('the school has every function of the home menu: the app hides the others', () => {
  const titles = [...allMenuList, hideMenu3, hideMenu4].map(({ title }) => title);
  expect([...functionLists.teacher, ...unlistedFunctions]).toEqual(expect.arrayContaining(titles));
});
