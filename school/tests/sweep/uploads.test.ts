/** @jest-environment node */
import { packPoints } from '@/domain/pens/stroke';
import { LinkKind } from '@/domain/research/openCourse';
import { png } from '../../drawings/png';
import { Refusal } from '../../plain/refusal';
import {
  ask,
  familyOf,
  herThings,
  outsiders,
  recordsAbout,
  runOn,
  sweptPaths,
  sweptSchool,
  teacher,
  type Person,
  type Things,
} from './sweep';

// Uploads go straight to the endpoints here, first as forms with a file and then as pen strokes.
// In the first group the records about one teacher's things are read before and after the calls,
// so a change counts even when the reply looks harmless. The long limit is needed because each
// person sends six forms to each path, and the test of broken files repeats that for eight files.
jest.setTimeout(120_000);

/**
 * Must stand above the `beforeEach` that follows. Hooks run in the order they are registered, so
 * the school is reset first and `things` is then read from the fresh records.
 */
const school = sweptSchool();
let things: Things;
beforeEach(() => void (things = herThings(school)));

describe('forms with a file', () => {
  const paths = sweptPaths.filter((path) => /\/(add|upload)\w+$/.test(path));
  const photo = png(4, 4, ['#000000'], () => 0);

  /** Her things one by one, so that no check hides a missing one. */
  function forms() {
    const { child, work, question, record, organClass } = things;
    const named = [
      { openCourseId: record.id, type: LinkKind.photo },
      { openCourseId: record.id, type: LinkKind.attachment },
      { classId: organClass },
      { topicId: '9', isStudent: 0, studentId: child, isPublish: 3 },
      { topicId: question.topicId, qbId: work.id, qbtId: question.id, questionBankId: work.id },
      { simpleName: '听课表', type: 2, ocUseCount: 1 },
    ];
    // Form fields arrive as text, so numbers are turned into it: `isStudent: 0` is sent as '0'.
    return named.map((form) =>
      Object.fromEntries(Object.entries({ name: '附件', ...form }).map(([name, value]) => [name, String(value)])),
    );
  }

  /** Gives the paths that changed something of hers. */
  async function changedBy(person: Person, bytes: Buffer) {
    // The declared type stays image/png whatever the bytes are, so in the last test of this group
    // it contradicts the content.
    const file = { part: 'file', name: '../附件.png', type: 'image/png', bytes };
    const changing = new Set<string>();
    let before = recordsAbout(school, things).join();
    for (const path of paths) {
      let isTaken = false;
      for (const form of forms())
        if (!((await ask(school, person, path, form, file)) instanceof Refusal)) isTaken = true;
      // Records are compared only if at least one form was taken. The result is the baseline for
      // the next path, so a change is put down to the path that made it.
      const after = isTaken ? recordsAbout(school, things).join() : before;
      if (after !== before) changing.add(path.split('/').at(-1)!);
      before = after;
    }
    return [...changing];
  }

  it('are taken from her', async () => {
    // Shows that the forms are good enough to be accepted. Without this, the empty lists expected
    // of the outsiders below would prove little.
    expect(await changedBy(teacher('王芳'), photo)).toEqual(
      expect.arrayContaining(['addOwnClassRecord', 'uploadMicroLesson', 'addOcSf', 'addOcSfs']),
    );
  });

  it.each(outsiders)('of %s add nothing to her things', async (_, person) => {
    expect(await changedBy(person(school), photo)).toEqual([]);
  });

  it('are taken or refused, whatever the file holds', async () => {
    // Read as latin1, each character becomes one byte, so '\xff' stays a single 0xff. The last two
    // files are the valid photo cut short.
    const heads = ['', 'text', '%PDF-1.7', 'PK\x03\x04', '\xff\xd8\xff\xe0', '\xff\xd8\xff\xc0\x00\x11'];
    const broken = [...heads.map((head) => Buffer.from(head, 'latin1')), photo.subarray(0, 12), photo.subarray(0, 30)];
    // The readers of documents work by timers.
    jest.useRealTimers();
    const answering = (async () => {
      for (const bytes of broken) await changedBy(teacher('王芳'), bytes);
    })();
    // A `Refusal` is a fair answer here. Any other failure is thrown by `ask` and rejects the
    // promise.
    await expect(answering).resolves.toBeUndefined();
  });
});

describe.each(['addStudentStrokes', 'addTeacherStrokes'])('%s', (name) => {
  const upload = (person: Person, userOrStudentId: string, studentStrokes: unknown) =>
    ask(school, person, `/qbms/strokeRest/${name}`, { userOrStudentId, studentStrokes });
  const writingOf = (ownerId: string) => school.strokes.on(ownerId, things.page.pageId, things.page.paperTypeInt);

  it.each(outsiders)('of %s writes on no page of his or hers, and uses up no number of his pen', async (_, person) => {
    const { child, her, page } = things;
    const outsider = person(school);
    const before = [writingOf(child), writingOf(her)];
    for (const owner of [child, her]) expect(await upload(outsider, owner, [runOn(page)])).toBeInstanceOf(Refusal);
    expect([writingOf(child), writingOf(her)]).toEqual(before);

    // The pen may have been the outsider's when that was written, so it is taken: once.
    const own = outsider.studentId ?? outsider.userId;
    // The same run is sent twice, and the store must hold it once.
    const long = { ...runOn(page), points: packPoints(Array<number>(200).fill(1000)) };
    for (const run of [long, long]) await upload(outsider, own, [run]);
    expect(writingOf(own)).toEqual([long]);

    // This run has the same pen and number 1 as the outsider's, yet it must be added: a number is
    // used up for each writer, not for each pen. The two `runOn(page)` are equal only because the
    // clock stands still.
    await upload(familyOf(school, '陈晨'), child, [runOn(page)]);
    expect(writingOf(child)).toEqual([...before[0]!, runOn(page)]);
  });

  it('refuses all of a form with one malformed run', async () => {
    const { child, page } = things;
    const run = runOn(page);
    const before = writingOf(child);
    const changes = [{ points: '1_2_3' }, { points: {} }, { num: 'x' }, { mac: '' }, { pi: undefined }];
    // The sound run comes first in each form, so storing run by run would leave it behind and fail
    // the comparison at the end.
    for (const odd of [null, 'text', ...changes.map((change) => ({ ...run, ...change }))])
      expect(await upload(familyOf(school, '陈晨'), child, [run, odd])).toBeInstanceOf(Refusal);
    expect(writingOf(child)).toEqual(before);
  });
});
