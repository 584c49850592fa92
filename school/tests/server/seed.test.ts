/*
 * Checks the seeded school in its stores and rules, without a server: its dates, pages, pen
 * strokes, printed papers and the answers in them. The date test seeds a school of its own under a
 * set clock, and the others share one that is seeded on loading. Some of them change that shared
 * school, by laying pages, withholding answers or rewriting a topic, and nothing is put back. A
 * test added later sees those changes, so its place among the others matters.
 */
import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { unitsPerMillimetre, unpackPoints } from '@/domain/pens/stroke';
import { glyphOf } from '../../drawings/glyphs';
import { layWork } from '../../rules/pages/layWork';
import { documentAt, documentsOf } from '../../rules/papers/documents';
import { studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { seed } from '../../seed/seed';
import { teacherId } from '../../seed/teachers';
import { plans } from '../../seed/works/plans';
import { workId } from '../../seed/works/workId';
import { StoredFiles } from '../../stores/storedFiles';
import { Strokes } from '../../stores/strokes';

const day = 24 * 3600_000;
const pupil = (number: number) => studentId(organIds.first, 35, number);
const exam = workId('九年级数学阶段检测');
const homework = workId('二次函数的图象与性质');

/**
 * seed writes the strokes into the store it is given, so that store is handed back along with the
 * database.
 */
function seeded() {
  const strokes = new Strokes();
  return { db: seed(strokes, new StoredFiles()), strokes };
}
const { db, strokes } = seeded();

afterEach(() => jest.useRealTimers());

// The two ends of a week, in local time: a Monday one second old and a Sunday with a minute left.
// On the first, nearly any earlier hour of "today" would still lie ahead, which the check against
// now would catch.
test.each(['2027-01-04T00:00:01', '2027-08-01T23:59:00'])('what the journeys share holds on %s', (date) => {
  const now = new Date(date).getTime();
  jest.useFakeTimers({ now });
  // Seeded only after the clock is set, since the times are measured against that clock.
  const { db: then } = seeded();
  const times = [
    ...then.works.all().map(({ createTime }) => createTime),
    ...then.handIns.all().map(({ time }) => time),
    ...then.answers.all().map(({ judgeTime }) => judgeTime!),
  ];
  // An undefined time would turn the maximum into NaN and fail here too.
  expect(Math.max(...times)).toBeLessThanOrEqual(now);
  expect(then.publications.where(({ settings }) => settings.startTime >= settings.finishTime)).toEqual([]);

  const recent = then.works
    .where(({ ownerId }) => ownerId === teacherId('王芳'))
    .sort((a, b) => b.createTime - a.createTime)
    .slice(0, 10);
  // The three works must be among the teacher's ten newest, in whatever order.
  expect(recent.map(({ id }) => id)).toEqual(expect.arrayContaining([exam, homework, workId('一元二次方程巩固练习')]));

  const wrong = then.answers.where(
    (answer) =>
      answer.studentId === pupil(7) && answer.isCorrect === 1 && then.works.get(answer.workId).subjectId === '2',
  );
  const ofThisWeek = wrong.filter(({ judgeTime }) => judgeTime! > now - 7 * day);
  expect(ofThisWeek.map(({ questionId }) => then.questions.get(questionId).questionNumber)).toEqual(['1.', '4.', '8.']);
  // Comparing the day of the month is enough, as no such day comes twice within the seven days
  // already picked.
  expect(ofThisWeek.every(({ judgeTime }) => new Date(judgeTime!).getDate() === new Date(now).getDate())).toBe(true);
  // Three of them are of this week, so at least eight must be older.
  expect(wrong.length).toBeGreaterThan(10);

  const results = (of: typeof db) =>
    of.answers
      .all()
      .map(({ id, userScore }) => `${id} ${userScore}`)
      .join();
  // The other school was seeded under the real clock, so equal texts mean that ids, scores and
  // their order do not depend on the date. Comparing to a boolean keeps a failure from printing
  // both long texts.
  expect(results(then) === results(db)).toBe(true);
});

test('the works that journeys write on have their pages, and room for those who write', () => {
  const pageIds = (id: string) => db.pages.of(id).map(({ pageId }) => pageId);
  expect([homework, exam, workId('24.1 圆的有关性质')].map(pageIds)).toEqual([
    [1201, 1202, 1203],
    [1206, 1207],
    [1214],
  ]);
  // These three must have neither handed in the homework nor left a stroke on its pages 1201 to
  // 1203, so that a journey finds them blank.
  const writers = [7, 12, 13].map(pupil);
  expect(db.handIns.of(homework).filter(({ studentId: id }) => writers.includes(id))).toEqual([]);
  expect(strokes.all().filter(({ ownerId, pi }) => writers.includes(ownerId) && pi >= 1201 && pi <= 1203)).toEqual([]);
  const scores = db.answers.of(exam).filter((answer) => answer.studentId === pupil(7));
  expect(scores.map(({ userScore }) => userScore)).toEqual([0, 3, 3, 0, 14, 14, 15, 8]);
});

test('whoever handed in by pen has written in every box, and nowhere else', () => {
  const toPixels = (units: number) => (units / unitsPerMillimetre) * pagePixelsPerMillimetre;
  for (const page of db.pages.all())
    for (const handIn of db.handIns.of(page.workId).slice(0, 6)) {
      const boxes = db.boxes.of(page.workId).filter(({ printedPageId }) => printedPageId === page.id);
      const hit = strokes.on(handIn.studentId, page.pageId, page.paperTypeInt).map(({ points }) => {
        // The first two numbers are the point where the stroke begins, and that alone decides
        // which box it belongs to. They are turned from pen units to millimetres and then to
        // pixels, the measure of the boxes.
        const [x = 0, y = 0] = [...unpackPoints(points)].map(toPixels);
        return boxes.find(({ left, top, right, bottom }) => x > left && x < right && y > top && y < bottom)?.id;
      });
      // A stroke outside all boxes adds undefined to the set, and an empty box leaves its id out,
      // so one comparison finds both. The page id is there only to name the page in a failure.
      expect([page.pageId, new Set(hit)]).toEqual([page.pageId, new Set(boxes.map(({ id }) => id))]);
    }
});

test('the pupils can write every character of their answers, and every knowledge point is in a textbook', () => {
  const tasks = plans.flatMap(({ sections }) => sections.flatMap(([, , exercises]) => exercises));
  // An exercise with parts counts by its parts, and one without counts itself. Wrong answers are
  // included because pupils write those too.
  const written = tasks.flatMap((each) => each.parts ?? each).map(({ key, wrong = '' }) => key + wrong);
  const characters = [...new Set(written.join('').replace(/\s/g, ''))];
  // A character without strokes would leave a gap in the handwriting.
  expect(characters.filter((character) => glyphOf(character).strokes.length === 0)).toEqual([]);
  expect(db.topics.where(({ knowledgeIds }) => knowledgeIds.some((id) => !db.chapters.find(id)))).toEqual([]);
});

test('laying gives new page ids once, and then leaves pages and boxes as they are', () => {
  const work = db.works.get(workId('一元二次方程巩固练习'));
  // Read before the laying, which adds pages of its own.
  const highest = Math.max(...db.pages.all().map(({ pageId }) => pageId));
  const pages = layWork(db, work);
  const boxes = db.boxes.of(work.id);
  expect(pages[0]!.pageId).toBe(highest + 1);
  expect(boxes).toHaveLength(db.questions.of(work.id).filter(({ isTitle }) => isTitle === 1).length);
  // The second laying runs first in this list, so the boxes are read after it and must equal those
  // of the first.
  expect([layWork(db, work), db.boxes.of(work.id)]).toEqual([pages, boxes]);
});

const nameIn = (url: string) => /papers\/(.+)\.pdf$/.exec(url)![1]!;
/**
 * A name that leads to no document gives an empty list, which the guesses below rely on.
 */
const textAt = (name: string) => documentAt(db, name).flatMap(({ texts }) => texts.map(({ text }) => text));

test("a paper's address leads neither to its keys nor to another student's paper", () => {
  const work = db.works.get(workId('期中错题个性卷'));
  const student = db.students.get(db.questions.of(work.id)[0]!.studentId);
  const { wordUrl, answerUrl } = documentsOf('', work, student.id);
  // The name may be printed more than once; the set folds equal lines, so any other student's name
  // would show.
  expect(new Set(textAt(nameIn(wordUrl)).filter((text) => text.startsWith('姓名')))).toEqual(
    new Set([`姓名：${student.name}`]),
  );
  expect(textAt(nameIn(wordUrl)).join()).not.toContain('解析：');
  expect(textAt(nameIn(answerUrl)).join()).toContain('解析：');
  // Each guess must really differ from the true name: were 'paper' or the student's id missing
  // from it, replace would change nothing and the full paper would come back.
  for (const guess of [work.id, nameIn(wordUrl).replace('paper', 'keys'), nameIn(wordUrl).replace(student.id, '')])
    expect(textAt(guess)).toEqual([]);
});

test("a child's own paper has no keys that the works of its questions still withhold", () => {
  const { answerUrl } = documentsOf('', db.works.get(workId('解方程错题重做')));
  // A function, because the paper has to be printed again after the settings change.
  const keys = () => textAt(nameIn(answerUrl)).filter((text) => /答案(：|暂未公布)/.test(text));
  const open = keys();
  // There must be some answers to begin with, or the last comparison would hold between two empty
  // lists.
  expect([open.length > 0, open.join().includes('暂未公布')]).toEqual([true, false]);
  const [publication] = db.publications.of(workId('21.2 解一元二次方程'));
  // An answer time of Infinity is never reached. Every key line of the paper then changes, though
  // only the publication of the work its questions came from was touched.
  publication!.settings = { ...publication!.settings, isShowAnswer: 2, answerTime: Infinity };
  expect(keys()).toEqual(open.map(() => expect.stringContaining('答案暂未公布')));
});

test('each paragraph of an answer is printed on a line of its own, the first behind its label', () => {
  const work = db.works.get(homework);
  const { topicId } = db.questions.of(work.id).find(({ isTitle }) => isTitle === 1)!;
  // Two paragraphs in the answer and one in the analysis: 答案 stands before the first line only,
  // and 答：乙 follows without a label.
  Object.assign(db.topics.get(topicId), { answer: '<p>解：甲</p><p>答：乙</p>', analysis: '<p>丙</p>' });
  const texts = textAt(nameIn(documentsOf('', work).answerUrl));
  expect(texts).toEqual(expect.arrayContaining(['1. 答案：解：甲', '答：乙', '解析：丙']));
});
