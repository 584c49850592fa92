/** @jest-environment node */
import { LinkKind } from '@/domain/research/openCourse';
import { png } from '../../drawings/png';
import { sealed } from '../../plain/seal';
import { fileAt } from '../../server/pictures';
import {
  ask,
  details,
  familyOf,
  herThings,
  idsOf,
  naming,
  origin,
  outsiders,
  recordsOf,
  sweptPaths,
  sweptSchool,
  teacher,
  type Person,
} from './sweep';

/** Files, pictures and documents are fetched without a token: to know the address is to have them. */

const school = sweptSchool();
/**
 * An address with a host is taken as it is, and one that starts with a slash is resolved against
 * origin, so both kinds found in replies can be passed in.
 */
const fetched = (address: string) => fileAt(school, new URL(address, origin));
/**
 * The match starts at the path, which drops any host, and stops at a quote or backslash, where the
 * address ends inside JSON text. A reply without addresses gives an empty list, because match
 * returns null then.
 */
const addressesIn = (reply: unknown) => String(reply).match(/\/(files|papers|pages|games|qr)\/[^"\\]+/g) ?? [];

/** Of his photo, his video, her paper, its keys and its first page: the addresses that these people can learn. */
async function secretsToldTo(...people: Person[]) {
  const things = herThings(school);
  const { work, lesson, child, page } = things;
  // One empty body, then one for each id of her things, so that a path which expects the id of a
  // lesson or a page gets it in at least one request.
  const bodies = [{}, ...idsOf(things).map((id) => ({ ...naming(things, id), ...details(things) }))];
  const told: string[] = [];
  for (const person of people)
    for (const path of sweptPaths.filter((each) => each.includes('/query')))
      for (const body of bodies) told.push(...addressesIn(await ask(school, person, path, body)));
  // These are beginnings of addresses, compared with startsWith: what follows the id of a paper, a
  // key sheet or a page need not be known here. The hyphen after the page's id keeps a longer id
  // with the same beginning from matching.
  const secrets = {
    photo: school.db.handIns.of(work.id).find(({ studentId }) => studentId === child)!.photos[0]!.path,
    video: lesson.path,
    paper: `/papers/paper-${work.id}`,
    keys: `/papers/keys-${work.id}`,
    page: `/pages/${page.id}-`,
  };
  // A string is kept by flatMap as one entry and an empty list vanishes, so the names come out in
  // the order of secrets. The first test compares them in that order.
  return Object.entries(secrets).flatMap(([what, start]) => (told.some((each) => each.startsWith(start)) ? what : []));
}

it('tells her and his family the addresses of their things', async () => {
  // What the two learn is put together, so this does not tell which of them was given which
  // address.
  const told = await secretsToldTo(teacher('王芳'), familyOf(school, '陈晨'));
  expect(told).toEqual(['photo', 'video', 'paper', 'keys', 'page']);
}, 60_000);

it.each(outsiders)(
  'tells %s none of them',
  async (_, person) => expect(await secretsToldTo(person(school))).toEqual([]),
  60_000,
);

it('has nothing at an address that is made of a record’s id, with no seal or with another’s', async () => {
  const { db } = school;
  const { work, lesson, page } = herThings(school);
  // Takes a game run whose first answer holds a question, so that the guesses for a game picture
  // carry the id of a run that has something to show.
  const run = db.gameRuns.first(({ answers }) => !!answers?.[0]?.question)!;
  // The seal follows the name in the sealed text, so cutting the name off the front leaves a
  // genuine seal that belongs to a different name.
  const seal = sealed('another').slice('another'.length);
  const names = [work.id, `keys-${work.id}`, `keys-${work.id}--${work.changeTime}`, lesson.id, run.id];
  // Five bare names and six with the foreign seal make eleven for each of the five patterns, 55
  // guesses in all. The page's id is tried only with the seal.
  const guesses = ['files/*.mp4', 'papers/*.pdf', 'games/*.svg', 'qr/*.png', 'pages/*.svg'].flatMap((pattern) =>
    [...names, ...[...names, page.id].map((name) => name + seal)].map((name) => pattern.replace('*', name)),
  );
  const found: string[] = [];
  // Hits are collected instead of failing at the first one, so a failure lists each guess that was
  // served.
  for (const guess of guesses) if (await fetched(guess)) found.push(guess);
  expect(found).toEqual([]);
});

it('shows a child’s marked game page at the address that the family is told', async () => {
  const family = familyOf(school, '小明');
  const asked = { gameId: '31', useType: 2 };
  const [address] = addressesIn(await ask(school, family, '/xqpy/gameRecordRest/queryMyGameRecordsByGameId', asked));
  expect((await fetched(address!))?.bytes).toContain('数趣坊');
});

it('stores no address under which it was asked, and gives each asker his own', async () => {
  const her = teacher('王芳');
  const student = school.db.students.get(herThings(school).child);
  // The student's own login is the account whose username equals his. Acting through it makes him
  // the asker who changes his own picture.
  const account = school.db.accounts.first(({ username }) => username === student.username)!;
  const himself: Person = { realm: 'parent', userId: account.id, studentId: student.id, organId: student.organId };
  const { record, organClass } = herThings(school);
  const file = { part: 'file', name: 'a.png', type: 'image/png', bytes: png(4, 4, ['#000000'], () => 0) };
  // A refusal does not parse as JSON, so a refused upload or update stops the test here instead of
  // spoiling a later comparison.
  const read = async <T>(...asked: Parameters<typeof ask>) => JSON.parse(String(await ask(...asked))) as T;

  const pictures: string[] = [];
  for (const [person, path] of [
    [her, '/osmdb/userRest/updateOwnUser'],
    [himself, '/xqdb/xquserRest/updateOwnXquser'],
  ] as const) {
    // The upload has to come first: the address in its reply is what the next call hands back as
    // the new portrait. That address contains the origin, which must not end up in the record.
    const [picture] = await read<string[]>(school, person, '/zuul/osmdb/fileRest/uploadPics', {}, file);
    await read(school, person, path, { headPortraitUrl: picture });
    pictures.push(picture!);
  }
  const openCourseId = record.id;
  await read(school, her, '/qbms/ocSfRest/addOcSf', { openCourseId, type: String(LinkKind.photo) }, file);
  // Looks through the text of the school's records after three uploads. One that kept the host
  // would tie the stored address to the name under which this request came in.
  expect(recordsOf(school).filter((each) => each.includes(origin))).toEqual([]);

  // From each reply the first full address of a file is taken, or undefined if there is none. The
  // child's portrait is looked up twice, through her list of the class and through his own login,
  // and both must show the same address.
  const shown = [
    await ask(school, her, '/osmdb/userRest/queryLoginUserByUserId', {}),
    await ask(school, her, '/xqdb/student/queryClassStudents', { classId: organClass }),
    await ask(school, himself, '/xqdb/student/currentXqUserStudents', {}),
    await ask(school, her, '/qbms/ocSfRest/queryOcSfDetails', { openCourseId, type: LinkKind.photo }),
  ].map((reply) => /http[^"]+files[^"]+/.exec(String(reply))?.[0]);
  expect(shown).toEqual([pictures[0], pictures[1], pictures[1], expect.stringContaining(`${origin}/files/`)]);
});

it('has no file of a record that was deleted', async () => {
  const her = teacher('王芳');
  const { lesson } = herThings(school);
  const file = { part: 'file', name: '板书.pdf', type: 'application/pdf', bytes: Buffer.from('%PDF') };
  const kept = await ask(school, her, '/qbms/classRecordRest/addOwnClassRecord', { name: '板书' }, file);
  const { id, pdfUrl } = JSON.parse(String(kept)) as Record<'id' | 'pdfUrl', string>;
  // A function, because the same two addresses are fetched before and after the deletions. The
  // first round has to give true twice, or the false ones at the end would prove nothing.
  const areThere = () => Promise.all([pdfUrl, lesson.path].map(async (address) => !!(await fetched(address))));
  expect(await areThere()).toEqual([true, true]);
  await ask(school, her, '/qbms/classRecordRest/deleteClassRecords', [{ id }]);
  await ask(school, her, '/qbms/microLesson/deleteMicroLessons', { ids: [lesson.id] });
  expect(await areThere()).toEqual([false, false]);
});

// The first two names are ones that plain objects inherit, so a bare lookup by key would find
// something. A lone percent sign makes decodeURIComponent throw, and %2F survives the URL parser
// and turns into a slash only when decoded, which would lead out of the folder.
it.each(['/marks/constructor.svg', '/pages/__proto__.svg', '/files/%', '/files/..%2Fpackage.json'])(
  'has nothing at %s',
  async (address) => expect(await fetched(address)).toBeUndefined(),
);
