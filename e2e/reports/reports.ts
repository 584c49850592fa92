import { Workbook } from 'exceljs';
import type { Device } from '../fixtures';
import { handedOver } from '../shared/files';

/** From the home page; the card may lie on a later page of the list. */
export async function openClassReport(device: Device, name: string) {
  await device.tap('作业管理');
  const cards = device.page.getByRole('group').filter({ visible: true, hasText: '答题报告' });
  await device.button(name.includes('检测') ? '考卷' : '作业').click();
  await cards.first().waitFor();
  while ((await device.group(name).count()) === 0) await cards.last().scrollIntoViewIfNeeded();
  await device.pressOn(name, '答题报告');
}

export async function openLearnReport({ button, tap }: Device) {
  await button('我的').click();
  await button('用户画像').click();
  await tap('学情报告');
}

/** In the open sheet "选择作业": both classes of the ninth grade. */
export async function chooseNinthGrade({ button }: Device) {
  await button('九年级').click();
  await button('全部').click();
}

export const rowsOf = ({ page }: Device) => page.getByRole('row').filter({ visible: true });
export const chartsOf = ({ page }: Device) => page.getByRole('figure').filter({ visible: true });

/** The spreadsheet behind a button, as it is handed over. */
export async function sharedSheet(device: Device, button = '分享') {
  await device.button(button).click();
  const { name, bytes } = await handedOver(device, () => device.tap('分享到微信'));
  const { worksheets } = await new Workbook().xlsx.load(new Uint8Array(bytes).buffer);
  const sheet = worksheets[0]!;
  return { name, worksheets, sheet, row: (number: number) => (sheet.getRow(number).values as unknown[]).slice(1) };
}
