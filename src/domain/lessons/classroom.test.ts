/*
 * Checks the rules behind a shared classroom screen: how finger moves become doodles, who is shown
 * on which page when the cast changes, whose writing is cleared together and which pens are
 * collected. Ways are built through `movedOn`, so the doodle tests also cover its sideways
 * threshold. All data is made up in place and nothing is shared but the page size.
 */
import { idsOf } from '@/domain/account/user';
import { doodleOf, DoodleTool, movedOn, pathOf, type Way } from './doodles';
import { marking, pagesOnShow, pensToCollect, writersByPage } from './screen';

const wayOf = (...places: [number, number][]) => {
  const [start, ...moves] = places.map(([x, y]) => ({ x, y }));
  return moves.reduce<Way>(movedOn, [start!]);
};
const page = { width: 400, height: 800 };

// The difference must exceed 10, so exactly 10 doesn't start a way, however far the finger goes
// down.
test('a finger that stays within ten units sideways draws nothing', () =>
  expect(doodleOf(wayOf([100, 100], [110, 400]), DoodleTool.brush, page, 'red', 1)).toBeUndefined());

test('a rectangle spans the touch and the last place, in whatever direction', () =>
  expect(doodleOf(wayOf([200, 400], [300, 600], [100, 200]), DoodleTool.rectangle, page, 'red', 1)).toMatchObject({
    pageX: 0.25,
    pageY: 0.25,
    rectWidth: 0.25,
    rectHeight: 0.25,
  }));

test('a line keeps its place on a page of half the size', () => {
  // The last place is back at the starting x but is kept, because the threshold applies only until
  // the first move is taken.
  const line = doodleOf(wayOf([100, 200], [200, 200], [100, 400]), DoodleTool.brush, page, 'red', 1);
  expect(line?.className === 'Brush' && pathOf(line.point, { width: 200, height: 400 })).toBe(
    'M50 100 L100 100 L50 200',
  );
});

// While the main member stays, the newly seated members take over the page too; a change of the
// main member clears it for all.
test.each([
  ['stays', 'a', [1, 2, 3], 1201],
  ['changes', 'b', [2, 1, 3], undefined],
])('when the main member %s', (_, mainId, showTypes, pageId) => {
  const live = { screenStrokeDomains: [{ id: 'a', showType: 1, pageId: 1201 }] };
  const members = ['a', 'b', 'c'].map((id) => ({ id, name: id }));
  const roster = marking.seat(live, members, () => ({ mainId, secondIds: ['a', 'b'] })).screenDomain
    .screenStrokeDomains!;
  expect(roster.map((entry) => [entry.showType, entry.pageId])).toEqual(
    showTypes.map((showType) => [showType, pageId]),
  );
});

test('classmates who write on the same page are cleared together, and others by themselves', () => {
  const page = { pageId: 1201, paperTypeInt: 5, paperType: 'A4' };
  const members = ['a', 'b', 'c'].map((id) => ({ id, name: id }));
  const onShow = pagesOnShow('a', page, members.slice(1), { b_A4: 1202, c_A4: 1201 });
  expect(writersByPage(onShow, members).map(({ pages, writers }) => [pages[0]!.pageId, idsOf(writers)])).toEqual([
    [1201, ['a', 'c']],
    [1202, ['b']],
  ]);
});

test('the whole class is collected until somebody with a pen is cast', () => {
  // Student c has no pen in the map, so every pen with a `mac` is collected and the entry without
  // one is left out.
  const pensOf = (id: string) => pensToCollect([{ id }], new Map([['a', 'A']]), [{ mac: 'A' }, {}, { mac: 'B' }]);
  expect([pensOf('a'), pensOf('c')]).toEqual([['A'], ['A', 'B']]);
});
