/*
 * Checks how HTML is reduced to the elements, attributes and styles that the app shows, and how
 * formulas, entities and picture addresses are read from it. Most cases parse a text and write it
 * out again, then compare the exact string, so the spelling of the output counts as well.
 */
import { escape2Html, fetchImageUrlsFromHtml, htmlOf, parseHtml } from './html';

const cleanHtml = (html: string) => htmlOf(parseHtml(html));

// Some elements vanish with their content, as the script and the drawing do, while a link or a
// form leaves its text behind. Of a style only the offending declarations go, and the attribute
// goes with them when none is left.
test.each([
  ['a script', '<p>a<script>alert(1)</script>b</p>', '<p>ab</p>'],
  ['a script hidden in the remains of another', '<scr<script></script>ipt>alert(1)</script>b', 'ipt&gt;alert(1)b'],
  ['an event attribute', '<p onclick="alert(1)">a</p>', '<p>a</p>'],
  ['an attribute named like a part of every object', '<p constructor=1 __proto__=2>a</p>', '<p>a</p>'],
  ['a broken picture that acts', '<img src="x" onerror="alert(1)">', '<img>'],
  ['a picture with a script address', '<img src=" javascript:alert(1)">', '<img>'],
  ['a link with a script address', '<a href="javascript:alert(1)">a</a>', 'a'],
  ['a frame', '<iframe srcdoc="<script>alert(1)</script>"></iframe>a', 'a'],
  ['a drawing with a script', '<svg><g onload="alert(1)"><text>x</text></g></svg>a', 'a'],
  ['a form', '<form action="//host"><input name="password">a</form>', 'a'],
  ['a style that loads', '<p style="background:url(//host);color:red">a</p>', '<p style="color:red">a</p>'],
  ['an escaped style that loads', '<p style="color:u\\72l(//host)">a</p>', '<p>a</p>'],
  ['a style that covers the app', '<div style="position:fixed;top:0;margin-top:-900px">a</div>', '<div>a</div>'],
  [
    'an attribute that breaks out',
    `<img alt='"><script>alert(1)</script>'>`,
    '<img alt="&quot;&gt;&lt;script&gt;alert(1)&lt;/script&gt;">',
  ],
  ['an address without its end', '<p>a</p><img src="https://host/a.png" onerror=alert(1)', '<p>a</p>'],
])('leaves out %s', (_, html, clean) => {
  expect(cleanHtml(html)).toBe(clean);
});

test('keeps what a question is made of', () => {
  const html =
    '<p style="text-align:center">已知 a &lt; 1<br><img width="80" src="https://host/a.png?x=1&amp;y=2"></p>' +
    '<table><tbody><tr><td colspan="2">甲</td></tr></tbody></table><ol type="A" start="3"><li>乙</li></ol>';
  // The output must equal the input to the letter, so the entities in text and address have to be
  // escaped again on writing.
  expect(cleanHtml(html)).toBe(html);
});

// Five thousand levels could exhaust the stack of a recursive walk. Only the survival of the text
// is asked for, not the depth.
test('bears elements nested without end', () => {
  expect(cleanHtml(`${'<div>'.repeat(5000)}a`)).toContain('a');
});

// The text around a formula stays as separate parts, entities inside a formula are decoded, and
// dollar signs before prices start none.
test.each([
  ['求 $x^2$ 的值', ['求 ', 'x^2', ' 的值']],
  ['\\(a &lt; b\\)', ['a < b']],
  ['$$\\frac{1}{2}$$', ['\\frac{1}{2}']],
  ['It costs $5 and $10.', ['It costs $5 and $10.']],
])('finds the formulas of %s', (html, parts) => {
  expect(parseHtml(html).map((node) => (typeof node === 'object' && 'formula' in node ? node.formula : node))).toEqual(
    parts,
  );
});

test('decodes entities once, whatever their case, and lets pictures fit', () => {
  // `&amp;lt;` must end as `&lt;`; a second round of decoding would make it a bare `<`.
  expect(escape2Html('&LT;p&gt;a&nbsp;&amp;lt;&lt;/p&gt;')).toBe('<p>a &lt;</p>');
  expect(escape2Html('<img src="a">')).toBe('<img style="max-width:100%;height:auto" src="a">');
  expect(escape2Html()).toBe('');
});

test('reads the addresses of all pictures', () => {
  // Covers double, single and no quotes and a tag in capitals; pictures with an empty or absent
  // `src` give no entry.
  const html = '<img src="a.png"><IMG alt="x" src=\'b.png\'/><img alt="none"><img src=c.png><img src="">';
  expect(fetchImageUrlsFromHtml(html)).toEqual(['a.png', 'b.png', 'c.png']);
  expect(fetchImageUrlsFromHtml('')).toEqual([]);
});
