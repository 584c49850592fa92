/** @jest-environment node */
import { noClassId } from '@/domain/classes/organClass';
import { Classify } from '@/domain/research/appraisal';
import { RecordKind } from '@/domain/research/openCourse';
import type { Caller } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import { entrust } from '../../rules/account/families';
import { pagesOfBook } from '../../rules/notebooks/books';
import { addFolder } from '../../rules/notebooks/folders';
import { caresFor, isClassOpenTo } from '../../rules/rights';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import {
  ask,
  details,
  familyOf,
  herThings,
  idsOf,
  naming,
  outsiders,
  reads,
  recordsAbout,
  recordsOf,
  sweptPaths,
  sweptSchool,
  teacher,
  type Person,
  type Things,
} from './sweep';

/**
 * Calls change this school as they run, so the order of steps within a test matters, above all
 * where records are compared before and after.
 */
const school = sweptSchool();
let things: Things;
beforeEach(() => {
  things = herThings(school);
  // Gives the notebook a name that signs can search for as plain text. It has to be set before
  // signs is called.
  things.notebook.name = '王芳的私人笔记';
});

/** What gives away that something of hers came back. */
function signs(): Record<string, string[]> {
  const { db } = school;
  const { her, child, work, question, page, lesson, notebook, archive, record, evalForm } = things;
  const his = ({ studentId }: { studentId: string }) => studentId === child;
  const ids = (records: { id: string }[]) => records.map(({ id }) => id);
  // Each entry lists texts of which one is enough. For writing, the id must be followed by a list
  // with at least one stroke, so a reply that names the person with an empty list gives nothing
  // away.
  return {
    work: [work.name],
    question: [question.id],
    boxes: ids(db.boxes.of(work.id)),
    marks: [...ids(db.answers.of(work.id).filter(his)), '还有两个都是白球的情况'],
    report: ['陈晨'],
    writing: [`"${child}","studentStrokes":[{`],
    'her writing': [`"${her}","studentStrokes":[{`],
    picture: [`${page.id}-`],
    lesson: [lesson.name!, lesson.id],
    notebook: [notebook.name, notebook.id, archive.id],
    'research record': [record.name, record.id],
    'evaluation form': [evalForm.id, evalForm.path],
  };
}

/** Whom a request names beside the thing asked for. */
const people = (teacherId?: string, studentId?: string, classId?: string) => ({
  teacherId,
  studentId,
  userId: studentId,
  userOrStudentId: studentId,
  classId,
  ctchClassId: classId,
  classIds: classId && [classId],
  ctchClassIds: classId && [classId],
  studentIds: studentId && [studentId],
});

/** The asker's own class, and a student of it. */
function peopleOf({ userId, studentId, organId }: Person) {
  const { db } = school;
  // For a family this is the seat of its own student, as long as the account still cares for him.
  // For a teacher it is the first seat in a class of the same school that is open to him. Without
  // such a seat the class stays undefined.
  const seat = db.classStudents.first((seat) => {
    const organClass = db.classes.get(seat.classId);
    if (studentId) return seat.studentId === studentId && caresFor(callerOf(userId), studentId);
    return organClass.organId === organId && isClassOpenTo(callerOf(userId), organClass);
  });
  return people(userId, studentId ?? seat?.studentId, seat?.classId);
}
/**
 * Holds just what the two rights checks above are given here, and the cast hides that the rest is
 * absent. A check that starts to read more of the caller needs it added.
 */
const callerOf = (userId: string) =>
  ({ db: school.db, account: { id: userId }, session: { realm: 'teacher' } }) as Caller;

/** A 作业夹 of the asker, which gathers the notebooks of a class. */
function ownFolder({ userId, studentId }: Person) {
  const { db } = school;
  // The id is fixed for each user, so the folder is added on the first call and found again on
  // later ones.
  const id = `folder of ${userId}`;
  const ownerId = studentId ?? userId;
  return db.folders.find(id) ?? addFolder(db, { id, ownerId, name: '作业夹', kind: 'gathering' });
}

/** What a few reads mean by the names that stand for her things in all others. */
function otherSenses(): object[] {
  const { db } = school;
  const { her, child, work, record, organClass } = things;
  const { pageId, paperType } = db.pages.first(({ bookId }) => !!db.books.find(bookId)?.isNumberBook)!;
  // Here the plain names carry other ids: id stands for a school or for a work that the child
  // owns, ids for classes, and questionBankId for the bank of a work. A read that takes them this
  // way would refuse the usual bodies and look closed when it is not.
  return [
    { id: work.organId },
    { id: db.works.first(({ ownerId }) => ownerId === child)!.id },
    { ids: [organClass] },
    { questionBankId: db.works.first(({ bankId }) => !!bankId)!.bankId },
    { pageId, paperType },
    { classId: organClass, qbId: db.copyPackages.first(({ hwId }) => !!hwId)!.hwId },
    { userId: her, startTime: Date.now(), dateNum: 1 },
    { openCourseId: record.id, classify: Classify.school },
  ];
}

/**
 * A request that names only things of hers is refused at its first check, which hides a missing second one. So her
 * things are also asked for beside the asker's own people and beside none, and each by itself.
 */
function bodiesOf(person: Person): object[] {
  const { her, work, notebook } = things;
  const folder = ownFolder(person);
  const [page] = pagesOfBook(school.db, notebook.bookId);
  const whole = (id: string) => ({ ...naming(things, id), ...details(things) });
  // Four bodies for each id: the full request and the bare id, both alone and in a list, since
  // some calls take one record and others several.
  const withIds = idsOf(things).flatMap((id) => [whole(id), [whole(id)], { id }, [{ id }]]);
  // Two sets of people and three things make six bodies, and twelve with their lists. The people
  // are spread last and so replace hers. The empty set does so too, because its undefined values
  // overwrite the names from whole.
  const mixed = [peopleOf(person), people()].flatMap((named) =>
    [work.id, things.lesson.id, things.record.id].map((id) => ({ ...whole(id), ...named })),
  );
  // Each field alone, so a check on one field cannot hide that another is let through unchecked.
  const single = Object.entries(naming(things, work.id)).map(([name, value]) => ({ [name]: value }));
  return [
    ...withIds,
    ...mixed.flatMap((body) => [body, [body]]),
    ...single,
    {},
    { ...naming({ ...things, page: page! }, her, her), studentId: undefined },
    naming({ ...things, folder }, folder.id),
    ...otherSenses(),
  ];
}

/** Asks the paths for each of her things; gives what came back, and by which path. */
async function learnedBy(person: Person, paths: string[]) {
  const bodies = bodiesOf(person);
  // Collected before the first call, so that the texts to look for stay the same even if a call
  // changes or removes one of her things.
  const allSigns = Object.entries(signs());
  const learned = new Set<string>();
  for (const path of paths)
    for (const body of bodies) {
      const reply = await ask(school, person, path, body);
      if (typeof reply !== 'string') continue;
      const asked = JSON.stringify(body);
      // A text that the request itself contained does not count, because the reply may only echo
      // it. If a question's id is sent and comes back, nothing was learned, but if it comes back
      // for the work's id, it was.
      for (const [what, texts] of allSigns)
        if (texts.some((text) => reply.includes(text) && !asked.includes(text))) learned.add(`${what}: ${path}`);
    }
  return [...learned];
}

/**
 * Goes by the words in the path alone. A call that takes something away under another name is
 * treated like the ordinary ones.
 */
const isRemoval = (path: string) => /delete|remove|unbind/i.test(path);

/** Figures carry no name: gives the reads whose replies tell how 35班 did in her work. */
async function tellingResults(person: Person, paths = reads) {
  const bodies = bodiesOf(person);
  async function replies() {
    const all: string[] = [];
    for (const path of paths) {
      // The replies of a path to all bodies are joined into one text, refusals included, so a
      // difference in any of them marks the path.
      let text = '';
      for (const body of bodies) text += String(await ask(school, person, path, body));
      all.push(text);
    }
    return all;
  }
  const before = await replies();
  // Overwrites score and time in the stored answers and does not restore them. The comparison
  // works only while the answers hold other values, so a second run on the same records would find
  // no difference.
  for (const answer of school.db.answers.of(things.work.id)) Object.assign(answer, { userScore: 0.5, seconds: 7 });
  const after = await replies();
  return paths.filter((_, place) => before[place] !== after[place]);
}

/** That a read refuses outsiders says nothing while it refuses everybody. These do, with what else they take. */
const needingMore = { '/xqdb/student/queryStudentsByMobile': 'the code that was sent to that number' };

it('asks each read so that somebody inside is answered', async () => {
  const insiders = [teacher('王芳'), teacher('陈立新'), familyOf(school, '陈晨')];
  const asked = insiders.flatMap((person) => bodiesOf(person).map((body) => ({ person, body })));
  const refusing: string[] = [];
  for (const path of reads) {
    let isAnswered = false;
    // Once a read has answered somebody, the rest of the requests are skipped for it, which keeps
    // this sweep short.
    for (const { person, body } of asked) isAnswered ||= typeof (await ask(school, person, path, body)) === 'string';
    if (!isAnswered) refusing.push(path);
  }
  // Compares in both directions: a read that refuses everybody must be listed as an exception, and
  // an exception that starts to answer must be taken off the list.
  expect(refusing).toEqual(Object.keys(needingMore));
});

it('gives her all of it, asked for in this way', async () => {
  const learned = await learnedBy(teacher('王芳'), reads);
  // She has to find every kind of sign. A kind that even she cannot find would make the empty
  // results of the outsiders worthless, so a new sign needs a read that shows it.
  expect(new Set(learned.map((line) => line.split(':')[0]))).toEqual(new Set(Object.keys(signs())));
  const report = ['/qbms/qbRest/queryOneQbStudentsReport'];
  expect(await tellingResults(teacher('王芳'), report)).toEqual(report);
}, 120_000);

it.each(outsiders)(
  'gives %s nothing of it, and lets nothing be changed',
  async (_, person) => {
    const outsider = person(school);
    // Comes first because it rewrites the answers to her work. Had the records been copied before
    // it, that change would look like the outsider's doing.
    expect(await tellingResults(outsider)).toEqual([]);

    const hers = () => recordsAbout(school, things);
    const before = hers();
    // Whom the outsider has to do with before the sweep. Removals are held back until this has
    // been compared, as they may take away the asker's own student or class.
    const own = peopleOf(outsider);
    const learned = await learnedBy(
      outsider,
      sweptPaths.filter((path) => !isRemoval(path)),
    );
    // Had one of the calls taken the outsider's own student or login, all later ones would have been refused for that.
    expect(peopleOf(outsider)).toEqual({ ...own, studentId: expect.any(String) });
    learned.push(...(await learnedBy(outsider, sweptPaths.filter(isRemoval))));
    // A harmless read must still be answered at the end. If the login had been lost on the way,
    // the later calls would have been refused for that reason and not for hers.
    expect(await ask(school, outsider, '/osmdb/gradeRest/queryGradeDetails', {})).toEqual(expect.any(String));
    expect({ learned, records: hers() }).toEqual({ learned: [], records: before });
  },
  120_000,
);

type Request = [path: string, body: object];
const addHer: Request = ['/osmdb/userRest/addUser', { name: '王芳', mobile: '13800000001', sex: 0, status: 0 }];
const lesson = { type: RecordKind.course, name: '公开课', place: '礼堂', startTime: Date.now(), dateNum: 9 };

/** What the school lets outsiders do, and by which they have more to do with her, him or their school than before. */
const approaches: [what: string, person: (typeof outsiders)[number][1], requests: () => Request[]][] = [
  [
    'the head of another school who has added her to the staff there and named her as a lecturer',
    () => teacher('周敏', organIds.small),
    () => [addHer, ['/qbms/openCourseRest/addOpenCourseV3', { ...lesson, userId: things.her }]],
  ],
  [
    'a colleague who has named her as a lecturer and given out his pen',
    () => teacher('马丽华'),
    () => [
      ['/qbms/openCourseRest/addOpenCourseV3', { ...lesson, userId: things.her }],
      ['/qbms/smartPenRest/bindSmartPenToClass', { groupNum: '12345', classId: peopleOf(teacher('马丽华')).classId }],
    ],
  ],
  [
    'a family that has joined another class of their school and bound a page',
    () => familyOf(school, '小明'),
    () => {
      // The class to join is the same one that the code is made for. The code does not expire, so
      // the time that the sweep takes cannot spoil it.
      const joined = { classId: classId(organIds.first, 12), studentName: '小亮', studentNum: '77' };
      const otherParameters = `organClassId=${joined.classId}`;
      const { id } = school.qrRecords.make({ type: '38', otherParameters, expirationTime: Infinity });
      const { pageId, paperType } = school.db.pages.first(
        ({ bookId }) => !!school.db.books.find(bookId)?.isNumberBook,
      )!;
      // The order counts: the code is looked up first, then the class it names is joined, and the
      // page is bound last, by a family that by then belongs to the school.
      return [
        ['/osmdb/qrcodeRest/queryOneQrcodeFromRedis', { id }],
        ['/xqdb/classStudent/xqUserAddStudentToClass', joined],
        ['/qbms/maskPageRest/bindStudentToMaskPage', { classId: noClassId, pageId, paperType }],
      ];
    },
  ],
];

it.each(approaches)(
  'gives nothing of it to %s',
  async (_, person, requests) => {
    // The requests are built by a function only now, because some of them need records, such as a
    // class or a code, from the school as it stands in this test.
    const outsider = person(school);
    const learned: string[] = [];
    for (const [path, body] of requests()) {
      // The step must really be carried out. A refused approach would leave the outsider as far
      // away as before, and learning nothing would be no news.
      expect(await ask(school, outsider, path, body)).not.toBeInstanceOf(Refusal);
      // The reads are tried after each step and not only at the end, so a step that opens
      // something is caught even if the next one closes it again.
      learned.push(...(await learnedBy(outsider, reads)));
    }
    expect(learned).toEqual([]);
  },
  120_000,
);

it('gives her writing to the head of a school that has added her once she goes there', async () => {
  const head = teacher('周敏', organIds.small);
  const path = '/qbms/strokeRest/queryComplexStrokeV3s';
  await ask(school, head, ...addHer);
  // Being added to the staff is not enough: the same read gives nothing at this point.
  expect(await learnedBy(head, [path])).toEqual([]);
  // She herself switches to the other school. Only this step, which the head cannot take for her,
  // makes the read give her writing.
  await ask(school, teacher('王芳'), '/osmdb/userRest/addUserUseOrgan', { userOrganId: organIds.small });
  expect(await learnedBy(head, [path])).toEqual([`her writing: ${path}`]);
});

it('gives a classmate’s family the work, and nothing of 陈晨’s part in it', async () => {
  const classmate = studentId(organIds.first, 35, 12);
  // The session names the classmate as its student and his school as its own. The account must
  // also be entrusted with him before the first call, as the next line does, since naming a
  // student does not make anyone his carer.
  const family = { ...familyOf(school, '小明'), organId: organIds.first, studentId: classmate };
  entrust(school.db, family.userId, classmate);
  const his = () => recordsOf(school).filter((record) => record.includes(things.child));
  const before = his();
  // False counts as 0 and true as 1, so removals move to the end, and the stable sort keeps the
  // order otherwise. The family thus still has its student while the other paths are tried.
  const learned = await learnedBy(
    family,
    sweptPaths.toSorted((a, b) => +isRemoval(a) - +isRemoval(b)),
  );
  // Shows that the family is let in at all, without which the next check would hold for anyone who
  // is refused everywhere.
  expect(learned).toContainEqual(expect.stringMatching(/^work:/));
  // The work, its questions, its boxes and the page picture are common to the class. Any other
  // kind of sign, such as marks, report or writing, fails the test with its path.
  expect(learned.filter((line) => !/^(work|question|boxes|picture):/.test(line))).toEqual([]);
  // Compares each record that contains his id, so a call that writes into his part is noticed even
  // if its reply showed nothing.
  expect(his()).toEqual(before);
}, 120_000);
