/** @jest-environment node */
import { Refusal } from '../../plain/refusal';
import { carersOf } from '../../rules/account/families';
import { bookId } from '../../seed/books';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import { openSchool } from '../../server/openSchool';
import { ask, details, familyOf, herThings, naming, reads, recordsOf, teacher, type Person } from './sweep';

/**
 * One school serves the whole file, and reset undoes the deletions of the previous test. Records
 * must therefore be fetched inside a test, after the reset.
 */
const { school } = openSchool();
beforeEach(() => school.reset());

/**
 * Throws on a refusal, since a deletion that was turned down changes nothing and would pass for
 * one that broke nothing.
 */
async function carryOut(person: Person, path: string, body: unknown) {
  const reply = await ask(school, person, path, body);
  if (reply instanceof Refusal) throw new Error(`${path}: ${reply.message}`);
}

const numberPage = () => school.db.pages.first((page) => page.bookId === bookId('学号本'))!;

/** Teachers and a family of 35班 ask for a work and a student that stay; gives the reads that answer them. */
async function answered(askers: Person[], bodies: object[]) {
  // An entry is the path with the positions of asker and body, such as "path 2 0" for the third
  // asker with the first body. Two results can be compared only if askers and bodies keep their
  // order. A reply that is not a string counts as no answer.
  const paths = new Set<string>();
  for (const [who, person] of askers.entries())
    for (const path of reads)
      for (const [which, body] of bodies.entries())
        if (typeof (await ask(school, person, path, body)) === 'string') paths.add(`${path} ${who} ${which}`);
  return paths;
}

/** Gives the reads that no longer answer after the deletion. */
async function brokenBy(deletion: () => Promise<void>, askers = [teacher('王芳'), teacher('陈立新')]) {
  const { db } = school;
  const family = familyOf(school, '张三');
  // The child is replaced by the student of the family that asks, because the tests below delete
  // the other one or take him out of his class. The requests have to name only what stays.
  const things = { ...herThings(school), child: family.studentId! };
  const { pageId, paperType } = numberPage();
  const whole = { ...naming(things, things.work.id), ...details(things), organId: organIds.first };
  const organ = { organId: organIds.first, sgOrganId: organIds.first, favoriteOrganId: organIds.first, type: 1 };
  const course = { subjectId: things.work.subjectId, gradeId: things.work.gradeId };
  const ofClass = { classId: things.organClass, classIds: [things.organClass], ctchClassIds: [things.organClass] };
  // Five kinds of request: nothing at all, everything about the work and the student, the school
  // alone, the class with its subject and grade, and a page by its number. A read needs to be
  // answered for just one of them to be watched.
  const bodies = [{}, whole, organ, { ...course, ...ofClass, qbtRedisKeyType: 1 }, { pageId, paperType }];
  // Binds the page that the last body names to the child whom some deletions remove, so reading
  // that page leads to his data before the deletion and must still work without it.
  db.boundPages.add({ id: numberPage().id, studentId: familyOf(school, '陈晨').studentId! });

  const before = await answered([...askers, family], bodies);
  // With few or no answers beforehand there would be nothing to lose, and the tests would pass
  // without having checked anything.
  expect(before.size).toBeGreaterThan(500);
  await deletion();
  const after = await answered([...askers, family], bodies);
  // Only lost answers count. A read that starts to answer after the deletion is not reported, and
  // a reply whose content changed is not either.
  return [...before].filter((read) => !after.has(read));
}

const recordsNaming = (id: string) => recordsOf(school).filter((record) => record.includes(id));

it('answers as before when all other works are gone', async () => {
  const { db } = school;
  const kept = herThings(school).work;
  const broken = await brokenBy(async () => {
    // Works without an owner are passed over. The kept work is told apart by identity, so it has
    // to be the very object that the database hands out.
    for (const { id, ownerId, organId } of db.works.where((work) => !!work.ownerId && work !== kept)) {
      // An owner is either a student or a teacher. If the id is found among the students, the
      // family sends the request, otherwise the teacher with that id does.
      const child = db.students.find(ownerId);
      const owner = child ? familyOf(school, child.name) : { realm: 'teacher' as const, userId: ownerId!, organId };
      await carryOut(owner, '/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById', { questionBankId: id });
    }
  });
  expect(broken).toEqual([]);
}, 60_000);

it('keeps nothing of a child that its last carer gives up, and frees its pen', async () => {
  const { child: studentId } = herThings(school);
  // Picks a pen that he holds at this moment, so that the holder found to be undefined at the end
  // is a real change.
  const pen = school.db.pens.first(({ holderId }) => holderId === studentId)!;
  const { questions, publications } = school.db;
  const individual = workId('期中错题个性卷');
  // Puts him into a work made for single students, once as a field of a question and once inside
  // the list of a publication. Both places must be cleared for recordsNaming to find nothing.
  questions.of(individual)[0]!.studentId = studentId;
  publications.of(individual)[0]!.studentIds!.push(studentId);
  const broken = await brokenBy(async () => {
    // The carers give him up one after another, and he must still exist before each call. With
    // three carers he would survive two calls and go with the third.
    for (const { id: userId } of carersOf(school.db, studentId)) {
      expect(school.db.students.find(studentId)).toBeDefined();
      await carryOut({ realm: 'parent', userId }, '/xqdb/xqUserStudent/xqUserDeleteStudent', { studentId });
    }
  });
  expect({ broken, holder: pen.holderId, left: recordsNaming(studentId) }).toEqual({
    broken: [],
    holder: undefined,
    left: [],
  });
}, 60_000);

it('keeps a student and his marks when he gives himself up with the account that the school made for him', async () => {
  const { db } = school;
  const { child: studentId } = herThings(school);
  const own = carersOf(db, studentId).find(({ username }) => username === db.students.get(studentId).username)!;
  // Leaves his own account as the only carer. Giving him up is then the last carer's step, which
  // in the previous test wipes the child, but here he and his answers must remain.
  db.guardians.removeWhere((entry) => entry.studentId === studentId && entry.userId !== own.id);
  await carryOut({ realm: 'parent', userId: own.id }, '/xqdb/xqUserStudent/xqUserDeleteStudent', { studentId });
  expect(db.students.find(studentId)).toBeDefined();
  expect(db.answers.all().some((answer) => answer.studentId === studentId)).toBe(true);
});

it.each(['teacher', 'parent'] as const)('keeps no number of a %s who closes the account', async (realm) => {
  const userId = realm === 'teacher' ? teacher('刘洋').userId : familyOf(school, '陈晨').userId;
  const { mobile } = school.db.accounts.get(userId);
  // A record counts only if it holds both the number and the id of this account, so the same
  // number in a record that does not name the account does not matter.
  const naming = () => recordsNaming(mobile).filter((record) => record.includes(userId));
  // Makes sure that there is something to find before the account is closed, so that the empty
  // list afterwards means something.
  expect(naming()).not.toEqual([]);
  const close = realm === 'teacher' ? '/osmdb/userRest/updateOwnUser' : '/xqdb/xquserRest/updateOwnXquser';
  await carryOut({ realm, userId }, close, { status: 1 });
  expect(naming()).toEqual([]);
});

it('answers as before when a class has lost its other students', async () => {
  const { organClass: classId } = herThings(school);
  const kept = familyOf(school, '张三').studentId;
  // Takes the id of each student in the database except the one who stays, whether or not he sits
  // in this class.
  const studentIds = school.db.students.where(({ id }) => id !== kept).map(({ id }) => id);
  const remove = () => carryOut(teacher('王芳'), '/xqdb/student/removeStudentFromClass', { classId, studentIds });
  expect(await brokenBy(remove)).toEqual([]);
}, 60_000);

// Both ways get the same two ids and use one: a dismissal names the membership and is sent by a
// colleague, while a teacher who goes closes the account himself under his user id.
it.each<[how: string, leave: (userId: string, membershipId: string) => Promise<void>]>([
  ['dismissed', (_, id) => carryOut(teacher('王芳'), '/osmdb/userOrganRest/deleteUserOrgans', [{ id }])],
  ['gone', (userId) => carryOut({ realm: 'teacher', userId }, '/osmdb/userRest/updateOwnUser', { status: 1 })],
])(
  'lists no teacher who is %s, and answers as before',
  async (_, leave) => {
    const { db } = school;
    const her = teacher('王芳');
    const head = teacher('陈立新');
    // The two teachers who do the asking are left out. If they lost their accounts, their own
    // reads would be refused and count as broken.
    const leaving = db.memberships.where(
      ({ organId, userId }) =>
        organId === organIds.first &&
        db.accounts.get(userId).realm === 'teacher' &&
        ![her.userId, head.userId].includes(userId),
    );
    const broken = await brokenBy(async () => {
      for (const { id, userId } of leaving) await leave(userId, id);
    });
    expect(broken).toEqual([]);

    const lists = [
      '/osmdb/userOrganRest/queryOrganOwnUser',
      '/qbms/kbSetRest/queryKbSetDetails',
      '/xqdb/class/queryClassCourseTeacherRelation',
    ];
    const body = { sgOrganId: organIds.first, classId: herThings(school).organClass };
    const replies = await Promise.all(
      [her, head].flatMap((person) => lists.map((path) => ask(school, person, path, body))),
    );
    // Three lists for two askers give six replies, joined into one text. A leaver whose id turns
    // up anywhere in it is reported.
    expect(leaving.filter(({ userId }) => replies.join().includes(userId))).toEqual([]);
  },
  60_000,
);
