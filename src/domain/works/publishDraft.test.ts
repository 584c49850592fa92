/*
 * Checks how a publishing draft takes in stored class links, is edited, and becomes the changes
 * that are sent. `readClassLinks` turns the links into what `withLinks` merges into a draft;
 * `changesOf` compares the result with the same links. The cases share `opened` and `links`, which
 * stay usable because each step returns a new draft.
 */
import { changesOf, draftRefusal, withChosen, withLinks, withSettings, type PublishDraft } from './publishDraft';
import { defaultQbrClassSet, readClassLinks, type ClassLink } from './publishing';

const defaults = defaultQbrClassSet(new Date(2026, 2, 5, 8).getTime());
const empty: PublishDraft = { chosen: [], defaults, settings: {}, isFolded: true };
const stored: ClassLink[] = [
  { id: 'link-a', classId: 'a', className: '', qbrClassSet: { startTime: 10, finishTime: 20, isPublish: 0 } },
  { id: 'link-b', classId: 'b', className: '', qbrClassSet: { startTime: 10, finishTime: 30, isShowAnswer: 2 } },
];
const links = readClassLinks(stored, []);
const opened = withLinks(empty, links);
const sent = (draft: PublishDraft) => changesOf(draft, links, ['a', 'b']).qbrClassSets;

test('a class is held by every verdict of the check but 0', () => {
  const checks = [
    { id: 'link-a', isCanDel: 0 },
    { id: 'link-b', isCanDel: 7, notCanDelMsg: '已有3人提交，无法删除' },
  ];
  expect(readClassLinks(stored, checks)).toMatchObject({
    notCanDelClassIds: ['b'],
    notCalDelMsg: { b: '已有3人提交，无法删除' },
  });
});

test('a time that is 0 was never set, and 0 for any other setting is a choice', () => {
  const qbrClassSet = { finishTime: 20, answerTime: 0, isPhoto: 0 };
  // The 0 of `answerTime` is dropped, so a default can later fill it, while the 0 of `isPhoto`
  // stays.
  const { userQbrClassSets } = readClassLinks([{ ...stored[0]!, qbrClassSet }], []);
  expect(userQbrClassSets).toEqual({ a: { finishTime: 20, isPhoto: 0 } });
});

test('folded, all classes get the settings on show; only an own class gets a current work', () => {
  const shown = { startTime: 10, finishTime: 20, isShowAnswer: 4, isShowScore: 0, isPhoto: 1 };
  // Strict equality also fails on a key that holds undefined: `answerTime` must be absent, since
  // `isShowAnswer` is 4.
  expect(sent({ ...withChosen(opened, ['a', 'b', 'other']), isFolded: true })).toStrictEqual([
    { ...shown, classId: 'a', isPublish: 0 },
    { ...shown, classId: 'b', isPublish: 0 },
    { ...shown, classId: 'other', isPublish: 1 },
  ]);
});

test('unfolded, each class has its own settings, and the defaults where nothing is stored', () => {
  const draft = withSettings(withChosen(opened, ['a', 'b', 'other']), { finishTime: 25 });
  // Only b shows its answers from a set time, so only b sends `answerTime`, taken from the
  // defaults.
  expect(sent(draft).map(({ finishTime, answerTime }) => [finishTime, answerTime])).toEqual([
    [25, undefined],
    [30, defaults.answerTime],
    [new Date(2026, 2, 6, 8).getTime(), undefined],
  ]);
});

test('classes whose stored settings differ are shown one by one, so that none gets those of the first unseen', () => {
  expect(opened.isFolded).toBe(false);
  // Starts of 1 and 2 ms fall in the same minute, so they count as alike; a and b in `stored`
  // differ by `isShowAnswer`, 4 by default against 2.
  const alike = stored.map((link, place) => ({
    ...link,
    qbrClassSet: { ...stored[0]!.qbrClassSet, startTime: place + 1 },
  }));
  expect(withLinks(empty, readClassLinks(alike, [])).isFolded).toBe(true);
});

test('the settings on show are those of a chosen class, whatever class the list shows', () => {
  const ofOther = { ...empty, shown: 'other' };
  expect(withLinks(ofOther, readClassLinks([], [])).shown).toBe('other');
  expect(withLinks(ofOther, links).shown).toBe('a');
});

test('links that are read again bring only what has changed at the school, and leave the rest as it was edited', () => {
  const edited = withSettings(withChosen(opened, ['b', 'other']), { finishTime: 25 });
  const [a, b] = stored as [ClassLink, ClassLink];
  const byColleague = [a, b, { id: 'link-c', classId: 'c', className: '', qbrClassSet: { finishTime: 40 } }];
  const now = withLinks(edited, readClassLinks(byColleague, []), links);
  // Only c is new since the earlier links, so a stays deselected, and b keeps its edited 25
  // because its stored set is unchanged.
  expect(now.chosen).toEqual(['c', 'b', 'other']);
  expect([now.settings.b?.finishTime, now.settings.c?.finishTime]).toEqual([25, 40]);
  expect(withLinks(edited, readClassLinks([a], []), links).chosen).toEqual(['other']);
});

test('a deselected class loses its link and gives way to the first chosen', () => {
  const draft = withChosen(opened, ['b', 'other']);
  expect(draft.shown).toBe('b');
  // Link ids are matched to classes by their place in the list.
  expect(changesOf(draft, links, []).delIds).toEqual(['link-a']);
  expect(withChosen(draft, []).shown).toBeUndefined();
});

test('a deadline in the minute of the publishing is refused wherever it would be sent', () => {
  // 60000 ms is minute 1, after the start in minute 0, but 59999 ms is still minute 0. Folded, the
  // times of a stand for both classes; unfolded, those of b are checked too.
  const until = (finishTime: number) => ({ ...defaults, startTime: 0, finishTime });
  const draft = { ...opened, shown: 'a', settings: { a: until(60_000), b: until(59_999) } };
  expect(draftRefusal({ ...draft, isFolded: true })).toBeUndefined();
  expect(draftRefusal(draft)).toEqual({ classId: 'b', reason: '发布时间必须小于截止时间' });
});
