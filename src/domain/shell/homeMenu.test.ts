/*
 * Checks how the home menu is made from a saved layout, the user's rights and the number of
 * research notebooks, and that its entries have a destination and a picture. The lists are mostly
 * compared by their keys, since order and presence are what the rules decide.
 */
import { routes } from '@/nav/routes';
import { menuIcon } from '@/ui/images/tab';
import {
  allMenuList,
  arrangeMenu,
  handlerTeachingManagementPower,
  hideMenu,
  hideMenu2,
  hideMenu3,
  hideMenu4,
  layoutText,
  withResearchNotebooks,
  type SavedMenuItem,
} from './homeMenu';

const keysOf = (list: SavedMenuItem[]) => list.map(({ key }) => key);
const defaults = keysOf(allMenuList);

describe('the home menu of a saved layout', () => {
  it('keeps the saved order and what stands on the home grid', () => {
    // The last entry is saved without isHome and comes out with true. Items also carry a title and
    // a route, which layoutText leaves out of the saved text.
    const saved = [{ key: 'bijiguanli', isHome: false }, { key: 'cuotibaogao', isHome: true }, { key: 'banjiguanli' }];
    const menu = arrangeMenu(saved, false);
    expect(layoutText(menu.slice(0, 3))).toBe(
      '[{"key":"bijiguanli","isHome":false},{"key":"cuotibaogao","isHome":true},{"key":"banjiguanli","isHome":true}]',
    );
    expect(menu[0]).toMatchObject({ title: '笔迹管理', route: 'HandWriting' });
  });

  it('drops functions that are gone and puts new ones last, research excepted', () => {
    const menu = arrangeMenu([{ key: 'gone' }, { key: 'zuoyeguanli' }], false);
    const research = ['zhihuijiaoyan', 'jiaoyanguanli'];
    expect(keysOf(menu)).toEqual([
      'zuoyeguanli',
      ...defaults.filter((key) => key !== 'zuoyeguanli' && !research.includes(key)),
    ]);
  });

  it('offers the management of pens and teachers to administrators alone, whatever is saved', () => {
    const saved = [
      { key: 'jiaoshiguanli', isHome: true },
      { key: 'zhibiguanli', isHome: true },
    ];
    expect(keysOf(arrangeMenu(saved, true)).slice(0, 2)).toEqual(['jiaoshiguanli', 'zhibiguanli']);
    expect(keysOf(arrangeMenu([], true)).slice(-2)).toEqual(['zhibiguanli', 'jiaoshiguanli']);
    expect(keysOf(arrangeMenu(saved, false))).not.toContain('jiaoshiguanli');
  });
});

// The number 0 takes the entry away, but the text '0' changes nothing. An unknown number, null, is
// treated like 2: the entry is put first if it is absent.
it.each([
  { notebooks: 0, before: defaults, after: defaults.filter((key) => key !== hideMenu.key) },
  { notebooks: 2, before: ['zuoyeguanli'], after: [hideMenu.key, 'zuoyeguanli'] },
  { notebooks: null, before: ['zuoyeguanli'], after: [hideMenu.key, 'zuoyeguanli'] },
  { notebooks: 1, before: defaults, after: defaults },
  { notebooks: '0', before: ['zuoyeguanli'], after: ['zuoyeguanli'] },
])(
  'shows research records with $notebooks notebooks after $before.length functions',
  ({ notebooks, before, after }) => {
    const list = allMenuList.filter(({ key }) => before.includes(key));
    const shown = withResearchNotebooks(list, notebooks);
    expect(keysOf(shown)).toEqual(after);
    // The layout is saved again only when it is another list.
    expect(shown === list).toBe(before.length === after.length);
  },
);

it('manages research for those with a right to it alone, and leaves the menu be until that is known', () => {
  const [first] = allMenuList;
  // A right of -1 is one not yet known and leaves the list alone, and 0 takes the entry out. With
  // 3 it is added last, or keeps its place if it is already there.
  const shown = (list: typeof allMenuList) =>
    [-1, 0, 3].map((right) => keysOf(handlerTeachingManagementPower(list, right)));
  expect(shown([first!])).toEqual([[first!.key], [first!.key], [first!.key, hideMenu2.key]]);
  expect(shown([hideMenu2, first!])).toEqual([[hideMenu2.key, first!.key], [first!.key], [hideMenu2.key, first!.key]]);
});

it.each([...allMenuList, hideMenu3, hideMenu4])('leads from $title to a screen or sheet, by a picture', (item) => {
  expect([...Object.keys(routes), 'NewWork', 'Wrong']).toContain(item.route);
  expect(menuIcon[item.imageNumber]).toBeDefined();
});
