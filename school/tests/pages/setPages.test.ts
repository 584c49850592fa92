/*
 * Checks the chain that turns the HTML of questions into printed sheets: HTML becomes paragraphs
 * of letters, letters are parted into lines, and questions are set on pages as boxes, texts, paths
 * and pictures, which are then drawn as a picture or a PDF. The layout tests build rows, set them
 * and compare the coordinates of the sheets that come back, without drawing anything. Others enter
 * the chain earlier, at paragraphs or lines, or look into the finished document. They need no
 * server and share only constant fixtures. Positions are in page units, with y growing downwards.
 */
import fontkit from '@pdf-lib/fontkit';
import { decodePDFRawStream, PDFDict, PDFDocument, PDFName, PDFRawStream } from 'pdf-lib';
import { figureHtml } from '../../drawings/figure';
import { piecesOf, widthOf } from '../../drawings/fonts';
import { latinFont } from '../../drawings/latinFont';
import { lettersOf, plain, rowOf, type Letter } from '../../drawings/letters';
import { wrap } from '../../drawings/lines';
import { paragraphsOf } from '../../drawings/paragraphs';
import { png } from '../../drawings/png';
import { setPages, type PaperRow } from '../../drawings/setPages';
import { pageHeight, pageWidth, type Area } from '../../drawings/sheet';
import { pdfOf } from '../../drawings/sheetPdf';
import { drawSheet } from '../../drawings/sheetPicture';
import { parabola } from '../../seed/exercises/figures';

const picture = (bytes: Buffer) => `<img src="data:image/png;base64,${bytes.toString('base64')}">`;
const photo = png(1200, 1600, ['#888888'], () => 0);
/**
 * The id is also the printed number, so a test can find a question's text by looking for its id, a
 * full stop and a blank.
 */
const question = (id: string, html: string, lines = 0): PaperRow => ({ is: 'question', id, number: id, html, lines });
const set = (rows: PaperRow[], outFuseSet?: string) => setPages({ title: '练习', organ: '学校', rows, outFuseSet });

/**
 * The comparisons are strict, so areas that only touch do not overlap: with a from 0 to 10 and b
 * starting at 10, 10 is not less than 10. Boxes may therefore stand directly on each other.
 */
const overlap = (a: Area, b: Area) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

const contents = [
  '<p>选一个（　　）</p><p>A. 甲</p><p>B. 乙</p><p>C. 丙</p>',
  `<p>${'很长的题干，'.repeat(30)}</p>${figureHtml(parabola)}`,
  `${picture(photo)}<p>${'x'.repeat(150)}</p>`,
  '',
];

const layouts = [undefined, '111211', '111110', '111010', '111111', '111101', '111100', '111000'];

test.each(layouts)(
  'in the layout %s every question has one box, in order, that holds its text and overlaps no other',
  (outFuseSet) => {
    // Contents repeat after 4 questions and line counts after 5. As these share no divisor, the
    // first 20 questions meet all 20 combinations, such as question 6 with the long stem and no
    // lines.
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
  // The blanks of the three boxes must add up to the 60 lines asked for, so none is lost or
  // repeated where a page ends.
  expect(long.flatMap(({ boxes }) => boxes[0]!.blanks)).toHaveLength(60);

  const heading: PaperRow = { is: 'heading', number: '二', html: '解答题' };
  const [, second] = set([question('1', '甲', 8), heading, question('2', '乙', 20)]);
  expect(second!.texts.map(({ text }) => text)).toEqual(expect.arrayContaining(['二、解答题', '2. 乙']));
});

const wordsOf = (html: string) => paragraphsOf(html).map((each) => (Array.isArray(each) ? plain(each) : each));

// Underlined blanks become underscores by width: five narrow ones give five, three wide ones give
// six, and a quad counts as two.
test.each([
  ['<p>x<sup>2</sup> &lt; y<sub>1</sub></p><p>&nbsp;</p>下一行', ['x² < y₁', '下一行']],
  ['$a_{n+1}$，SO<sub>4</sub><sup>2-</sup>，𝑥<sup>𝑛</sup>，$90^\\circ$', ['aₙ₊₁，SO₄²⁻，xⁿ，90°']],
  ["$\\sin^2x=1-|-y|$，$(-2)\\times(+3)$，$f'(x)$", ['sin²x = 1 − ∣−y∣，(−2) × (+3)，f′(x)']],
  ['<ol><li>甲</li><li><p>乙</p><ul><li>丙</li></ul></li></ol>', ['1. 甲', '2. 乙', '• 丙']],
  ['<ol type="A"><li>甲</li><li>乙</li></ol><ol start="3"><li>丙</li></ol>', ['A. 甲', 'B. 乙', '3. 丙']],
  ['<u>&nbsp;&nbsp; &nbsp;&nbsp;</u>，<u>　　　</u>', ['_____，______']],
  [
    '$\\underline{\\quad\\quad}$，$\\underline{\\hspace{2cm}}$，$(\\quad)$，（ ）',
    ['____，____________，(　　)，（　　）'],
  ],
  ['<script>alert(1)</script>见<img src="https://example.org/a.png">', ['见［图片］']],
  [picture(Buffer.from('no picture, only named so')), ['［图片］']],
])('%s is printed as %j', (html, lines) => {
  expect(wordsOf(html)).toEqual(lines);
});

test.each([
  ['$2\\frac15$，⅕', '1 1', '2 ，', '5 5'],
  ['$\\frac{mv^2}r\\div\\frac{AB}{CD}$', 'mv² AB', '÷', 'r CD'],
  ['$x=\\frac{-b\\pm\\sqrt{b^2-4ac}}{2a}$', '−b ± b² − 4ac', 'x =', '2a'],
  ['$Fe\\overset{点燃}{=\\!=\\!=\\!=}O$，$S\\xlongequal[\\triangle]{MnO_2}O$', '点燃 MnO₂', 'Fe O，S O', '△'],
  ['$\\begin{cases}x+y=5\\\\2x-y=1\\end{cases}$。', 'x + y = 5', '。', '2x − y = 1'],
  ['F<sub>浮</sub>=ρ，$x_1^{a+b}$，文<sup>①</sup>', 'a+b ①', 'F =ρ，x ，文', '浮 1'],
  [
    '$\\displaystyle\\lim_{x\\to0}x$，$\\overset{a}{constructor}$，$\\begin{matrix}\\end{matrix}$',
    'a',
    'lim x， constructor ，',
    'x → 0',
  ],
])('in %s stand %j above the line, %j on it and %j below it', (html, ...places) => {
  // y is measured from the line of the text and grows downwards, so its sign alone tells above, on
  // and below. In the first case the two numerators are negative, the 2 and the comma zero, the
  // denominators positive.
  const { texts } = rowOf(paragraphsOf(html)[0] as Letter[], 50);
  const shown = texts.filter(({ isHidden }) => !isHidden);
  const at = (side: number) => shown.filter(({ y }) => Math.sign(y) === side).map(({ text }) => text.trim());
  expect([at(-1), at(0), at(1)].map((found) => found.join(' '))).toEqual(places);
});

test('words in bold and underlined ones look so, and a fraction is as large as the text', () => {
  const [sheet] = set([question('1', '加<b>粗</b>字<u>词</u>⅕')]);
  // Height and size leave out what is not the question's own text, and the first text left is the
  // number with the plain letter before the bold one. Behind the bold one, others[1] is the
  // underlined word, under which a fine path must begin.
  const [, bold, ...others] = sheet!.texts.filter(({ y, size }) => y > 500 && size === 50);
  expect([bold, ...others].map((each) => [each!.text, each!.isBold])).toEqual([
    ['粗', true],
    ...['字', '词', '1', '/', '5'].map((text) => [text, undefined]),
  ]);
  expect(sheet!.paths.filter(({ isFine }) => isFine).map(({ x }) => x)).toContain(others[1]!.x);
});

test('a formula that is wider than its column is printed smaller', () => {
  const [sheet] = set([question('1', `$\\frac{${'abcdef+'.repeat(9)}1}{2}$`)], '111101');
  const { text, x, size } = sheet!.texts.find((each) => each.text.includes('abc'))!;
  expect(x + widthOf(text, size)).toBeLessThan(pageWidth / 2);
});

test('formulas in each other are set at once', () => {
  const start = performance.now();
  // Each of the 40 levels holds the next. Setting an inner formula twice per level would mean 2 to
  // the 40th settings, so the time limit shows that the work does not double with depth.
  set([question('1', `$${'{'.repeat(40)}x${'^{\\frac12}}'.repeat(40)}$`)]);
  expect(performance.now() - start).toBeLessThan(2000);
});

test('a photographed question gets the width of its column, or the height that its answer leaves', () => {
  const [square, high] = [png(1200, 1200, ['#888888'], () => 0), photo].map(picture);
  const sheets = set([question('1', square!, 4), question('2', high!, 4)]);
  expect(sheets.map(({ boxes }) => boxes.map(({ questionId }) => questionId))).toEqual([['1'], ['2']]);
  const [first, second] = sheets.flatMap(({ pictures }) => pictures);
  expect(first!.width).toBeGreaterThan(0.75 * pageWidth);
  expect(second!.height).toBeGreaterThan(0.6 * pageHeight);
  // The same square picture with a line of text beside it is no longer treated as a photographed
  // question and must stay below 0.3 of the page's height.
  const [besideText] = set([question('1', `<p>如图</p>${square}`)])[0]!.pictures;
  expect(besideText!.height).toBeLessThan(0.3 * pageHeight);
  const parts = [1, 2].map(() => ({ html: '求它的面积。', lines: 3 }));
  expect(set([{ is: 'question', id: '1', number: '1', html: high!, parts }])).toHaveLength(1);
});

test('a table has its lines, and each cell stands in its column beside and below wider ones', () => {
  const row = (...cells: string[]) => `<tr>${cells.join('')}</tr>`;
  const cell = (text: string, attributes = '') => `<td ${attributes}>${text}</td>`;
  // The cell with rowspan 2 also takes the first column of the third row, so the only cell written
  // there begins in the second column. The underlined 0 makes the 8 a text of its own, which can
  // then be looked up.
  const rows = [
    row(cell('班'), cell('人数'), cell('均分')),
    row(cell('35', 'rowspan="2"'), cell(''), cell('90')),
    row(cell('共42', 'colspan="2"')),
    row(cell(''), cell(''), cell('8<u>0</u>')),
  ];
  const [sheet] = set([question('1', `<table>${rows.join('')}</table>`)]);
  const at = (text: string) => sheet!.texts.find((each) => each.text === text)!;
  expect([at('35').x, at('共42').x, at('90').x]).toEqual([at('班').x, at('人数').x, at('均分').x]);
  expect([at('8').x, at('8').y > at('共42').y]).toEqual([at('均分').x, true]);
  expect(sheet!.paths.filter(({ isRule }) => !isRule)).toHaveLength(rows.length + 1);
});

test('no text leaves its column, however much longer that of another is', () => {
  const cells = ['取少量固体于试管中，'.repeat(6), '有气泡产生', '固体中含CO₃²⁻'].map((text) => `<td>${text}</td>`);
  const [sheet] = set([question('1', `<table><tr>${cells.join('')}</tr></table>`)], '111101');
  const edge = pageWidth / 2;
  const inTable = sheet!.texts.filter(({ y }) => y > 600 && y < 2000);
  expect(inTable.filter(({ text, x }) => x + widthOf(text, 50) > edge)).toEqual([]);
  expect(inTable.map(({ text }) => text)).toEqual(expect.arrayContaining(['有气泡产生', '固体中含']));
});

test('a number that is wider than its column is printed smaller, and neither torn nor over the next', () => {
  const numbers = ['x', '−12.25', '1047.5', '−12.75', '1048.5', '−13.25', '1049.5', '−13.75'];
  const table = `<table><tr>${numbers.map((text) => `<td>${text}</td>`).join('')}</tr></table>`;
  const [sheet] = set([question('1', table)], '111101');
  const cells = numbers.map((text) => sheet!.texts.find((each) => each.text === text)!);
  const ends = cells.map(({ text, x, size }) => x + widthOf(text, size));
  // slice shifts the places by one, so ends[place] is the end of the cell to the left of the one
  // whose x it is compared with.
  expect(cells.slice(1).filter(({ x }, place) => ends[place]! > x)).toEqual([]);
});

test('the numbers of a row for answers are of one size', () => {
  const cells = Array.from({ length: 11 }, (_, place) => `<td>${place + 1}</td>`);
  const [sheet] = set([question('1', `<table><tr><td>题号</td>${cells.join('')}</tr></table>`)], '111101');
  const numbers = sheet!.texts.filter(({ text }) => /^\d+$/.test(text));
  expect(numbers.map(({ size }) => size)).toEqual(cells.map(() => 50));
});

const partsOf = (text: string, width: number) => wrap(lettersOf(text), width).map(plain);

test('in a column of any width, a text is parted where a reader expects it', () => {
  const text = '他读《红楼梦》和列夫·托尔斯泰，说——好（　　）。She said, "It cost ¥12.50 (half-price)," 含Ca(OH)₂吗？';
  for (let width = 350; width < 1400; width += 10) {
    const lines = partsOf(text, width);
    expect(lines.join('')).toBe(text);
    // A line may not begin with a closing mark, a lowered 2, a blank or a hyphen, nor with a
    // single dash, which would mean a torn pair. It may not end with an opening bracket, a
    // currency sign, a hyphen or an opening quote.
    expect(lines.filter((line) => /^[》·，。）₂ -]|^—(?!—)|[《（(¥-]$| "$/.test(line))).toEqual([]);
  }
  expect(partsOf('含CO₂+Ca(OH)₂=CaCO₃↓+H₂O', 250)).toEqual(['含CO₂+', 'Ca(OH)₂=', 'CaCO₃↓+', 'H₂O']);
  expect(partsOf('正确的一项是(　　)', 350)).toEqual(['正确的一项是', '(　　)']);
  expect(partsOf('①____②____③____④____⑤____⑥____', 500)).toEqual(['①____②____③____', '④____⑤____⑥____']);
});

test('however much room a text leaves, it is parted at once', () => {
  const start = performance.now();
  // Looking back over the blanks anew at each break would take time that grows with the square of
  // their 50,000.
  partsOf(`甲${'\u3000'.repeat(50_000)}乙`, 1400);
  expect(performance.now() - start).toBeLessThan(1000);
});

test('a picture stands where it was put, also in underlined text and at the beginning of a list item', () => {
  const [first, second] = [png(30, 20, ['#888888'], () => 0), photo].map(picture);
  const paragraphs = paragraphsOf(`<u>如图${first}</u><ol><li>${second}甲</li></ol>乙<sub>${first}</sub>`);
  const widths = paragraphs.map((each) => ('width' in each ? each.width : plain(each as Letter[])));
  expect(widths).toEqual(['如图', 30, '1.', 1200, '甲', '乙', 30]);
});

test.each(layouts)(
  'in the layout %s a long framed passage is printed whole, over as many pages as it needs',
  (layout) => {
    const sentence = '清晨推开窗，阳光落在书页上，字里行间有了温度。';
    const passage = `<p>${sentence.repeat(6)}</p>`.repeat(9);
    const sheets = set([question('1', '甲', 3), question('2', `<table><tr><td>${passage}</td></tr></table>`)], layout);
    // A layout whose fifth character is 1 keeps 640 at the foot, the others 200. Without a layout
    // the comparison is with undefined, which gives 200.
    const foot = pageHeight - (layout?.[4] === '1' ? 640 : 200);
    const printed = sheets.flatMap(({ texts }) => texts.filter(({ y, size }) => size === 50 && y > 500 && y < foot));
    // 9 paragraphs of 6 sentences make 54, and splitting at them gives 55 pieces. The lines are
    // joined over the sheets first, so a sentence parted by a page's end still counts, while a
    // lost line lowers the number.
    expect(
      printed
        .map(({ text }) => text)
        .join('')
        .split(sentence),
    ).toHaveLength(54 + 1);
    expect(sheets.flatMap(({ boxes }) => boxes.filter(({ y, height }) => y + height > foot))).toEqual([]);
  },
);

test('each piece of a text is printed in a font that has it; a mark stands for what no font has', () => {
  expect(piecesOf('学·而 ½______；⑪𠮷')).toEqual(['学', '·', '而', ' ½', '______', '；⑾〓']);
});

test('texts are taken for as wide as the font prints them', () => {
  const font = fontkit.create(new Uint8Array(latinFont));
  const text = 'Wi é½₂ə①😀';
  const advances = [...text].map((each) => font.glyphForCodePoint(each.codePointAt(0)!).advanceWidth);
  // With unitsPerEm as the size, widthOf answers in the font's own units and can be compared with
  // the advances directly.
  expect(widthOf(text, font.unitsPerEm)).toBeCloseTo(advances.reduce((sum, each) => sum + each, 0));
});

test('a letter can be copied from a document, also when an earlier one had it only as a part of another', async () => {
  async function contentOf(text: string) {
    const { context } = await PDFDocument.load(new Uint8Array(await pdfOf(set([question('1', text)]))));
    const streams = context.enumerateIndirectObjects().map(([, each]) => each);
    return streams
      .flatMap((each) => (each instanceof PDFRawStream ? Buffer.from(decodePDFRawStream(each).decode()) : []))
      .join('');
  }
  // Only the order matters here: the w inside ŵ has to be printed first, so that anything kept
  // from one document to the next could spoil the second. The content itself is not needed.
  await contentOf('ŵ');
  // 0077 is w in hexadecimal, and it must stand in the document's streams for the letter to be
  // copied as itself.
  expect(/<0077>/.test(await contentOf('w'))).toBe(true);
});

test('picture and document show inserted pictures; a damaged one or a tag in the text spoils neither', async () => {
  // The first 40 bytes keep a PNG's signature and header but cut off its image data, so the damage
  // shows only once the picture is read further.
  const sheets = set([question('1', `&lt;/text&gt;${picture(photo)}${picture(photo.subarray(0, 40))}`)]);
  expect(drawSheet(sheets[0]!)).toContain('1. &lt;/text&gt;</text>');
  expect(drawSheet(sheets[0]!)).toContain(photo.toString('base64'));
  const page = (await PDFDocument.load(new Uint8Array(await pdfOf(sheets)))).getPage(0);
  expect(page.node.Resources()!.lookup(PDFName.of('XObject'), PDFDict).keys()).toHaveLength(1);
});
