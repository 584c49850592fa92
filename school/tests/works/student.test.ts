/** @jest-environment node */
import { isLocked, type AnswerSheet } from '@/domain/student/submission';
import type { WrongQuestion } from '@/domain/student/wrongBook';
import { mondayOf } from '@/domain/time/dayRange';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { png } from '../../drawings/png';
import { weekOfYear } from '../../rules/time/weeks';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { sectionId } from '../../seed/textbooks';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { classSet, day, forbidden, publishPath, seededSchool, worksOf } from '../cycleFixture';

const { family, siblings, teacher } = seededSchool();
/**
 * Handing in takes two requests: this one holds answers under a scope, and the next turns what is
 * held there into a submission or a paper.
 */
const keep = '/qbms/qbRest/addOwnQbtToRedis';
const finish = '/qbms/qbRest/addOwnQbtRedisToDb';
/**
 * Type 2 with a work's id holds the answers to that work. The papers made of wrong questions use
 * type 3 with a subject and a grade instead.
 */
const scopeOf = (name: string) => ({ questionRegroupId: workId(name), qbtRedisKeyType: 2 });
const quiz = scopeOf('《背影》随堂检测');

async function sheetOf(device: TestDevice, scope = quiz) {
  // The questions of all sections are joined in one list, so that a question's place in it is its
  // place on the sheet.
  const sheet = await device.get<AnswerSheet>('/qbms/qbRest/queryQuestionRegroupToJobCheck', scope);
  return { ...sheet, questions: sheet.detailList!.flatMap((section) => section.questionBankTopicDomains!) };
}

/**
 * Answers are matched to questions by place, from the first on: ['B'] answers only question one
 * and sends nothing for the others. More answers than questions would throw.
 */
async function answering(device: TestDevice, answers: string[], scope = quiz) {
  const { questions } = await sheetOf(device, scope);
  const entries = answers.map((selectAnswer, place) => ({ questionBankTopicId: questions[place]!.id, selectAnswer }));
  return { ...scope, qbtRedisDomains: entries };
}

/**
 * One black pixel is the smallest real picture, enough for checks that read the content of a file.
 */
const dot = `data:image/png;base64,${png(1, 1, ['#000000'], () => 0).toString('base64')}`;
/**
 * Each call uploads anew from the given device. Whose device it was matters, since a photo
 * uploaded by one child's family is refused for another child.
 */
const photoOf = async (device: TestDevice) => ({
  photoUrl: await device.get<string>('/osmdb/fileRest/uploadPicBase64', { filePic64: dot }),
});

describe('handing in', () => {
  it('takes only what is a picture', async () => {
    const ming = await siblings(5);
    const form = new FormData();
    // The second file is a PDF under a picture's name and type, so only its content gives it away,
    // and it makes the whole upload fail. The latin1 encoding turns each character back into one
    // byte; UTF-8 would spoil the PNG's bytes above 127.
    for (const text of [atob(dot.split(',')[1]!), '%PDF-1.7'])
      form.append('files', new File([Buffer.from(text, 'latin1')], '答案.png', { type: 'image/png' }));
    expect(await ming.post('/zuul/osmdb/fileRest/uploadPics', form)).toMatchObject({ errMsg: '图片格式错误' });
    // The heading promises a PNG but no bytes follow it, and that is refused with the same words.
    const empty = { filePic64: 'data:image/png;base64,' };
    expect(await ming.post('/osmdb/fileRest/uploadPicBase64', empty)).toMatchObject({ errMsg: '图片格式错误' });
  });

  it('judges the latest answers by the key, and no better ones after that', async () => {
    const ming = await siblings(5);
    // Reads everything anew on each call: the total first, then for each question its answer, its
    // judgement (0 right, 1 wrong) and whether it is locked.
    const hisSheet = async () => {
      const { questions } = await sheetOf(ming);
      const work = (await worksOf(ming)).find(({ id }) => id === quiz.questionRegroupId);
      const rows = questions.map((each) => [each.selectAnswer, each.isCorrect, isLocked(each)]);
      return [work?.userTotalScore, ...rows];
    };
    const open = [undefined, undefined, false];
    await ming.get(keep, await answering(ming, ['A', 'A', '对', 'AB']));
    // Keeping replaces the whole set held before, so the answers to questions three and four are
    // gone and both are still open after handing in.
    await ming.get(keep, await answering(ming, ['B', 'A']));
    await ming.get(finish, { ...quiz, qbrPhotoDomains: [await photoOf(ming)] });
    // B is right and gives 5 points. A alone is wrong for question two and gives none, so the
    // total is 5.
    expect(await hisSheet()).toEqual([5, ['B', 0, true], ['A', 1, true], open, open]);
    // Handing in uses up the answers that were held.
    expect(await ming.get('/qbms/qbRest/queryOwnQbtRedisCounts', quiz)).toBe(0);

    // Question two was judged with A. Sending AC for it has the request refused as a whole, new
    // answers included.
    const better = await ming.post(keep, await answering(ming, ['B', 'AC', '对', 'AC']));
    expect(better.errMsg).toBe('已批改的答案不能修改，请核对后重新提交');
    // Judged answers may be sent again if they are the same, and the two open ones are accepted
    // beside them.
    await ming.get(keep, await answering(ming, ['B', 'A', '对', 'AC']));
    // No photo comes along this time: the one from the first handing in still counts. The total
    // becomes 5 + 0 + 5 + 5 = 15.
    await ming.get(finish, quiz);
    expect(await hisSheet()).toEqual([
      15,
      ...[
        ['B', 0],
        ['A', 1],
        ['对', 0],
        ['AC', 0],
      ].map((row) => [...row, true]),
    ]);
  });

  it('refuses what is no answer of this work and child', async () => {
    const ming = await siblings(5);
    const chen = await family();
    const good = await answering(ming, ['B']);
    // The answers are tried by place: question one takes a single choice up to D, question three a
    // judgement such as 对, and question four accepts AC above but not ABC. The photo rows differ
    // in one thing each: none, one from another address, and one uploaded for another child.
    const cases: [TestDevice, string, object, string][] = [
      [ming, keep, await answering(ming, ['AB']), '答案与题型不符'],
      [ming, keep, await answering(ming, ['E']), '答案与题型不符'],
      [ming, keep, await answering(ming, ['B', 'AC', 'A']), '答案与题型不符'],
      [ming, keep, await answering(ming, ['B', 'AC', '对', 'ABC']), '答案与题型不符'],
      [ming, keep, { ...good, ...scopeOf('《背影》课后练习') }, '您没有权限进行此操作'],
      [ming, keep, { ...good, studentId: studentId(organIds.second, 21, 6) }, '您没有权限进行此操作'],
      [ming, finish, quiz, '按页拍照上传答案后才能提交'],
      [ming, finish, { ...quiz, qbrPhotoDomains: [{ photoUrl: 'http://elsewhere/a.png' }] }, '照片无效，请重新上传'],
      [ming, finish, { ...quiz, qbrPhotoDomains: [await photoOf(chen)] }, '照片无效，请重新上传'],
      [chen, finish, quiz, '老师已收回这份作业'],
      [chen, finish, scopeOf('九年级数学阶段检测'), '已超过截止时间不允许提交'],
    ];
    // Here post is used because it returns the whole reply with its errMsg, while get returns just
    // the data.
    for (const [device, path, body, refusal] of cases) expect((await device.post(path, body)).errMsg).toBe(refusal);
  });

  it("deletes a photo for its child's family only, until it is marked or late, and never the last one that is needed", async () => {
    const path = '/qbms/qbrPhotoRest/deleteQbrPhotos';
    const ming = await siblings(5);
    const chen = await family();
    // Two photos are needed, so that one can be deleted while another remains.
    await ming.get(finish, { ...quiz, qbrPhotoDomains: [await photoOf(ming), await photoOf(ming)] });
    const photos = (await sheetOf(ming)).qbrPhotoDomains!;
    const [first, last] = photos;
    expect((await (await siblings(6)).post(path, [first])).errCode).toBe(forbidden);
    // Deleting both at once would leave none, so neither goes: the first can still be fetched
    // afterwards.
    expect((await ming.post(path, photos)).errMsg).toBe('请先提交新照片再删除');
    expect((await fetch(first!.photoUrl)).status).toBe(200);
    // With another photo left this is allowed, and the file itself disappears along with its entry
    // on the sheet.
    await ming.get(path, [first]);
    expect((await fetch(first!.photoUrl)).status).toBe(404);
    expect((await ming.post(path, [last])).errMsg).toBe('请先提交新照片再删除');
    const test = scopeOf('九年级数学阶段检测');
    // These photos are both marked and past the deadline, and the deadline is what the first
    // refusal names.
    const marked = (await sheetOf(chen, test)).qbrPhotoDomains!;
    expect((await chen.post(path, marked)).errMsg).toBe('已超过截止时间不允许提交');
    // Publishing the work again for the class lifts the deadline, so the same request now meets
    // the second obstacle, the marking.
    const longer = { qbId: test.questionRegroupId, qbrClassSets: [classSet(classId(organIds.first, 35))] };
    await (await teacher()).get(publishPath, longer);
    expect((await chen.post(path, marked)).errMsg).toBe('老师已批改，不能删除照片');
  });
});

const bookOf = async (device: TestDevice, filter: object) =>
  (await device.get<{ detailList: WrongQuestion[] }>('/qbms/qbRest/queryOwnSfsToNeaten', filter)).detailList;
const ofTest = { questionBankIds: [workId('九年级数学阶段检测')] };

it('lists wrong questions once a topic, without keys, by every condition', async () => {
  const chen = await family();
  const all = await bookOf(chen, {});
  // As many different topics as rows means that no topic is listed twice.
  expect(new Set(all.map(({ topicId }) => topicId)).size).toBe(all.length);
  // The field's name is searched in the whole reply as text, so a key nested anywhere would be
  // found.
  expect(JSON.stringify(all)).not.toContain('answerContent');
  // A null or an empty list sets no condition, so all three questions of the test come back. In
  // the last case the chapter fits nothing, yet question one is found: a fitting section is
  // enough.
  const cases: [filter: object, numbers: string[]][] = [
    [{ semester: null, chapterIds: [] }, ['1.', '4.', '8.']],
    [{ semester: 2 }, []],
    [{ endTime: Date.now() - 2 * day }, []],
    [{ beginCorrectRate: 100 }, []],
    [{ sectionIds: [sectionId('21.2 解一元二次方程')], chapterIds: ['other'] }, ['1.']],
  ];
  for (const [filter, numbers] of cases) {
    const rows = await bookOf(chen, { ...ofTest, ...filter });
    // The numbers are sorted because this test is about which questions are found, not about their
    // order.
    expect(rows.map(({ questionNumber }) => questionNumber).sort()).toEqual(numbers);
  }
});

it('keeps the book of a child that has left its class, to make papers of', async () => {
  const chen = await family();
  const wang = await teacher();
  // The book is read before the child leaves, as there is nothing else to compare it with
  // afterwards.
  const before = await bookOf(chen, ofTest);
  const leaving = { classId: classId(organIds.first, 35), studentIds: [studentId(organIds.first, 35, 7)] };
  await wang.get('/xqdb/student/removeStudentFromClass', leaving);
  const book = await bookOf(chen, ofTest);
  expect(book).toEqual(before);
  const scope = { qbtRedisKeyType: 3, subjectId: '2', gradeId: '109' };
  // The questions come from the book read after leaving, which shows that it can still be used and
  // not just looked at.
  await chen.get(keep, { ...scope, qbtRedisDomains: book.map(({ id }) => ({ questionBankTopicId: id })) });
  expect(await chen.get(finish, scope)).toMatchObject({ qbrId: expect.any(String) });
});

it('makes a paper of the basket, a preview that leaves no trace, and one similar paper', async () => {
  const chen = await family();
  const scope = { qbtRedisKeyType: 3, subjectId: '2', gradeId: '109' };
  // The list is fetched anew on each call, so it can be compared before and after a paper is made.
  const ownPapers = async () => (await worksOf(chen, { makeUserType: 4, isCard: 1 })).map(({ name }) => name);
  const qbtRedisDomains = (await bookOf(chen, ofTest)).map(({ id }) => ({ questionBankTopicId: id }));
  await chen.get(keep, { ...scope, qbtRedisDomains });
  // The value 0 means yes here: it asks for a preview. A PDF can be fetched, but the child's
  // papers remain two.
  const preview = await chen.get<PaperDocument>(finish, { ...scope, customName: '错题', isPreview: 0 });
  expect((await fetch(preview.qbrUrl)).headers.get('content-type')).toBe('application/pdf');
  expect(await ownPapers()).toHaveLength(2);

  // Nothing was kept again since the preview, so this works only because a preview leaves the
  // basket full. Making the paper empties it, as the refusal that follows shows.
  const { qbrId: id } = await chen.get<PaperDocument>(finish, { ...scope, customName: '错题' });
  expect((await chen.post(finish, scope)).errMsg).toBe('至少需要选中一道题目');
  const similar = '/qbms/qbRest/outOneQbrMatchReel';
  expect(await chen.get('/qbms/qbRest/queryOneQbrMatchReelCount', { id })).toBe(3);
  // The other family is tried before the similar paper exists, so the refusal can't come from the
  // rule of one for each paper.
  expect((await (await siblings(5)).post(similar, { id })).errCode).toBe(forbidden);
  await chen.get(similar, { id });
  expect((await chen.post(similar, { id })).errMsg).toBe('该试卷不能再生成相似卷');
  expect((await ownPapers()).slice(0, 2)).toEqual(['错题（相似卷）', '错题']);
});

/**
 * Reading the cards also creates those that are due, so when it is called decides which weeks
 * exist.
 */
const weeklyCardsOf = (device: TestDevice) =>
  device.get<{ id: string; subjectId: string; week: number }[]>('/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs');

it('lists the newest week first', async () => {
  const chen = await family();
  // The spy is in place before its argument is worked out but still passes calls through, so
  // Date.now() gives the real time here and the clock then stands a week back.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() - 7 * day);
  // This call creates the cards of the earlier week. Without it there would be nothing older to
  // put in order.
  const [earlier] = await weeklyCardsOf(chen);
  now.mockRestore();
  const weeks = (await weeklyCardsOf(chen)).map(({ week }) => week);
  expect([weeks[0], weeks.at(-1)]).toEqual([weekOfYear(mondayOf(Date.now())), earlier!.week]);
});

it("makes the weekly paper of the week's wrong questions, for a child that has some", async () => {
  const chen = await family();
  const { id } = (await weeklyCardsOf(chen)).find(({ subjectId }) => subjectId === '2')!;
  const { qbrId } = await chen.get<PaperDocument>('/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr', { id });
  const made = await chen.get<{ detailList: WrongQuestion[] }>('/qbms/qbRest/queryQuestionRegroupToCheck', {
    qbId: qbrId,
  });
  const topicsOf = (rows: WrongQuestion[]) => rows.map(({ topicId }) => topicId);
  // The lists are compared without sorting, so the paper has to keep the order of the book as well
  // as its topics.
  expect(topicsOf(made.detailList)).toEqual(topicsOf(await bookOf(chen, ofTest)));
  // The value 0 marks the card as made into a paper. The card stays in the list.
  expect(await weeklyCardsOf(chen)).toContainEqual(expect.objectContaining({ id, isGenerate: 0 }));
  // A child without wrong questions gets no card at all, rather than one for an empty paper.
  expect(await weeklyCardsOf(await siblings(6))).toEqual([]);
});
