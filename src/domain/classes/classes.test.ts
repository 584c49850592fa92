/*
 * Covers the typed student number, the table of students with and without pens, and the reordering
 * of classes.
 */
import { studentTable, typedStudentNumber } from './classStudent';
import { classFirst } from './organClass';

// Digits are read from the front and held between 1 and 99; without any the field is emptied.
test.each([
  ['', ''],
  ['0', '1'],
  ['-3', '1'],
  ['150', '99'],
  ['12a', '12'],
  ['a', ''],
])('a number typed as "%s" is "%s"', (typed, number) => expect(typedStudentNumber(typed)).toBe(number));

const students = [
  {
    id: '1',
    classId: '1',
    name: '王芳',
    studentNum: 7,
    username: 'yz00007',
    bind: true,
    smartPen: { mac: 'AA:BB:CC:00:12:07' },
  },
  { id: '2', classId: '1', name: '李四', studentNum: '123', smartPen: { mac: '12' } },
  { id: '3', classId: '1', name: '赵六' },
];

test('a table tells of pens only whom it is for', () => {
  // 7 is padded to "07" and "123" keeps its last two digits. A pen address shorter than five
  // characters is shown whole.
  expect(studentTable(students, true)).toEqual({
    header: ['姓名', '账号', '智能笔', 'mac地址'],
    rows: [
      ['07王芳', 'yz00007', '已绑定', '12:07'],
      ['23李四', '', '未绑定', '12'],
      ['赵六', '', '未绑定', ''],
    ],
  });
  expect(studentTable(students.slice(0, 1), false)).toEqual({
    header: ['姓名', '账号'],
    rows: [['07王芳', 'yz00007']],
  });
});

test('a class changes places with the first one', () => {
  const classes = ['a', 'b', 'c'].map((classId) => ({ classId, className: classId }));
  const order = (id?: string) =>
    classFirst(classes, id)
      .map(({ classId }) => classId)
      .join('');
  // "c" and "a" swap, so the result isn't "cab"; an unknown id or none changes nothing.
  expect([order('c'), order('a'), order('d'), order()]).toEqual(['cba', 'abc', 'abc', 'abc']);
});
