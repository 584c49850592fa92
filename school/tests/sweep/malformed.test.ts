/** @jest-environment node */
import { checkedBody } from '../../calls/fields';
import { Refusal } from '../../plain/refusal';
import { idOf } from '../../records/database';
import { openSchool } from '../../server/openSchool';
import {
  ask,
  details,
  familyOf,
  filledWith,
  herThings,
  idsOf,
  naming,
  recordsOf,
  sweptPaths,
  sweptSchool,
  teacher,
  type Person,
} from './sweep';

const school = sweptSchool();

function malformedBodies() {
  const things = herThings(school);
  const ids = naming(things, things.work.id);
  const whole = { ...ids, ...details(things) };
  // Seven records: an empty one, ids without details, ids that lead nowhere, and four in which
  // filledWith puts in one unfitting value.
  const records = [
    {},
    ids,
    { ...whole, ...(filledWith('404', ids) as object) },
    ...[7, true, null, {}].map((plain) => filledWith(plain, whole)),
  ];
  // Lists whose first entry is in order.
  const halves = idsOf(things).flatMap((id) => [[{ id }, { id: '404' }], { ids: [id, '404'] }]);
  // The seven records go out alone and inside a list, which makes 14. Four more bodies and two
  // halves for each id are added, so ten ids would give 38 bodies.
  return [...halves, ...records, ...records.map((record) => [record]), [whole, {}], [], [null], 'text'];
}

/**
 * The ids depend only on the name and a running count: the first new id of a call comes from "name
 * 1", the next from "name 2". Two schools that carry out the same call thus create records with
 * equal ids.
 */
function idsAfter(name: string) {
  let count = 0;
  return () => idOf(`${name} ${++count}`);
}

/** Files get random names. */
const withoutChance = (record: string) => record.replace(/\/files\/\w+/g, '');

it.each<[who: string, person: () => Person]>([
  ['a teacher', () => teacher('王芳')],
  ['a family', () => familyOf(school, '陈晨')],
])(
  'answers or refuses whatever %s sends, and a refusal has written nothing',
  async (_, person) => {
    const caller = person();
    const bodies = malformedBodies();
    // A second school gets only the calls that the first has carried out: both must end up the same.
    const { school: twin } = openSchool();
    for (const path of sweptPaths)
      for (const [place, body] of bodies.entries()) {
        // An id that a refused call has used up is no harm.
        for (const { db } of [school, twin]) db.newId = idsAfter(`${path} ${place}`);
        if (!((await ask(school, caller, path, body)) instanceof Refusal)) await ask(twin, caller, path, body);
      }
    expect(await ask(school, caller, '/osmdb/gradeRest/queryGradeDetails', {})).toEqual(expect.any(String));
    const [records, expected] = [school, twin].map((each) => new Set(recordsOf(each).map(withoutChance))) as [
      Set<string>,
      Set<string>,
    ];
    // The first check finds what a refused call left behind, the second what it took away. As sets
    // are compared, the number of equal records does not matter.
    expect([...records].filter((record) => !expected.has(record))).toEqual([]);
    expect([...expected].filter((record) => !records.has(record))).toEqual([]);
  },
  120_000,
);

// For nested values the innermost field is named: a bad qbtId inside canvasDatas is reported as
// qbtId, not as the list around it.
it.each<[body: object, field: string]>([
  [{ classIds: '35' }, 'classIds'],
  [{ ids: [{}] }, 'ids'],
  [{ name: ['甲'] }, 'name'],
  [{ startTime: '明天' }, 'startTime'],
  [{ qbtRedisDomains: [null] }, 'qbtRedisDomains'],
  [[{ canvasDatas: [{ qbtId: {} }] }], 'qbtId'],
  [{ questionRegroupDomain: { name: {} } }, 'name'],
])('names the field at fault in %j', (body, field) => {
  expect(() => checkedBody(body)).toThrow(`请求参数有误：${field}`);
});

it('takes an empty list field for none, and a number for its text', () => {
  // Known fields are put in order: the empty text and the null for lists drop out, and 35 becomes
  // '35'. The unknown field keeps its number.
  expect(checkedBody({ gradeIds: '', classIds: null, name: 35, other: [1] })).toEqual({ name: '35', other: [1] });
});
