import { networkText } from '@/api/core/handlerError';
import { safeFileName, safeSheetName } from '@/domain/text/text';
import { currentOrigin } from '@/nav/origin';
import { system } from '@/platform/device/system';
import { files } from '@/platform/files/files';
import { fetchedDocuments } from '@/platform/files/forgetFiles';
import { messaging } from '@/platform/share/messaging';
import { shareManager } from '@/platform/share/share';
import { shareToChat } from '@/platform/share/shareToChat';
import { Toast } from '@/popup/Toast';
import { chooseShare } from '@/service/share/ChooseShare';
import { inSession } from '@/store/session';
import { prepareFile } from './prepareFile';

/** A text that stands out. */
interface StyledCell {
  text: string;
  font: { bold?: boolean; color?: { argb: string } };
}
export type Cell = number | string | StyledCell;

const textOf = (cell: Cell) => (typeof cell === 'object' ? cell.text : cell);

const isAndroid = system.os === 'android';
export const documentFolder = isAndroid ? `${files.folders.external}/_download/xls` : `${fetchedDocuments}/xls`;

const numberWidth = 10;
const spareWidth = 5;

/** The writer's own for cells without one. By the scheme their Chinese characters look the same, too. */
const plainFont = { name: 'Calibri', size: 11, family: 2, scheme: 'minor' } as const;

/** A Chinese character is as wide as two others. */
const widthOf = (text: string) => text.replace(/[\u2e80-\uffef]/g, '  ').length;

/** What each column needs, by its data alone; a number resets what stood above it. */
function columnWidths(rows: readonly Cell[][]): number[] {
  const widths: number[] = [];
  for (const row of rows) {
    row.map(textOf).forEach((text, i) => {
      widths[i] = typeof text === 'number' ? numberWidth : Math.max(widths[i] ?? 0, widthOf(text));
    });
  }
  return widths;
}

async function spreadsheet(name: string, header: string[], rows: readonly Cell[][]): Promise<Uint8Array> {
  const { Workbook } = await import('exceljs/dist/exceljs.bare.min.js').catch(() => {
    throw new Error(networkText);
  });
  const workbook = new Workbook();
  const sheet = workbook.addWorksheet(safeSheetName(name));
  sheet.addRow(header);
  for (const row of rows) {
    const written = sheet.addRow(row.map(textOf));
    row.forEach((cell, i) => {
      if (typeof cell === 'object') written.getCell(i + 1).font = { ...plainFont, ...cell.font };
    });
  }
  columnWidths(rows).forEach((width, i) => {
    // The writer drops a width of 9 from columns without a style; this one is every cell's anyway.
    Object.assign(sheet.getColumn(i + 1), { width: width + spareWidth, style: { protection: { locked: true } } });
  });
  return new Uint8Array(await workbook.xlsx.writeBuffer());
}

/**
 * Writes a table as a spreadsheet, in place of an earlier one of the same name, and offers to share it, unless the user
 * has gone on to something else meanwhile.
 */
export async function exportFile(name: string, header: string[], rows: readonly Cell[][]) {
  const from = currentOrigin().claim();
  const path = `${documentFolder}/${safeFileName(`${name}.xlsx`)}`;
  const written = await prepareFile(async () => {
    await files.write(path, await inSession(() => spreadsheet(name, header, rows)));
    return path;
  });
  if (written && from.isAwaited()) showChooseShare(written);
}

async function share(path: string) {
  if (!(await messaging.isInstalled())) {
    Toast.error('请先安装微信客户端');
    return;
  }
  chooseShare.hideThen(() => {
    if (isAndroid) shareToChat(path);
    else shareManager.shareWXLocalFile(path, 'xlsx');
  });
}

export const showChooseShare = (path: string) => chooseShare({ share: () => void share(path) });
