/*
 * Checks which markup becomes paragraphs of text and which is refused with undefined, going
 * through the real HTML parser. One table compares bare texts, one test the looks of single parts,
 * and the last table the refusals.
 */
import { parseHtml } from './html';
import { paragraphsOf } from './paragraphs';

const read = (html: string) => paragraphsOf(parseHtml(html));
const textsOf = (html: string) => read(html)?.map(({ parts }) => parts.map(({ text }) => text).join(''));

// In `b<br><br>` the last break is dropped, and the one before it gets a no-break space, so the
// empty line remains.
test.each([
  ['paragraphs', '<p>已知</p>\n<p>求证</p>', ['已知', '求证']],
  ['blanks as a browser shows them', '<div> a\n  b <b> c</b> </div> d ', ['a b c', 'd']],
  ['lines', 'A. 1<br>B. 2<br/>', ['A. 1\nB. 2']],
  ['an empty line', '<p>a</p><p><br></p><p>b<br><br></p>', ['a', '\u00A0', 'b\n\u00A0']],
  ['a first line moved in', '<p style="text-indent:2em">春天<br>来了</p>', ['\u3000\u3000春天\n来了']],
  ['blanks to fill in', '<p>他是<u>&nbsp;&nbsp;&nbsp;</u>。</p>', ['他是\u00A0\u00A0\u00A0。']],
  ['letters of HTML', '1 &lt; 2 &amp; 3', ['1 < 2 & 3']],
])('text shows %s', (_, html, texts) => expect(textsOf(html)).toEqual(texts));

test('marked words and aligned lines look as they should', () => {
  const [first, second] = read('<p align="center"><b>题<i>目</i></b></p><div style="color:red">错<u>字</u></div>')!;
  expect(first).toMatchObject({ textAlign: 'center', isSpaced: true });
  expect(first!.parts.map(({ look }) => [look.fontWeight, look.fontStyle])).toEqual([
    ['bold', undefined],
    ['bold', 'italic'],
  ]);
  // Only a `div` or `center` leaves the paragraph before it without room.
  expect(second!.isSpaced).toBe(false);
  expect(second!.parts[1]).toMatchObject({ text: '字', look: { color: 'red', textDecorationLine: 'underline' } });
});

// The border passes the HTML parser but has no rule for text; `u` around `s` fails because one
// look holds a single decoration.
test.each([
  ['a formula', '已知 $x^2$'],
  ['a table', '<table><tr><td>1</td></tr></table>'],
  ['a list', '<ol><li>1</li></ol>'],
  ['a picture', '<p><img src="https://a/b.png"></p>'],
  ['a power', 'x<sup>2</sup>'],
  ['a style that text lacks', '<p style="border:1px solid red">1</p>'],
  ['two lines at one word', '<u>a<s>b</s></u>'],
])('%s needs a page', (_, html) => expect(read(html)).toBeUndefined());
