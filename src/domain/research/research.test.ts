/*
 * Checks the rules for research records: how scores are read, totalled and sent, what cards show,
 * which records fit together, and how forms start, complain and build what is sent. Small helpers
 * supply a minimal record, score item or page group, and the cases override the fields that their
 * rule depends on. Many cases are tables that pair an input with the result expected of it.
 */
import { editable, entriesOf, exceedsWeight, handleChange, textOf, totalOf, type EditedItem } from './appraisal';
import { functionsOf } from './functions';
import { linkChanges } from './links';
import { givenScore, goesInto, managersResult, pagesOfRows, type OpenCourse, type PageGroup } from './openCourse';
import { deleteQuestion, pageTexts } from './pageTexts';
import { areaInPicture, inMillimetres, isUnsaved } from './paperComments';
import { complaintOf, holdsPeriod, newRecordOf, recordForms, startOf, type RecordForm } from './recordForms';
import { chipsOf, rowEndOf } from './tags';

/**
 * Type 3 is a preparation, the kind that shows all four file chips. startOf reads a createTime of
 * 0 as no time and takes the present one, so a case about time must set its own.
 */
const record = (fields: Partial<OpenCourse>) => ({
  id: 'r',
  name: '课',
  userId: 'u',
  type: 3,
  createTime: 0,
  ...fields,
});
const named = (id: string) => ({ id, name: id });

describe('scores', () => {
  const item = (fields: Partial<EditedItem>): EditedItem => ({ ...named('a'), type: 1, score: 10, ...fields });

  // A second decimal is cut off, not rounded, so 3.25 reads 3.2. A trailing dot stays, which lets
  // 8. be typed on to 8.5.
  it.each([
    ['007', '7'],
    ['.5', '0.5'],
    ['3.25', '3.2'],
    ['5?3', '5'],
    ['8.', '8.'],
    ['分', ''],
  ])('reads %s as %s', (typed, read) => expect(handleChange(typed)).toBe(read));

  it('weighs the cleaned text', () => expect(exceedsWeight(item({}), handleChange('1,2'))).toBe(true));

  // An entered 0 replaces a saved 8 both in the total and in what is sent, while an emptied field
  // leaves the 8 standing and sends nothing. With nothing saved, an emptied field counts as 0 and
  // an untouched one leaves the total undefined.
  it.each([
    [undefined, 8, 8, undefined],
    ['', 8, 8, undefined],
    ['', undefined, 0, 0],
    ['0', 8, 0, 0],
    [undefined, undefined, undefined, undefined],
  ])('with %p entered over %p, the total is %p and %p is sent', (ocScore, score, total, sent) => {
    const items = [item({ ocScore, userScoreItemDomain: { score } })];
    expect([totalOf(items), entriesOf(items)[0]?.score]).toEqual([total, sent]);
  });

  it('sends scores, then cleaned comments, then the levels that are chosen', () => {
    // The rows stand in the reverse of the expected order, so the result can't come from their
    // places here. The level that holds an empty paragraph counts as not chosen and is left out.
    const table = [
      item({ id: 'unset', type: 3, itemContent: '<p><br></p>' }),
      item({ id: 'level', type: 3, itemContent: '甲' }),
      item({ id: 'comment', type: 2, itemContent: '<p onclick="x()">好<script>x()</script></p>' }),
      item({ id: 'score', ocScore: '7.5' }),
    ];
    expect(entriesOf(table.map(editable))).toEqual([
      { scoreItemId: 'score', score: 7.5 },
      { scoreItemId: 'comment', score: 0, appraiserContent: '<p>好</p>' },
      { scoreItemId: 'level', score: 0, appraiserContent: '甲' },
    ]);
  });

  it("shows an item's criteria also when nothing has been written there", () =>
    expect(textOf(item({ itemContent: '目标明确', userScoreItemDomain: { score: 8, appraiserContent: '' } }))).toBe(
      '目标明确',
    ));

  // isUnsaved compares with null, not for falsy values, so a missing entry is unsaved but an empty
  // string is not.
  it('takes a comment that was saved empty as saved', () =>
    expect(
      [undefined, { appraiserContent: '' }].map((saved) => isUnsaved(item({ userScoreItemDomain: saved }))),
    ).toEqual([true, false]));
});

it('finds a comment box on the paper and in a larger picture', () => {
  // The box starts 100 mm from the left at about 11.811 pixels per millimetre. The picture below
  // is twice the size of the page, so the left edge of 1181.1 goes to 2362.2 and the top of 2362.2
  // to 4724.4 before rounding.
  const box = { topx: 1181.1, topy: 2362.2, bottomx: 2362.2, bottomy: 3543.3 };
  expect(inMillimetres(box).map(Math.round)).toEqual([100, 200, 200, 300]);
  const page = { pageId: 1, paperTypeInt: 5, width: 2480, height: 3600 };
  const area = areaInPicture(box, page, { width: 4960, height: 7200 });
  expect(Object.values(area).map(Math.round)).toEqual([2362, 4724, 2362, 2362]);
});

describe('cards', () => {
  const group = (qbId: string, ...numbers: number[]): PageGroup => ({
    ...named(qbId),
    qbId,
    maskPageDomains: numbers.map((pageNumber) => ({ pageId: 1, paperTypeInt: 5, pageNumber })),
  });
  // 甲本 comes twice with 乙本 between, which tells merging by notebook from merging neighbours.
  const hwMps = [group('甲本', 1, 2), group('乙本', 3), group('甲本', 5, 6)];

  it('name pages by notebook, and before a deletion by group', () => {
    expect(pageTexts(record({ hwMps }))).toEqual(['甲本 1/2/5/6', '乙本 3']);
    expect(deleteQuestion(record({ hwMps }), '备课')).toContain('甲本 1/2、乙本 3、甲本 5/6页将不会自动生成备课记录');
    // A course, type 1, gets the plain question although it has pages.
    expect(deleteQuestion(record({ hwMps, type: 1 }), '公开课')).toBe('确定删除此记录吗？');
  });

  it("show the district's result over the school's, and a level over a score", () => {
    const both = record({ isAdmin: 0, adminScore: 17, isLead: 0, leadScore: 0, leadLevel: '甲' });
    const onlyCommented = { ...both, leadScore: undefined, leadLevel: undefined };
    // A flag of 0 lets the district's result count and 1 does not, so the second record falls back
    // to the school's 17. The third has the flag but neither score nor level, and falls back too.
    expect([both, { ...both, isLead: 1 }, onlyCommented].map(managersResult)).toEqual(['甲', 17, 17]);
  });

  // The flag decides whether a 0 is a real score: with 0 it is shown, with 1 it is not. A score of
  // 16.5 shows even without a flag.
  it.each([
    [0, 0, 0],
    [1, 0, undefined],
    [undefined, 16.5, 16.5],
  ])('with the flag %p and the score %p of the listeners, show %p', (isOcScore, score, shown) =>
    expect(givenScore(record({ isOcScore }), score)).toBe(shown),
  );

  it('offer to tie a preparation to a course while it has only files', () => {
    // A link of type 4 is a file and doesn't count as a tie to a course, so the offer still
    // stands.
    const file = { id: 'f', type: 4, openCourseId: 'r' };
    expect(functionsOf(record({ ocSfDomains: [file] })).at(-1)?.name).toBe('关联公开课');
  });

  // Brackets mark a chip that can't be pressed. The viewer is not the owner, which is why a course
  // opened from another card has no 查看评价 at its end.
  it.each([
    [3, {}, '作业 讲义 课件 附件 评价', undefined],
    [1, {}, '附件', '查看评价'],
    [1, { isFromDetail: true }, '附件', undefined],
    [1, { isAll: true }, '(附件)', 'lecturer'],
    [2, {}, '附件 评价', 'scope'],
    [2, { isFromHigh: true }, '(附件) 评价', '笔迹'],
    [7, {}, '附件 评价', '查看笔迹'],
    [2, { isManagement: true }, '(附件)', undefined],
  ])('of kind %d in %j have %s and %s', (type, view, chips, end) => {
    // An isAttach of 1 means that there is no attachment. The chip is then disabled in the
    // school's, quality and management lists, but can still be pressed elsewhere. The isAdmin of 0
    // brings the appraisal chip, except for courses and in management.
    const item = record({ type, isAdmin: 0, isAttach: 1, isOcScore: 0 });
    const names = chipsOf(item, view).map(({ name, noValue }) => (noValue ? `(${name})` : name));
    expect([names.join(' '), rowEndOf(item, view, 'another')]).toEqual([chips, end]);
  });
});

// Another school or user rules a record out, but a field that the offered record lacks does not.
// One already scored, with the flag 0, must be of the same course; with the flag 1 it may be of
// another.
it.each<[offered: Partial<OpenCourse>, isTaken: boolean]>([
  [{}, true],
  [{ organId: 'another' }, false],
  [{ userId: 'another' }, false],
  [{ organId: 'school', isOcScore: 1, openCourseRelaDomain: named('another') }, true],
  [{ organId: 'school', isOcScore: 0, openCourseRelaDomain: named('another') }, false],
  [{ organId: 'school', isOcScore: 0, openCourseRelaDomain: named('course') }, true],
])('%j goes into an observation of the course: %s', (offered, isTaken) =>
  expect(goesInto(offered, { organId: 'school', userId: 'u', openCourseRelaDomain: named('course') })).toBe(isTaken),
);

it('goes into a record of which a school tells only the name', () =>
  expect(goesInto(record({ organId: 'school' }), named('earlier'))).toBe(true));

// An empty userId falls back to the owner u, and a missing isQueryHistory comes out as 0 here. A
// value on the page or on the row itself, such as 9, is kept.
it.each<[told: object, page: object]>([
  [{ maskPageDomain: { userId: '' } }, { userId: 'u', isQueryHistory: 0 }],
  [{ maskPageDomain: { userId: 'v', isQueryHistory: 1 } }, { userId: 'v', isQueryHistory: 1 }],
  [
    { isQueryHistory: 9, maskPageDomain: {} },
    { userId: 'u', isQueryHistory: 9 },
  ],
])("%j is shown as a page of its archived record's owner, unless it says otherwise", (told, page) =>
  expect(pagesOfRows(record({ isSfHistory: 0 }), [{ id: 'p', ...told }])).toEqual([{ id: 'p', ...page }]),
);

it('adds the new ticks in their order and removes the links that lost theirs', () => {
  const links = ['a', 'b'].map((otherId) => ({ id: `link ${otherId}`, otherId, type: 5, openCourseId: 'r' }));
  // The link to a is in neither list, as it keeps its tick. The link to b is removed by its own
  // id, not by the id of what it points to.
  expect(linkChanges(links, ['a', 'd', 'c'])).toEqual({ add: ['d', 'c'], remove: [{ id: 'link b' }] });
});

describe('forms', () => {
  // startOf presets a choice when its list has a single entry, so a new record gets the subject s
  // but no grade.
  const setting = { user: named('u'), organId: 'o', grades: [named('g1'), named('g2')], subjects: [named('s')] };
  const complaint = (form: RecordForm, fields: object, given = setting) =>
    complaintOf(form, { ...startOf(form, given), ...fields }, given);

  // A name of one space is truthy and passes as filled in, so the complaint is about the next
  // empty row in the form's checks. For a course that is the period, although the place is empty
  // too.
  it('check their rows each in its own order', () => {
    const { course, colleaguesCourse, preparation } = recordForms;
    expect(complaint(course, { name: ' ' })).toBe('请选择节次');
    expect(complaint(colleaguesCourse, { name: ' ' })).toBe('请选择主讲老师');
    expect(complaint(colleaguesCourse, { name: ' ', lecturer: named('t') })).toBe('请输入公开课开课地点');
    expect(complaint(preparation, { name: ' ' })).toBe('请选择年级');
    // Without grades to choose from the grade is excused, and the single subject was preset, so
    // there is nothing to complain of.
    expect(complaint(preparation, { name: ' ' }, { ...setting, grades: [] })).toBeUndefined();
  });

  it("ask the school for every period but the course's own, on its day and with its lecturer", () => {
    const item = record({ type: 1, dateNum: 3, createTime: +new Date(2026, 2, 5, 10), userDomain: named('u') });
    // This form is for a colleague, so startOf takes the lecturer from the record's userDomain.
    // Its id must equal the record's userId for the first call below to hold.
    const draft = startOf(recordForms.changedColleaguesCourse, { item, grades: [], subjects: [] });
    // The first draft differs by an hour, which doesn't matter because days are compared by their
    // start. The others differ in period, day or lecturer, and one difference is enough.
    expect([
      holdsPeriod(item, { ...draft, time: +new Date(2026, 2, 5, 11) }, 3),
      holdsPeriod(item, draft, 4),
      holdsPeriod(item, { ...draft, time: +new Date(2026, 2, 6, 10) }, 3),
      holdsPeriod(item, { ...draft, lecturer: named('v') }, 3),
    ]).toEqual([true, false, false, false]);
  });

  it('send no course for one that was not found', () => {
    const form = recordForms.observation;
    const draft = { ...startOf(form, setting), name: '课', course: { id: -1 } as const, scope: 0 };
    // toEqual passes over keys that are undefined. Here these are openCourseId, as the id -1
    // stands for no course found, gradeId, as two grades leave none preset, and
    // mergeOpenCourseIds, as no records are merged.
    expect(newRecordOf(form, draft, setting)).toEqual({
      name: '课',
      type: 2,
      userId: 'u',
      tempName: 'u',
      organId: 'o',
      isUser: 0,
      subjectId: 's',
      isListenOutOc: 0,
    });
  });

  it("start a change from the record, not from the user's only subject", () => {
    // The record's subject is not in the user's list, so it stays unset; falling back to s would
    // change the record unasked.
    const item = record({ type: 1, createTime: 5, gradeDomain: named('g2'), subjectDomain: named('other') });
    const { time, grade, subject } = startOf(recordForms.changedCourse, { ...setting, item });
    expect([time, grade?.id, subject]).toEqual([5, 'g2', undefined]);
  });
});
