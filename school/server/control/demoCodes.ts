/*
 * Makes sample QR codes, as records or as an HTML page. The fixed ones come first, followed by one
 * for each notebook package in the store at the time of the call. The page is built from the same
 * list as the records, so asking for either goes through `qrRecords.make`, whose id names the
 * picture.
 */
import type { School } from '../../school';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';

const { first, second, small } = organIds;

/**
 * `otherParameters` is written like a query string, with `&` between its pairs.
 */
type Code = [title: string, type: string, otherParameters: string];

/** What the codes say that a school hangs up or prints on its paper. */
const codes: Code[] = [
  ['第一中学 35班 · 学生扫码进班', '38', `organClassId=${classId(first, 35)}`],
  ['第二中学 21班 · 学生扫码进班', '38', `organClassId=${classId(second, 21)}`],
  ['第一中学 · 老师注册（选择班级）', '61', `organId=${first}`],
  ['实验学校 · 老师注册（不选班级）', '62', `organId=${small}`],
  ['学号本 第1页', '39', 'pageId=1191&paperType=Paper_A4P'],
];

/** Each package of copies that was made for no class is a smart notebook. */
const notebookCodes = ({ db }: School) =>
  db.copyPackages
    .where(({ hwId }) => !!hwId)
    .map(({ name, hwId }): Code => [`学生智能本 · ${name.replace(/\.zip$/, '')}`, '40', `hwId=${hwId}`]);

/**
 * Replaces signs by their numeric references, a quotation mark by number 34 for instance, so that
 * a title fits both the text and the `download` attribute.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/**
 * Months count from 0, so this is the first moment of 2100 in local time, in milliseconds.
 */
const expirationTime = new Date(2100, 0).getTime();

/** One code of each kind, to try the scanner with. */
export const demoCodes = (school: School) =>
  [...codes, ...notebookCodes(school)].map(([title, type, otherParameters]) => {
    // Runs for every code at each call, so opening the page isn't a mere reading of the store.
    const { id } = school.qrRecords.make({ type, otherParameters, expirationTime });
    return { title, type, otherParameters, id, picture: `/qr/${id}.png` };
  });

export const codesPage = (school: School) => `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>二维码</title>
<style>
  body { margin: 24px; color: #1d2433; background: #f4f7fa; font: 16px "PingFang SC", "Noto Sans CJK SC", "Microsoft YaHei", sans-serif }
  main { display: grid; grid-template-columns: repeat(auto-fill, minmax(220px, 1fr)); gap: 20px }
  a { padding: 16px; border-radius: 12px; background: #fff; color: inherit; text-align: center; text-decoration: none }
  img { width: 100%; margin-bottom: 12px; border-radius: 8px }
</style>
<h1>二维码</h1>
<p>用 App 扫描，或点击下载后在扫码页的“相册”中选择。</p>
<main>${demoCodes(school)
  .map(
    ({ title, picture }) =>
      `<a href="${picture}" download="${escaped(title)}.png"><img src="${picture}" alt="">${escaped(title)}</a>`,
  )
  .join('')}</main></html>`;
