/** @jest-environment node */
import JSZip from 'jszip';
import { PDFDocument } from 'pdf-lib';
import type { HandwritingDetail, MaskDomain, MaskExtendFile } from '@/domain/laying/files';
import { progressOf, StepType, taskKinds, type MaskProgressInfo } from '@/domain/laying/tasks';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { teacherId } from '../../seed/teachers';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { classSet, forbidden, pagesOf, publishPath, seededSchool, strokeOn, worksOf } from '../cycleFixture';

const { teacher, control } = seededSchool();

const layPath = '/qbms/bbbRest/appQbrToMask';
const extendPath = '/qbms/bbbRest/extendQbToClassMask';
const ownTaskPath = '/qbms/bbbRest/queryOwnMaskprogress';
/**
 * This work has no pages at the start of a test, while the exam below is already laid and can be
 * extended at once.
 */
const unlaid = workId('一元二次方程巩固练习');
const exam = workId('九年级数学阶段检测');
const class34 = classId(organIds.first, 34);

let owner: TestDevice;
// The outer hook runs before the nested one further down, which needs owner. Setting stepMs to 0
// keeps tasks short, as follow asks again without a pause.
beforeEach(async () => {
  owner = await teacher();
  await control('laying', { stepMs: 0 });
});

/**
 * Asks for the progress until the task fails or stands exactly at percent. Pass a value at which
 * the task is sure to be seen, such as 100 or the 33 of a held task; one that is skipped would
 * keep the loop going. A failure is returned and not thrown, so callers that expect success find
 * out from the missing mask or file.
 */
async function follow(task: object, stepType = StepType.laying, percent = 100) {
  for (;;) {
    const progress = progressOf(await owner.get<MaskProgressInfo>(taskKinds[stepType].path, task), stepType);
    if (progress.isFailed || progress.percent === percent) return progress;
  }
}
/**
 * The reply to a start is itself the question that follow sends to ask for progress.
 */
const lay = async (request: object) => follow(await owner.get<object>(layPath, request));
const extend = async (request: object) => follow(await owner.get<object>(extendPath, request), StepType.classExtension);
/**
 * The default lets an optional address pass the type check. fetch rejects an empty address, so a
 * task without a file fails its test here.
 */
const bytesAt = async (address = '') => new Uint8Array(await (await fetch(address)).arrayBuffer());
/**
 * One rounded width in points for each page, so the result tells the number of pages too: an A4
 * page of 595.28 points gives 595.
 */
const sizesOf = async (address?: string) =>
  (await PDFDocument.load(await bytesAt(address))).getPages().map((page) => Math.round(page.getWidth()));
const laidFiles = (qbId: string) => owner.get<MaskDomain[]>('/qbms/maskRest/queryMaskDetails', { qbId });

test('a user runs one task at a time, and nobody else sees it', async () => {
  // Holds the task part of the way, so that it is still running during the checks that follow.
  await control('laying', { holdAt: 3 });
  const task = await owner.get<object>(layPath, { id: unlaid });
  expect(await follow(task, StepType.laying, 33)).toMatchObject({ message: '正在铺码', mask: undefined });
  expect(await owner.get(ownTaskPath)).toEqual({ ...task, maskProgressStepType: 1 });
  // The second start names another work and is still refused: the limit is on the user, not on the
  // work.
  expect(await owner.post(layPath, { id: exam })).toMatchObject({ errCode: 2060999 });
  const other = await teacher('刘洋');
  // An outsider is told that the task doesn't exist, which gives away less than a refusal would.
  expect(await other.post(taskKinds[1].path, task)).toMatchObject({ errMsg: '铺码任务不存在' });

  // The held task now runs on into this failure, and its text reaches the user as the message.
  await control('laying', { fail: '纸张用完了' });
  expect(await follow(task)).toMatchObject({ isFailed: true, message: '纸张用完了' });
  // A failed task no longer counts as running, and the check below shows that it left no pages
  // behind.
  expect(await owner.get(ownTaskPath)).toBeFalsy();
  expect(await pagesOf(owner, unlaid)).toEqual([]);
});

test('laying gives a work its pages once, and a file in each layout and mode', async () => {
  const plain = await sizesOf((await lay({ id: unlaid })).mask?.destPdf);
  const pages = await pagesOf(owner, unlaid);
  // Compares number and width in one go: one page of 595 points for each page of the work.
  expect(plain).toEqual(pages.map(() => 595));
  expect((await worksOf(owner)).find(({ id }) => id === unlaid)?.isMask).toBe(0);

  // The three layings differ in mode and layout, and their files grow longer each time. The last
  // one also changes the width of all its pages to 842.
  const withCard = await sizesOf((await lay({ id: unlaid, isUseLastFileToMask: 2 })).mask?.destPdf);
  expect(withCard.length).toBeGreaterThan(plain.length);
  const lecture = await sizesOf((await lay({ id: unlaid, isUseLastFileToMask: 1, wordPageType: 4 })).mask?.destPdf);
  expect(lecture.length).toBeGreaterThan(withCard.length);
  expect(new Set(lecture)).toEqual(new Set([842]));
  // Two more layings have not added or changed a page: the files differ, the pages are shared.
  expect(await pagesOf(owner, unlaid)).toEqual(pages);
  // Newest first, which is the reverse of the laying order. The plain laying, which named no mode,
  // is listed with 0.
  expect((await laidFiles(unlaid)).map(({ isUseLastFile }) => isUseLastFile)).toEqual([1, 2, 0]);
});

describe('a corrected work that is laid again', () => {
  const pictureOf = async (address = '') => (await fetch(address)).text();
  // Replaces the content of the second entry of the work. The pages change only when the work is
  // laid again.
  const correct = async (topicContent: string) => {
    const { dataList } = await owner.get<{ dataList: { id: string }[] }>('/qbms/bbbRest/queryScreenQbts', {
      qbId: unlaid,
    });
    await owner.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id: dataList[1]!.id, topicContent }]);
  };

  beforeEach(async () => {
    await lay({ id: unlaid });
  });

  test('has its questions of now on the same pages', async () => {
    const earlier = await pagesOf(owner, unlaid);
    await correct('<p>改正后的题目</p>');
    const { mask } = await lay({ id: unlaid });
    const pages = await pagesOf(owner, unlaid);
    // The ids stay while the picture behind them is replaced, which shows in its new address and
    // in the corrected text inside it.
    expect(pages.map(({ pageId }) => pageId)).toEqual(earlier.map(({ pageId }) => pageId));
    expect(pages[0]!.pageBgpUrl).not.toBe(earlier[0]!.pageBgpUrl);
    expect(await pictureOf(pages[0]!.pageBgpUrl)).toContain('改正后的题目');
    expect(await sizesOf(mask?.destPdf)).toHaveLength(pages.length);

    // Ten characters repeated 400 times make 4,000, enough to need more pages than before.
    await correct(`<p>${'改正后长得多的题目，'.repeat(400)}</p>`);
    await lay({ id: unlaid });
    const longer = await pagesOf(owner, unlaid);
    expect(longer.length).toBeGreaterThan(pages.length);
    // With a short text the added pages go again, and the work is back to exactly its first ids.
    await correct('<p>短</p>');
    await lay({ id: unlaid });
    expect((await pagesOf(owner, unlaid)).map(({ pageId }) => pageId)).toEqual(earlier.map(({ pageId }) => pageId));
  });

  // Each use is a function, because the table is built while the tests are being collected, before
  // any hook has set owner.
  test.each<[what: string, use: () => Promise<unknown>]>([
    [
      'it is published',
      () => owner.get(publishPath, { qbId: unlaid, qbrClassSets: [classSet(classId(organIds.first, 35))] }),
    ],
    [
      'its paper is written on',
      async () =>
        owner.get(
          '/qbms/strokeRest/addTeacherStrokes',
          strokeOn((await pagesOf(owner, unlaid))[0]!, teacherId('王芳')),
        ),
    ],
  ])('keeps its pages once %s', async (_, use) => {
    await use();
    const earlier = await pagesOf(owner, unlaid);
    await correct('<p>改正后的题目</p>');
    await lay({ id: unlaid });
    // Compares the picture addresses and not the ids, as the ids stay the same even when pages are
    // replaced. Equal addresses prove that the correction did not reach the pages.
    expect((await pagesOf(owner, unlaid)).map(({ pageBgpUrl }) => pageBgpUrl)).toEqual(
      earlier.map(({ pageBgpUrl }) => pageBgpUrl),
    );
  });
});

test('each class extension is a package of its own, with one copy for each student', async () => {
  const { zipUrl } = await extend({ qbId: exam, classId: class34 });
  const names = Object.keys((await JSZip.loadAsync(await bytesAt(zipUrl))).files);
  // One PDF for each student of the class; the names begin with a number of two digits.
  expect(names).toHaveLength(40);
  expect(names[0]).toMatch(/^01号 \S+\.pdf$/);

  // The same request twice makes two packages; the second does not replace the first.
  await extend({ qbId: exam, classId: '999999999', extendCopies: 1 });
  const latest = await extend({ qbId: exam, classId: '999999999', extendCopies: 1 });
  const packages = await owner.get<MaskExtendFile[]>('/qbms/maskExtendRest/queryMaskExtendDetails', { qbId: exam });
  // Three packages are made here, so one more was there before, and no two of the four share a
  // name.
  expect(new Set(packages.map(({ name }) => name)).size).toBe(4);
  // The laid file points to the package made last.
  expect((await laidFiles(exam))[0]?.qbJson?.zipUrl).toBe(latest.zipUrl);

  // Deleting the work also removes the files of its packages, even of one that is no longer the
  // latest.
  await owner.get('/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById', { questionBankId: exam });
  expect((await fetch(zipUrl!)).status).toBe(404);
});

// The reasons are parts of the messages, so the check uses toContain. For the copies, 0 and 100
// lie on either side of the accepted range, each tried on a different path.
test.each<[path: string, body: object, reason: string]>([
  [layPath, { id: workId('圆的切线课后作业') }, '请先上传题目'],
  [layPath, { id: workId('浮力计算专项') }, '没有权限'],
  [layPath, { id: unlaid, wordPageType: 5 }, '版式'],
  [layPath, { id: unlaid, isUseLastFileToMask: 'lecturing' }, '内容模式'],
  [layPath, { id: unlaid, extendCopies: 100 }, '份数'],
  [extendPath, { qbId: exam, classId: '999999999', extendCopies: 0 }, '份数'],
  [extendPath, { qbId: exam, classId: classId(organIds.second, 21) }, '没有权限'],
  [extendPath, { qbId: unlaid, classId: class34 }, '请先铺码'],
  ['/qbms/maskRest/queryMaskDetails', { qbId: workId('浮力计算专项') }, '没有权限'],
  ['/qbms/maskPageRest/bindClassToMaskPage', { classId: class34, qbId: 'unknown' }, '智能本不存在'],
])('refuses %s %j', async (path, body, reason) => {
  expect((await owner.post(path, body)).errMsg).toContain(reason);
});

// The notebook exists, unlike the one in the table above, so the refusal is about the user, and an
// administrator gets no exception.
test("only a work's owner binds its notebook", async () => {
  const binding = { classId: class34, qbId: 'notebook-0001' };
  const administrator = await teacher('陈立新');
  expect(await administrator.post('/qbms/maskPageRest/bindClassToMaskPage', binding)).toMatchObject({
    errCode: forbidden,
  });
});

describe('form documents', () => {
  // The file name always ends in .docx, so the PDF cases show that the content decides the type.
  // The cast is for the type checker alone; Blob takes the bytes as they are.
  function upload(content: string | Uint8Array, fields: object = {}) {
    const form = new FormData();
    for (const [name, value] of Object.entries({ simpleName: '../表', type: '12', ocUseCount: '2', ...fields }))
      form.append(name, value);
    form.append('file', new Blob([content as string]), 'form.docx');
    return owner.post<{ id: string }>('/qbms/handwritingRest/addOwnHandwriting', form);
  }
  const list = () => owner.get<HandwritingDetail[]>('/qbms/handwritingRest/queryHandwritingDetails', { type: 12 });

  // '%PDF' is enough to get past the check of the type, which lets the last two rows reach the
  // checks of the count and of the name.
  test.each<[content: string, fields: object, reason: string]>([
    ['', {}, '文件内容为空'],
    ['plain text', {}, '只支持PDF或DOCX文档'],
    ['%PDF', { ocUseCount: '3' }, '模板张数只能是1、2或4'],
    ['%PDF', { simpleName: '课堂观察表' }, '文件名称已存在'],
  ])('refuses the upload %j %j', async (content, fields, reason) => {
    expect((await upload(content, fields)).errMsg).toBe(reason);
  });

  test('a PDF keeps its pages, and its name makes no path', async () => {
    const pdf = await PDFDocument.create();
    pdf.addPage([300, 400]);
    const { mask } = await lay({ id: (await upload(await pdf.save())).data.id, isQbOrQbr: 3 });
    // The address has a folder of 24 word characters and then a single name without a slash,
    // although the document is called '../表'. The list still shows the name as it was typed.
    expect(mask?.destPdf).toMatch(/\/files\/\w{24}\/[^/]+\.pdf$/);
    // A single page of 300 points, as in the upload: it is neither scaled nor repeated.
    expect(await sizesOf(mask?.destPdf)).toEqual([300]);
    expect((await list())[0]).toMatchObject({ name: '../表', isMask: 0 });
  });

  // Both contents begin like a real PDF or like the ZIP that a DOCX is, so the upload accepts
  // them. The damage comes to light when the document is read during laying, and must end the task
  // and not leave it running.
  test.each(['%PDF broken', 'PK\x03\x04 broken'])('%j ends its task with a reason', async (content) => {
    const { id } = (await upload(content)).data;
    expect(await lay({ id })).toMatchObject({ isFailed: true, message: '文档无法读取' });
  });

  test('only its uploader deletes a document, and only administrators see any', async () => {
    const [own, others] = await list();
    const remove = (id?: string) => owner.post('/qbms/handwritingRest/deleteHandwritings', [{ id }]);
    expect(await remove(others?.id)).toMatchObject({ errCode: forbidden });
    expect(await (await teacher('刘洋')).post(layPath, { id: own?.id })).toMatchObject({ errCode: forbidden });
    await remove(own?.id);
    // What remains is exactly the other document, so the refused removal has taken nothing away.
    expect(await list()).toEqual([others]);
  });
});
