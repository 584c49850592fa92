/** @jest-environment node */
import { entrust } from '../../rules/people';
import { School } from '../../school';
import { studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import {
  ask,
  details,
  familyOf,
  herThings,
  naming,
  recordsOf,
  sweptPaths,
  teacher,
  type Person,
  type Things,
} from './sweep';

const school = new School();
let things: Things;
beforeEach(() => {
  school.reset();
  things = herThings(school);
  things.notebook.name = '王芳的私人笔记';
});
afterAll(() => school.laying.reset());

function idsOf({ work, question, publication, lesson, notebook, folder, record, archive, child }: Things) {
  return [...[work, question, publication, lesson, notebook, folder, record, archive].map(({ id }) => id), child];
}

/** What gives away that something of hers came back. */
const signs = ({ work, question, lesson, notebook, record, box }: Things) => ({
  work: work.name,
  question: question.id,
  marks: box.id,
  report: '陈晨',
  writing: '"points"',
  picture: `${things.page.id}-`,
  lesson: lesson.name!,
  notebook: notebook.name,
  'research record': record.name,
});

/** Asks the paths for each of her things; gives what came back, and by which path. */
async function learnedBy(person: Person, paths: string[]) {
  const bodies = idsOf(things).flatMap((id) => {
    const body = { ...naming(things, id), ...details(things) };
    return [body, [body]];
  });
  const { her, work } = things;
  const bare = [{}, { qbId: work.id }, { ...naming(things, her, her), studentId: undefined }];
  const learned = new Set<string>();
  for (const path of paths)
    for (const body of [...bodies, ...bare]) {
      const reply = await ask(school, person, path, body);
      for (const [what, sign] of Object.entries(signs(things)))
        if (typeof reply === 'string' && reply.includes(sign)) learned.add(`${what}: ${path}`);
    }
  return [...learned];
}

it('gives her all of it, asked for in this way', async () => {
  const learned = await learnedBy(
    teacher('王芳'),
    sweptPaths.filter((path) => path.includes('/query')),
  );
  expect(new Set(learned.map((line) => line.split(':')[0]))).toEqual(new Set(Object.keys(signs(things))));
}, 60_000);

it.each<[who: string, person: () => Person]>([
  ['another family', () => familyOf(school, '小明')],
  ['the head of another school', () => teacher('周敏', organIds.small)],
  ['a colleague without the class', () => teacher('马丽华')],
])(
  'gives %s nothing of it, and lets nothing be changed',
  async (_, person) => {
    const ids = [...idsOf(things), things.her, things.organClass];
    const hers = () => recordsOf(school).filter((record) => ids.some((id) => record.includes(id)));
    const before = hers();
    const outsider = person();
    const learned = await learnedBy(outsider, sweptPaths);
    expect({ learned, records: hers() }).toEqual({ learned: [], records: before });
    // Had one of the calls signed the outsider out, all later ones would have been refused for that.
    expect(await ask(school, outsider, '/osmdb/gradeRest/queryGradeDetails', {})).toEqual(expect.any(String));
  },
  60_000,
);

it('gives a classmate’s family the work, and nothing of 陈晨’s part in it', async () => {
  const classmate = studentId(organIds.first, 35, 12);
  const family = { ...familyOf(school, '小明'), organId: organIds.first, studentId: classmate };
  entrust(school.db, family.userId, classmate);
  const his = () => recordsOf(school).filter((record) => record.includes(things.child));
  const before = his();
  const learned = await learnedBy(family, sweptPaths);
  expect(learned).toContainEqual(expect.stringMatching(/^work:/));
  expect(learned.filter((line) => !/^(work|question|picture):/.test(line))).toEqual([]);
  expect(his()).toEqual(before);
}, 60_000);
