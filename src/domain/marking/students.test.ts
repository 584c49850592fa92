/*
 * Checks the order of a class list and who in it still waits for marks.
 */
import { Check, Commit, sortList, waitsForMarks } from './students';

test('hand-ins come first, by number, and wait until they are wholly marked', () => {
  const student = (studentNum: string, commitStatus: number, checkStatus: number) => ({
    studentId: studentNum,
    classId: '35',
    studentNum,
    commitStatus,
    checkStatus,
  });
  const students = sortList([
    student('1', Commit.missing, Check.unmarked),
    student('10', Commit.handedIn, Check.unmarked),
    student('9', Commit.handedIn, Check.partly),
    student('2', Commit.handedIn, Check.marked),
  ]);
  // Numbers compare as numbers, so 9 precedes 10 though both are strings; student 1 is last
  // because nothing was handed in.
  expect(students.map((each) => [each.studentNum, waitsForMarks(each)])).toEqual([
    ['2', false],
    ['9', true],
    ['10', true],
    ['1', false],
  ]);
});
