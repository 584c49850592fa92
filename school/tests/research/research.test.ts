/** @jest-environment node */
import { idsOf } from '@/domain/account/user';
import { ItemKind, type Appraisal } from '@/domain/research/appraisal';
import type { OcMaskPage, OcSf, OpenCourse, RecordPage } from '@/domain/research/openCourse';
import { png } from '../../drawings/png';
import { recordId } from '../../seed/research/records';
import { teacherId } from '../../seed/teachers';
import { sectionId } from '../../seed/textbooks';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { day, forbidden, seededSchool, strokeOn } from '../cycleFixture';

/**
 * Takes the records of open courses, observations, lesson preparation and meetings through
 * reading, appraisal, linking, merging and deletion. Tests find seeded records by name through
 * `recordId`, act as one teacher and read the result again, often as another. Calls that must fail
 * go through `refusal`, and several tests then compare the records with a copy taken before.
 * Pages, photos, links and scores hang on a record, so most tests check what becomes of them when
 * the record changes. The steps inside a test build on each other.
 */
const { teacher, family } = seededSchool();

const rest = (call: string) => `/qbms/openCourseRest/${call}`;
const add = rest('addOpenCourseV3');
const update = rest('updateOpenCourseV3');
const remove = rest('deleteOpenCourses');
const merge = rest('mergeOpenCourse');
const scores = (call: string) => `/qbms/userScoreItemRest/${call}`;
const save = scores('addAndUpdateUserScoreItemV3s');
const pagesPath = '/qbms/maskPageRest/queryOneUserOcMaskPageV3';

const list = (device: TestDevice, filter: object) => device.get<OpenCourse[]>(rest('queryOpenCourseDetailV3s'), filter);
/**
 * Gives undefined when the list is empty, which is how the tests see that a record is deleted or
 * hidden from the caller.
 */
const one = async (device: TestDevice, id: string) => (await list(device, { ids: [id] }))[0];
/**
 * Uses `post`, which hands back the error fields instead of the data alone. Lack of permission
 * becomes 'forbidden' whatever its message says. The tests count on undefined for a call that went
 * through.
 */
const refusal = async (device: TestDevice, path: string, body: object) => {
  const { errCode, errMsg } = await device.post(path, body);
  return errCode === forbidden ? 'forbidden' : errMsg;
};
const pagesOf = async (device: TestDevice, openCourseId: string) =>
  (await device.get<OcMaskPage[]>(pagesPath, { openCourseId })).map((row) => row.maskPageDomain!);

/**
 * `recordId` is renamed because the import of that name would be shadowed. A page that carries one
 * is read from that saved record, named in the query string; other pages leave it out.
 */
function readStrokes(device: TestDevice, { userId, pageId, isQueryHistory, recordId: cleaned }: RecordPage) {
  const path = `/qbms/strokeRest/queryComplexStrokeV3s${cleaned ? `?recordId=${cleaned}` : ''}`;
  return device.post<{ studentStrokes: unknown[] }>(path, { userId, pageId, pageTypeInt: 5, isQueryHistory });
}

/**
 * `addOcSf` is sent a form rather than an object, because a photo travels in it as a `Blob` beside
 * the text fields.
 */
function formOf(fields: Record<string, string | Blob>) {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  return form;
}

const observation = recordId('勾股定理/逆定理');
const beiying = recordId('《背影》第二课时');
const lesson = { type: 1, name: '课', place: '教室', startTime: Date.now() + 40 * day, dateNum: 3 };

describe('who sees a record', () => {
  it("is its owner and her managers; a colleague only once it is a quality record, and then just that record's pages", async () => {
    const owner = await teacher('孙国平');
    const colleague = await teacher('刘洋');
    const manager = await teacher();
    const [page] = await pagesOf(owner, observation);
    for (const name of ['陈立新', '高翔'] as const)
      expect((await readStrokes(await teacher(name), page!)).status).toBe(0);
    expect(await one(await teacher('赵雪梅'), observation)).toBeUndefined();
    expect(await refusal(await family(), pagesPath, { openCourseId: observation })).toBe('forbidden');
    expect(await refusal(colleague, pagesPath, { openCourseId: observation })).toBe('forbidden');
    expect((await readStrokes(colleague, page!)).errCode).toBe(forbidden);
    expect(await refusal(colleague, update, { id: observation, name: '改' })).toBe('forbidden');

    // Neither side can do the other's part: the owner may not set `isShareAdmin`, and her manager
    // may not set `isShareLead`. Here too 0 means yes.
    expect(await refusal(owner, update, { id: observation, isShareAdmin: 0 })).toBe('forbidden');
    expect(await refusal(manager, update, { id: observation, isShareLead: 0 })).toBe('forbidden');
    // This is the step that opens the record. The colleague's reading that was refused above
    // succeeds right after it.
    await manager.get(update, { id: observation, isShareAdmin: 0 });
    expect((await readStrokes(colleague, page!)).data.studentStrokes).not.toHaveLength(0);
    // Sharing covers the pages of this record only; the page just before it stays closed, and the
    // right to read brings no right to change or write.
    expect((await readStrokes(colleague, { ...page!, pageId: page!.pageId - 1 })).errCode).toBe(forbidden);
    expect(await refusal(colleague, update, { id: observation, name: '改' })).toBe('forbidden');
    expect(await refusal(colleague, '/qbms/strokeRest/addTeacherStrokes', strokeOn(page!, page!.userId!))).toBe(
      'forbidden',
    );
  });

  it("keeps the listeners' results to the lecturer and her managers, without names", async () => {
    const lecturer = await teacher('林晓燕');
    const listener = await teacher('刘洋');
    const question = { openCourseId: beiying, classify: 1 };
    // The average of the two listeners' totals, 15 and 18, is 16.5.
    expect((await one(lecturer, beiying))?.avgScore).toBe(16.5);
    expect((await one(listener, beiying))?.avgScore).toBeUndefined();
    const results = await lecturer.get<Appraisal[]>(scores('queryOneOcUsersScoreItemDetails'), question);
    expect(results.map(({ allScore }) => allScore)).toEqual([15, 18]);
    // The whole reply is searched as text, so the listener's id would be found in any field,
    // however deep.
    expect(JSON.stringify(results)).not.toContain(teacherId('孙国平'));
    expect(await refusal(listener, scores('queryOneOcUsersScoreItemDetails'), question)).toBe('forbidden');
    // Asking for one named listener would reveal who gave which score, so it is refused even to
    // the lecturer.
    const ofOne = { ...question, appraiserId: teacherId('孙国平') };
    expect(await refusal(lecturer, scores('queryOneOcUserScoreItemDetails'), ofOne)).toBe('forbidden');
    expect(await list(await teacher(), { openCourseId: beiying })).toHaveLength(3);
  });

  it("reads an archived record's pages from its own record of a clear, and refuses to change it", async () => {
    const id = recordId('上学期教学工作总结会');
    const owner = await teacher();
    const manager = await teacher('陈立新');
    const [page] = await pagesOf(manager, id);
    const archived = await readStrokes(manager, page!);
    // `isQueryHistory: 1` reads the same page as it is now. The two replies must differ, or the
    // archived reading would not prove where its strokes came from.
    const live = await readStrokes(manager, { ...page!, isQueryHistory: 1 });
    expect(archived.data.studentStrokes).not.toHaveLength(0);
    expect(archived.data).not.toEqual(live.data);
    const whole = { id: recordId('期中质量分析会'), mergeOpenCourseIds: [id] };
    expect(await refusal(owner, update, { id, name: '改' })).toContain('已存档');
    // An archived record may not be used up as the source of a merge either, as that would change
    // it too.
    expect(await refusal(owner, merge, whole)).toContain('已存档');
  });
});

it('makes one record of a group of pages, and none after that was deleted', async () => {
  const owner = await teacher('孙国平');
  const write = (pageId: number) =>
    owner.get('/qbms/strokeRest/addTeacherStrokes', strokeOn({ pageId, paperTypeInt: 5 }, teacherId('孙国平')));
  const meetings = () => list(owner, { type: 4, isOwnQuery: 0 });
  await write(1158);
  await write(1157);
  const [made, ...others] = await meetings();
  // Two pages of one group were written, the later one first. They share a record, and the empty
  // `others` shows that the second page did not start another.
  expect([made!.name.slice(0, 5), made!.maskPageDomains?.length, others]).toEqual(['会议记录 ', 2, []]);
  await owner.get(remove, [{ id: made!.id }]);
  // Writing on the group again must not bring back a record that its owner has deleted.
  await write(1157);
  expect(await meetings()).toEqual([]);
});

it("lets a colleague's course be entered once for a period, and changed until it is appraised", async () => {
  const creator = await teacher('孙国平');
  const course = { ...lesson, userId: teacherId('黄建国') };
  const { id } = await creator.get<OpenCourse>(add, course);
  expect(await refusal(creator, rest('checkDateNumOpenCourse'), course)).toBe('该节次已有公开课');
  expect(await refusal(creator, add, course)).toBe('该节次已有公开课');
  // The update sends the course's own period again, so the check for a taken period must not count
  // the course itself.
  await creator.get(update, { id, ...course, name: '新课' });

  // Ties the observation to the course. The scores below are given through this tie and name both
  // records.
  await creator.get(update, { id: observation, openCourseId: id });
  const question = { openCourseId: observation, publicOpenCourseId: id, classify: 1 };
  const table = await creator.get<Appraisal>(scores('queryOwnToTeacherScoreItemDetailV3s'), question);
  // Pairs each score with the item at the same place in the table. `giving(8)` sends the first
  // item alone and says nothing about the others.
  const giving = (...given: number[]) => ({
    ...question,
    userScoreItemDomains: given.map((score, place) => ({ scoreItemId: table.scoreItemDomains![place]!.id, score })),
  });
  for (const wrong of [11, -1]) expect(await refusal(creator, save, giving(8, wrong))).toBeDefined();
  // The refused requests also held a valid 8. `isOcScore` is still 1, not appraised, so nothing of
  // them was stored.
  expect((await one(creator, observation))?.isOcScore).toBe(1);
  const { id: scoreItemId } = table.scoreItemDomains!.find(({ type }) => type === ItemKind.comment)!;
  // A comment alone counts as an appraisal, but the 0 sent with it is no score: `ocScore` stays
  // undefined.
  await creator.get(save, { ...question, userScoreItemDomains: [{ scoreItemId, score: 0, appraiserContent: '好' }] });
  const commented = await one(creator, observation);
  expect([commented?.isOcScore, commented?.ocScore]).toEqual([0, undefined]);
  await creator.get(save, giving(0));
  // A 0 given to a scored item is a real total and must not be taken for a missing one.
  expect((await one(creator, observation))?.ocScore).toBe(0);
  await creator.get(save, giving(8, 9));
  await creator.get(save, giving(6));
  // The second save replaces only the item it names. The 8 becomes 6, the 9 stays, and 6 + 9 gives
  // 15.
  expect((await one(creator, observation))?.ocScore).toBe(15);
  expect(await refusal(creator, remove, [{ id }])).toBe('forbidden');
  expect(await refusal(creator, update, { id: observation, isListenOutOc: 0 })).toBe('您已评价,不可切换公开课');

  await creator.get(remove, [{ id: observation }]);
  // Deleting the observation takes its scores along, so the course counts as not appraised again.
  expect((await one(creator, id))?.isOcScore).toBe(1);
});

it('keeps the tie of a course and its preparation once, however it was made', async () => {
  const owner = await teacher();
  const [course, full, other] = ['二次函数的图象（一）', '二次函数的图象和性质', '配方法'].map(recordId) as [
    string,
    string,
    string,
  ];
  await owner.get('/qbms/ocSfRest/addOcSf', formOf({ type: '5', openCourseId: other, otherId: course }));
  // The link was added from the other record, yet it must show on the course as well.
  expect((await one(owner, course))?.openCourseRelaDomain?.name).toBe('配方法');
  expect((await one(owner, full))?.ocSfDomains).toHaveLength(1);
  await owner.get(update, { id: course, openCourseId: full });
  // This tie was made by updating the course, but it is listed among the links of the preparation.
  // Deleting it there clears `openCourseId` on the course.
  const links = await owner.get<OcSf[]>('/qbms/ocSfRest/queryOcSfDetails', { openCourseId: full, type: 5 });
  await owner.get('/qbms/ocSfRest/deleteOcSfs', links);
  expect((await one(owner, course))?.openCourseId).toBeUndefined();
  const section = await list(owner, { type: 3, chapterKnowledgeId: sectionId('22.1 二次函数的图象和性质') });
  // A search by chapter must also find a record that is filed under one of its sections.
  const chapter = await list(owner, { type: 3, chapterKnowledgeId: section[0]!.chapterDomain!.id });
  expect(chapter.map(({ id }) => id)).toEqual([full]);
});

it('keeps a course that colleagues have appraised from its owner', async () => {
  const lecturer = await teacher('林晓燕');
  const own = await one(lecturer, beiying);
  const { id } = await lecturer.get<{ id: string }>(add, lesson);
  // The deletion puts a free record before the appraised one, and the last case merges while
  // adding. Each route must refuse before it writes; the final `remove` still uses the free
  // record.
  const refused: [string, object][] = [
    [remove, [{ id }, { id: beiying }]],
    [merge, { id, mergeOpenCourseIds: [beiying] }],
    [add, { ...lesson, dateNum: 4, mergeOpenCourseIds: [beiying] }],
  ];
  for (const [path, body] of refused) expect(await refusal(lecturer, path, body)).toContain('已有同事评价');
  expect(await one(lecturer, beiying)).toEqual(own);
  await lecturer.get(remove, [{ id }]);
});

it('moves pages and photos in a merge, drops them with their record, and writes nothing of what it refuses', async () => {
  const owner = await teacher('孙国平');
  const [id, source] = ['备课记录 质量守恒', '备课记录 化学方程式'].map(recordId) as [string, string];
  // The file is copied into a plain `Uint8Array` because the `Blob` is built from bytes, not from
  // a Node `Buffer`.
  const photo = (bytes: Buffer) => formOf({ type: '6', openCourseId: source, file: new Blob([new Uint8Array(bytes)]) });
  await owner.get('/qbms/ocSfRest/addOcSf', photo(png(30, 40, ['#ffffff'], () => 0)));
  // Taken after the photo is added, so the photo is part of what the refused calls must leave
  // alone.
  const before = await list(owner, { isOwnQuery: 0 });
  // Each entry breaks one rule, among them an empty name, a record merged into itself, a source of
  // another kind, a list holding someone else's course, and a file that is no image. Several hold
  // valid parts too, which must not be written.
  const refused: [string, object][] = [
    [add, { type: 9, name: '课' }],
    [add, { type: 4, name: '' }],
    [add, { type: 4, name: '课', userId: teacherId('刘洋') }],
    [add, { ...lesson, dateNum: 11 }],
    [add, { ...lesson, userId: teacherId('高翔') }],
    [add, { type: 3, name: '课', mergeOpenCourseIds: [source], ocSfDomains: [{ type: 5, otherId: beiying }] }],
    [merge, { id, mergeOpenCourseIds: [source, id] }],
    [merge, { id, mergeOpenCourseIds: [source, observation] }],
    [rest('splitOpenCourse'), { id, hwMps: (await one(owner, id))?.hwMps }],
    [remove, [{ id }, { id: beiying }]],
    ['/qbms/ocSfRest/addOcSf', photo(Buffer.from('<svg>this is no picture at all</svg>'))],
  ];
  // Path and body are in the checked array so that a failure shows which request went through.
  for (const [path, body] of refused) expect([path, body, await refusal(owner, path, body)]).not.toContain(undefined);
  expect(await list(owner, { isOwnQuery: 0 })).toEqual(before);

  await owner.get(merge, { id, mergeOpenCourseIds: [source] });
  // A photo has no page number, so its width of 30 stands in for one. The expected list shows the
  // written pages in order and the photo after them.
  expect((await pagesOf(owner, id)).map(({ pageNumber, width }) => pageNumber ?? width)).toEqual([1, 2, 3, 4, 30]);
  expect(await one(owner, source)).toBeUndefined();

  // The address must be read before the record is deleted, since afterwards no record is left to
  // ask. The file goes with the record: 200 before, 404 after.
  const address = (await pagesOf(owner, id)).at(-1)!.pageBgpUrl!;
  expect((await fetch(address)).status).toBe(200);
  await owner.get(remove, [{ id }]);
  expect((await fetch(address)).status).toBe(404);
});

it('takes links, files and open courses along in a merge, and a work that both records have once', async () => {
  const owner = await teacher();
  const [id, source] = ['公式法', '二次函数的图象和性质'].map(recordId) as [string, string];
  const linksOf = async (openCourseId: string) => {
    const kinds = [1, 3, 4, 5, 9].map((type) =>
      owner.get<OcSf[]>('/qbms/ocSfRest/queryOcSfDetails', { openCourseId, type }),
    );
    // A link to another record or work is known by `otherId`; a link without one, such as a file,
    // is compared by its name.
    return (await Promise.all(kinds)).map((links) => links.map(({ otherId, name }) => otherId ?? name));
  };
  const before = await linksOf(source);
  expect(before.map((links) => links.length)).toEqual([1, 1, 1, 2, 1]);
  const otherId = workId('二次函数的图象与性质');
  // Gives the target the work that the source has too. After the merge the links must equal those
  // of the source alone, so that work appears once and not twice.
  await owner.get('/qbms/ocSfRest/addOcSf', formOf({ type: '1', openCourseId: id, otherId }));
  await owner.get(merge, { id, mergeOpenCourseIds: [source] });
  expect(await linksOf(id)).toEqual(before);
  const [file] = await owner.get<OcSf[]>('/qbms/ocSfRest/queryOcSfDetails', { openCourseId: id, type: 4 });
  expect((await fetch(file!.relaUrl!)).status).toBe(200);
});

it('merges records of one school only, and an appraised observation only into one of the same course', async () => {
  const owner = await teacher('刘洋');
  const lecturer = await teacher('林晓燕');
  const [ofCourse, elsewhere] = ['《背影》听课札记', '《藤野先生》课堂观察'].map(recordId) as [string, string];
  const { id: other } = await owner.get<OpenCourse>(add, { type: 2, name: '听课' });
  const [page] = await pagesOf(owner, elsewhere);
  // Two page ids further on lies outside the group of the seeded record, so these strokes start a
  // new record, which is the first one offered below.
  const nextGroup = strokeOn({ ...page!, pageId: page!.pageId + 2 }, teacherId('刘洋'));
  await owner.get('/qbms/strokeRest/addTeacherStrokes', nextGroup);
  const offered = async (question: object) =>
    idsOf(await owner.get<OpenCourse[]>(rest('queryMergeOpenCourseDetailV3s'), { type: 2, ...question }));
  const [written] = await offered({});
  const into = (id: string) => ({ id, mergeOpenCourseIds: [written] });
  // The new record may go into the observation just added but not into the one at another school,
  // and merging in spite of that gives the same answer.
  expect([await offered({ id: other }), await offered({ id: elsewhere })]).toEqual([[written], []]);
  expect(await refusal(owner, merge, into(elsewhere))).toBe('不能合并其他学校的记录');

  // She has given this course 15 points.
  await owner.get(update, { id: written, openCourseId: beiying });
  // Once the record carries scores for a course, only an observation of that course may take it
  // in. Elsewhere its scores would lose the course they were given to, so merging while adding is
  // refused as well.
  expect([await offered({ id: other }), await offered({ id: ofCourse })]).toEqual([[], [written]]);
  expect(await refusal(owner, merge, into(other))).toContain('已评价');
  expect(await refusal(owner, add, { type: 2, name: '听课', mergeOpenCourseIds: [written] })).toContain('已评价');
  await owner.get(merge, into(ofCourse));
  // The listener's 15 points move with the merge and count once, which leaves the average of 15
  // and 18 at 16.5.
  expect((await one(lecturer, beiying))?.avgScore).toBe(16.5);
  expect(await offered({ openCourseId: beiying })).toEqual([ofCourse]);
});
