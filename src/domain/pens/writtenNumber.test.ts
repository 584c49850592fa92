/*
 * Checks both steps from a signature on paper to a student: splitting the recognised digits into
 * class and student, then finding that student among the members.
 */
import { studentWithNumber, writtenNumber } from './writtenNumber';

// The last two digits are the student's, so 10110 splits into 101 and 10 and overrides class 35; 5
// and 12 are too short to name a class.
test.each([
  ['3512', undefined, { classNum: 35, studentNum: 12 }],
  ['35班 12号', undefined, { classNum: 35, studentNum: 12 }],
  ['10110', 35, { classNum: 101, studentNum: 10 }],
  ['5', 35, { classNum: 35, studentNum: 5 }],
  ['12', undefined, { classNum: undefined, studentNum: 12 }],
  ['abc', 35, undefined],
])('%p after class %p is read as %p', (text, lastClass, expected) => {
  expect(writtenNumber(text, lastClass)).toEqual(expected);
});

test('of classes with one number the grade decides, and nobody is marked without a class', () => {
  const classes = ['7', '8', '9'].map((id) => ({ id, name: id, classNum: 35 }));
  const members = classes.map(({ id }) => ({
    id,
    classId: id,
    // The school gives it as a number here, and as a text elsewhere.
    gradeId: Number(id) as unknown as string,
    studentId: id,
    studentName: id,
    studentNum: '05',
  }));
  const find = (classNum: number | undefined, gradeId?: string) =>
    studentWithNumber({ classNum, studentNum: 5 }, members, classes, gradeId)?.studentId;
  // No member has the grade "other", so the first match stands.
  expect([find(35, '8'), find(35, 'other'), find(34), find(undefined)]).toEqual(['8', '7', undefined, undefined]);
});
