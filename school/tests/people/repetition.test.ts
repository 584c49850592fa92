/** @jest-environment node */
import type { TestDevice } from '../../testDevice';
import { seededSchool } from '../cycleFixture';

/**
 * Sends one creating request twice and expects the first reply again, while a request that clashes
 * with it is refused. Each row of the table brings a path and a function that builds the body, so
 * one test serves study groups, teachers, folders and forms. A last test asks for a form's name
 * after its upload.
 */
const { teacher } = seededSchool();

const staff = { sex: 0, status: 0, subjectIds: ['2'], gradeIds: ['107'], editionIds: [], organRoleDomainList: [] };
const formPath = '/qbms/handwritingRest/addOwnHandwriting';

function documentOf(content: string) {
  const form = new FormData();
  for (const [name, value] of Object.entries({ simpleName: '观察表', type: '12', ocUseCount: '2' }))
    form.append(name, value);
  form.append('file', new Blob([content]), 'form.pdf');
  return form;
}

/** What the school has once, by a request and by one that names the same thing, but isn't the same. */
const makings: [what: string, path: string, ask: (device: TestDevice, isOther?: boolean) => Promise<object>][] = [
  [
    'study group',
    '/xqdb/class/teacherCreateClass',
    async (device, isOther) => {
      // The course's id is looked up for each request; only the semester, 1 or 2, differs between
      // the two study groups.
      const [course] = await device.get<{ id: string }[]>('/xqdb/course/queryCourses', { gradeIds: ['108'] });
      const semester = isOther ? 2 : 1;
      return { gradeId: '108', semester, seriesName: '2025', name: '诗社', courseId: course!.id };
    },
  ],
  [
    'teacher',
    '/osmdb/userRest/addUser',
    async (_, isOther) => ({ ...staff, name: isOther ? '钱多' : '钱进', mobile: '13811112222' }),
  ],
  [
    'folder',
    '/qbms/handwritingClassifyRest/addOwnHandwritingClassify',
    async (_, isOther) => ({ name: '几何', isSyncStudent: 1, subjectId: isOther ? '2' : '1' }),
  ],
  ['form', formPath, async (_, isOther) => documentOf(isOther ? '%PDF other' : '%PDF')],
];

it.each(makings)('answers a repetition for a new %s as before, and refuses what was there', async (_, path, ask) => {
  const device = await teacher();
  const send = async (from: TestDevice, isOther?: boolean) => from.post(path, await ask(from, isOther));
  const first = await send(device);
  expect(first).toMatchObject({ status: 0 });
  // The whole reply is compared, so a new id in it would show.
  expect(await send(device)).toEqual(first);
  expect(await send(device, true)).toMatchObject({ status: 1 });
  // The body equals the first one, but another device sends it: a repetition counts for the device
  // that asked before, not for equal contents.
  expect(await send(await teacher())).toMatchObject({ status: 1 });
});

it('lets the name of a form pass that was uploaded without a reply', async () => {
  const device = await teacher();
  const isTaken = (simpleName: string) => device.get('/qbms/handwritingRest/checkOwnHandwritingName', { simpleName });
  await device.get(formPath, documentOf('%PDF'));
  // 0 lets a name pass and 1 doesn't. The name that this device has just uploaded gives 0, so the
  // form can be sent again.
  expect([await isTaken('观察表'), await isTaken('课堂观察表')]).toEqual([0, 1]);
});
