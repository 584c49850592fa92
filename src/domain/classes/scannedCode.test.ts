/*
 * Checks the way from a scanned text to its id, from the code's parameters and the place to a
 * purpose, and from a student's classes to those that a page may count for.
 */
import { noClassId } from './organClass';
import { classesForPage, codeIdOf, purposeOf, type CodePurpose, type ScanPlace } from './scannedCode';

// The first id counts and ends at a second question mark; without any question mark there is no
// id.
test.each([
  ['http://school/qr?smQrId=a1', 'a1'],
  ['http://school/qr?x=2&smQrId=a1?smQrId=b2', 'a1'],
  ['http://school/qr?smQrId=', ''],
  ['smQrId=a1', ''],
  ['13800000001', ''],
])('the text %s carries the id "%s"', (text, id) => expect(codeIdOf(text)).toBe(id));

const parent = { isTeacher: false, isLogin: true };
const teacher = { isTeacher: true, isLogin: true };
const signedOut = { isTeacher: false, isLogin: false };
const classId = 'c1';

// Several rules can fit one code, so the cases pin down their order. With both `organClassId` and
// `hwId` the latter wins, unless a class is given: then the first rule fails and joining comes
// next. `isSave` matters only while signed out.
test.each<[code: string | undefined, place: ScanPlace, purpose: CodePurpose]>([
  ['organClassId=c1', parent, 'joinClass'],
  ['organClassId=c1', signedOut, 'joinClass'],
  ['organClassId=c1', { ...signedOut, isSave: true }, 'joinClassLater'],
  ['organClassId=c1', { ...parent, isSave: true }, 'joinClass'],
  ['organClassId=c1&hwId=h1', parent, 'scanFromClass'],
  ['organClassId=c1&hwId=h1', { ...teacher, classId }, 'joinClass'],
  ['hwId=h1', teacher, 'scanFromClass'],
  ['hwId=h1', { ...teacher, classId }, 'bindNotebook'],
  ['hwId=h1', { ...parent, classId }, 'refuse'],
  ['pageId=12&paperType=Paper_A4P', parent, 'bindPage'],
  ['pageId=12&paperType=Paper_A4P', signedOut, 'bindPageLater'],
  ['pageId=12', parent, 'refuse'],
  ['pageId=12&organId=o1', teacher, 'registerTeacher'],
  ['organId=o1', { ...teacher, isLogin: false }, 'registerTeacher'],
  ['organId=o1', parent, 'refuseParent'],
  ['color=red', teacher, 'refuse'],
  [undefined, parent, 'refuse'],
])('%s at %o: %s', (otherParameters, place, purpose) =>
  expect(purposeOf({ id: 'a1', otherParameters }, place)).toBe(purpose),
);

// The first class of type 1 wins alone, otherwise those of type 0 remain. The ids are places in
// the list, so [0, 1, 1, 0] gives "1".
test.each([
  [[], [noClassId]],
  [[0, 1, 1, 0], ['1']],
  [[0], ['0']],
  [
    [0, 2, 0],
    ['0', '2'],
  ],
  [[2], []],
])('of classes of the types %j a page may count for %j', (types, ids) => {
  const classes = types.map((type, index) => ({ id: String(index), name: '', type }));
  expect(classesForPage(classes).map(({ id }) => id)).toEqual(ids);
});
