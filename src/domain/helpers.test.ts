/*
 * Pins down the small text, time and link helpers by example, one table row for each case. The
 * first table holds results that are already computed, while the second calls the helper inside
 * the test. The last test covers sheet names, which have their own forbidden characters and
 * length.
 */
import { typedMobile } from './account/mobile';
import { sentencesOnLines } from './shell/upgrade';
import { getQueryVariable, getQueryVariableParams } from './text/queryText';
import {
  fetchFileExtension,
  handlerShowStudentName,
  handlerShowStudentNumb,
  reBytesStr,
  safeFileName,
  safeSheetName,
} from './text/text';
import { formatDate, handlerShowTime } from './time/time';

/**
 * Months count from 0, so 2 is March; the one-digit parts show the padding.
 */
const time = new Date(2023, 2, 5, 9, 4, 7);

// The helpers run while the table is built, so one that throws stops the whole file from loading
// instead of failing its row.
test.each([
  [formatDate(time, 'yyyy-MM-dd HH:mm:ss'), '2023-03-05 09:04:07'],
  [formatDate(time, 'MM月dd日 week'), '03月05日 星期日'],
  [handlerShowTime(3723), "1'2'3''"],
  [handlerShowTime(60), "60''"],
  [handlerShowTime(3600), "60'0''"],
  [handlerShowTime(), "0''"],
  [handlerShowStudentNumb(0), '00'],
  [handlerShowStudentNumb(7), '07'],
  [handlerShowStudentNumb('20231'), '31'],
  [handlerShowStudentNumb(), ''],
  [handlerShowStudentName('张三'), '张\u3000三'],
  [handlerShowStudentName('王𬭎'), '王\u3000𬭎'],
  [reBytesStr('第一中学', 5), '第一'],
  [fetchFileExtension('a/B.PDF'), 'pdf'],
  [fetchFileExtension('https://host/35%E7%8F%AD.pdf?Expires=1.5&Signature=a/b.c'), 'pdf'],
  [fetchFileExtension('1.2 何为函数?.docx'), 'docx'],
  [getQueryVariable('https://host/q?a=1&b=2&a=3', 'a'), '3'],
  [getQueryVariable('https://host/q', 'a'), ''],
  [getQueryVariableParams('id=7&none').none, undefined],
  [sentencesOnLines('今晚升级。请提前保存。'), '今晚升级。\n请提前保存。'],
  [sentencesOnLines(null), ''],
  [typedMobile('+86 139-0000-0001'), '13900000001'],
  [typedMobile('186 0000 00012'), '18600000001'],
  [typedMobile('8612'), '8612'],
])('%s', (made, expected) => {
  expect(made).toBe(expected);
});

// 71 code units are kept before the extension. In the last row the 71st is the first half of an
// emoji, and an underscore stands there instead of a broken character.
test.each([
  ['../../etc/passwd', '.._.._etc_passwd'],
  ['..', '_'],
  ['', '_'],
  [`${'长'.repeat(300)}.pdf`, `${'长'.repeat(71)}.pdf`],
  [`${'长'.repeat(70)}😀😀.pdf`, `${'长'.repeat(70)}_.pdf`],
])('a file named after %p stays in its folder', (text, name) => {
  expect(safeFileName(text)).toBe(name);
});

test('a sheet name has no forbidden characters and at most 31', () => {
  expect(safeSheetName('三年级[2班]: 语文/数学?')).toBe('三年级_2班__ 语文_数学_');
  expect(safeSheetName('班'.repeat(40))).toHaveLength(31);
});
