import { PDFDict, PDFDocument, PDFName } from 'pdf-lib';
import { figureHtml } from '../../drawings/figure';
import { paragraphsOf } from '../../drawings/paragraphs';
import { png } from '../../drawings/png';
import { setPages, type PaperRow } from '../../drawings/setPages';
import { pageHeight, pageWidth, widthOf, type Area } from '../../drawings/sheet';
import { pdfOf } from '../../drawings/sheetPdf';
import { drawSheet } from '../../drawings/sheetPicture';
import { encode } from '../../drawings/songFont';
import { parabola } from '../../seed/exercises/figures';

const picture = (bytes: Buffer) => `<img src="data:image/png;base64,${bytes.toString('base64')}">`;
const photo = png(1200, 1600, ['#888888'], () => 0);
const question = (id: string, html: string, lines = 0): PaperRow => ({ is: 'question', id, number: id, html, lines });
const set = (rows: PaperRow[], outFuseSet?: string) => setPages({ title: '练习', organ: '学校', rows, outFuseSet });

const overlap = (a: Area, b: Area) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

const contents = [
  '<p>选一个（　　）</p><p>A. 甲</p><p>B. 乙</p><p>C. 丙</p>',
  `<p>${'很长的题干，'.repeat(30)}</p>${figureHtml(parabola)}`,
  `${picture(photo)}<p>${'x'.repeat(150)}</p>`,
  '',
];

test.each([undefined, '111211', '111110', '111010', '111111', '111101', '111100', '111000'])(
  'in the layout %s every question has one box, in order, that holds its text and overlaps no other',
  (outFuseSet) => {
    const ids = Array.from({ length: 24 }, (_, place) => String(place + 1));
    const sheets = set(
      ids.map((id, place) => question(id, contents[place % contents.length]!, place % 5)),
      outFuseSet,
    );
    expect(sheets.flatMap(({ boxes }) => boxes.map(({ questionId }) => questionId))).toEqual(ids);
    for (const { boxes, texts, pictures } of sheets) {
      expect(boxes.filter((a) => boxes.some((b) => a !== b && overlap(a, b)))).toEqual([]);
      expect(boxes.filter(({ x, y, width, height }) => x + width > pageWidth || y + height > pageHeight - 180)).toEqual(
        [],
      );
      for (const { questionId, ...box } of boxes) {
        const { x, y } = texts.find(({ text }) => text.startsWith(`${questionId}. `))!;
        expect(overlap(box, { x, y, width: 1, height: 1 })).toBe(true);
      }
      expect(texts.filter(({ text, x, size }) => x + widthOf(text, size) > pageWidth - 180)).toEqual([]);
      expect(pictures.filter((each) => !boxes.some((box) => overlap(box, each)))).toEqual([]);
    }
  },
);

test('a question higher than a page has a box on each, and a heading is never left alone at a foot', () => {
  const long = set([question('1', '作文', 60)]);
  expect(long.map(({ boxes }) => boxes.length)).toEqual([1, 1, 1]);
  expect(long.flatMap(({ boxes }) => boxes[0]!.blanks)).toHaveLength(60);

  const heading: PaperRow = { is: 'heading', number: '二', html: '解答题' };
  const [, second] = set([question('1', '甲', 8), heading, question('2', '乙', 20)]);
  expect(second!.texts.map(({ text }) => text)).toEqual(expect.arrayContaining(['二、解答题', '2. 乙']));
});

test.each([
  ['<p>x<sup>2</sup> &lt; y<sub>1</sub></p><p>&nbsp;</p>下一行', ['x² < y₁', '下一行']],
  ['\\(\\frac{1}{2}x^2=\\sqrt{a+1}\\)', ['(1/2)x² = √(a + 1)']],
  ['<ol><li>甲</li><li><p>乙</p></li></ol>', ['1. 甲', '2. 乙']],
  ['br<u>ea</u>d<u>&nbsp;&nbsp; &nbsp;</u>', ['bre\u0332a\u0332d____']],
  ['<script>alert(1)</script>见<img src="https://example.org/a.png">', ['见［图片］']],
  [picture(Buffer.from('no picture, only named so')), ['［图片］']],
])('%s is printed as %j', (html, lines) => {
  expect(paragraphsOf(html)).toEqual(lines);
});

test('a table has its lines, and each cell stands in its column beside and below wider ones', () => {
  const row = (...cells: string[]) => `<tr>${cells.join('')}</tr>`;
  const cell = (text: string, attributes = '') => `<td ${attributes}>${text}</td>`;
  const rows = [
    row(cell('班'), cell('人数'), cell('均分')),
    row(cell('35', 'rowspan="2"'), cell(''), cell('90')),
    row(cell('共42', 'colspan="2"')),
    row(cell(''), cell(''), cell('8<u>0</u>')),
  ];
  const [sheet] = set([question('1', `<table>${rows.join('')}</table>`)]);
  const at = (text: string) => sheet!.texts.find((each) => each.text === text)!;
  expect([at('35').x, at('共42').x, at('90').x]).toEqual([at('班').x, at('人数').x, at('均分').x]);
  expect([at('80').x, at('80').y > at('共42').y]).toEqual([at('均分').x, true]);
  expect(sheet!.paths.filter(({ isRule }) => !isRule)).toHaveLength(rows.length + 1);
});

test('a document has only what its font shows, and room for what is drawn', () => {
  const text = encode('学·而 ½ /æ/ −1 ⑪ 😀').asBytes();
  expect(Buffer.from(text).swap16().toString('utf16le')).toBe('学・而 \u3000 /  / －1 ⑾ 〓');
});

test('picture and document show inserted pictures; a damaged one or a tag in the text spoils neither', async () => {
  const sheets = set([question('1', `&lt;/text&gt;${picture(photo)}${picture(photo.subarray(0, 40))}`)]);
  expect(drawSheet(sheets[0]!)).toContain('1. &lt;/text&gt;</text>');
  expect(drawSheet(sheets[0]!)).toContain(photo.toString('base64'));
  const page = (await PDFDocument.load(new Uint8Array(await pdfOf(sheets)))).getPage(0);
  expect(page.node.Resources()!.lookup(PDFName.of('XObject'), PDFDict).keys()).toHaveLength(1);
});
