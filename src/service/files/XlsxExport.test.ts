/*
 * Exports tables, reads the written spreadsheets back with exceljs and compares contents, fonts
 * and widths. It also checks when sharing is offered, by looking for its popup among the open
 * ones.
 */
import { Blob } from 'node:buffer';
import { Workbook } from 'exceljs';
import { files } from '@/platform/files/files';
import { openPopups } from '@/popup/host/openPopups';
import { raiseSession } from '@/store/session';
import { exportFile } from './XlsxExport';

/**
 * Whether the user is still on the screen that began the export. Jest moves `jest.mock` to the top
 * and lets its factory use outer variables only if their names begin with `mock`; this one is read
 * at the call, so a test can switch it.
 */
let mockIsHere = true;
jest.mock('@/nav/origin', () => ({ currentOrigin: () => ({ claim: () => ({ isAwaited: () => mockIsHere }) }) }));

// The simulated document's own can't be read.
Object.assign(globalThis, { Blob });

const folder = `${files.folders.external}/_download/xls`;

async function exported(name: string) {
  const workbook = new Workbook();
  await workbook.xlsx.load((await files.readBytes(`${folder}/${name}.xlsx`)).buffer as ArrayBuffer);
  return workbook.worksheets[0]!;
}

test('a table comes out of its spreadsheet as it went in, and is offered to share', async () => {
  const wrong = { text: '错', font: { bold: true, color: { argb: 'FFFF0000' } } };
  await exportFile(
    '三(1)班',
    ['姓名', '得分', '备注'],
    [
      ['王芳', 99.5, '=1+1'],
      ['欧阳小红', 0, wrong],
    ],
  );
  // exceljs counts rows and columns from 1, hence the `slice` and the hole that opens each row.
  // The text =1+1 must come back as text, not as a formula.
  const sheet = await exported('三(1)班');
  expect(sheet.name).toBe('三(1)班');
  expect(sheet.getSheetValues().slice(1)).toEqual([
    [, '姓名', '得分', '备注'],
    [, '王芳', 99.5, '=1+1'],
    [, '欧阳小红', 0, '错'],
  ]);
  // A cell's own font is laid over the plain one, so name and size stay.
  expect(sheet.getCell('C3').font).toMatchObject({ ...wrong.font, name: 'Calibri', size: 11, scheme: 'minor' });
  expect(openPopups.all().at(-1)!.name).toBe('ChooseShare');
});

test('columns are as wide as their data needs', async () => {
  await exportFile(
    '宽度',
    ['一个很长很长的标题', '', ''],
    [
      ['二字', 1, '一二三四五六七八九十一二'],
      ['35班的', 2, 3],
    ],
  );
  const sheet = await exported('宽度');
  // First column: 35班的 needs 2 + 2 × 2 = 6, plus 5 spare is 11. Numbers take 10 + 5 = 15. In the
  // third, twelve characters need 24, but the number below resets that to 10. The long title isn't
  // counted.
  expect([1, 2, 3].map((column) => sheet.getColumn(column).width)).toEqual([11, 15, 15]);
});

test('a name from outside stays one file and one sheet', async () => {
  await exportFile('../七年级/数学[期中]'.padEnd(60, '长'), ['姓名'], []);
  const [name] = (await files.list(folder)).filter((file) => file.includes('期中'));
  const sheet = await exported(name!.replace('.xlsx', ''));
  // Excel allows a sheet name 31 characters at most.
  expect(sheet.name).toHaveLength(31);
  expect(sheet.getCell('A1').value).toBe('姓名');
});

test('whoever has left the screen is offered nothing, and after the login no table is written', async () => {
  const offers = () => openPopups.all().filter(({ name }) => name === 'ChooseShare');
  const before = offers();
  mockIsHere = false;
  await exportFile('离开', ['姓名'], []);
  mockIsHere = true;
  // The user counts as present again, so it is the new session alone, raised before the export has
  // finished, that must stop the file and the offer.
  const exporting = exportFile('退出', ['姓名'], []);
  raiseSession();
  await exporting;
  expect(offers()).toEqual(before);
  expect(await files.exists(`${folder}/退出.xlsx`)).toBe(false);
});
