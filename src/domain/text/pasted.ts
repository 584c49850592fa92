import { htmlOf, parseHtml, type HtmlNode } from './html';

/** What stands over letters, and the command that draws it as wide as they are. */
const above: Record<string, string> = {
  '→': 'overrightarrow',
  '\u20d7': 'vec',
  '¯': 'overline',
  '‾': 'overline',
  '^': 'widehat',
  '˙': 'dot',
};

const grouped = (tex: string) => ([...tex].length === 1 ? tex : `{${tex}}`);

/** Brackets are as high as what stands in them; a system of equations has only the first. */
function row(...parts: string[]) {
  const tex = parts.join('');
  const first = parts[0] ?? '';
  const last = parts.at(-1) ?? '';
  if (!/^([([|]|\\{)$/.test(first) || !/\\(frac|atop|begin)/.test(tex)) return tex;
  if (/^([)\]|]|\\})$/.test(last)) return `\\left${tex.slice(0, -last.length)}\\right${last}`;
  return last.startsWith('\\begin') ? `\\left${tex}\\right.` : tex;
}

/** What an element of MathML makes of its parts; others set them in a row. */
const written: Record<string, (...parts: string[]) => string> = {
  mi: (name = '') => (/^[a-z]{2,}$/i.test(name) ? `\\mathrm{${name}}` : name),
  mtext: (text = '') => (text.trim() ? `\\text{${text}}` : '\\ '),
  mspace: () => '\\ ',
  mfrac: (over, under) => `\\frac{${over}}{${under}}`,
  binom: (over, under) => `{${over}\\atop ${under}}`,
  msqrt: (...parts) => `\\sqrt{${row(...parts)}}`,
  mroot: (base, degree) => `\\sqrt[${degree}]{${base}}`,
  msup: (base = '', power) => `${grouped(base)}^{${power}}`,
  msub: (base = '', index) => `${grouped(base)}_{${index}}`,
  msubsup: (base = '', index, power) => `${grouped(base)}_{${index}}^{${power}}`,
  mover: (base, over = '') => (above[over] ? `\\${above[over]}{${base}}` : `\\overset{${over}}{${base}}`),
  munder: (base, under) => `\\underset{${under}}{${base}}`,
  munderover: (base, under, over) => `\\overset{${over}}{\\underset{${under}}{${base}}}`,
  mtr: (...cells) => cells.join('&'),
  mtable: (...rows) => `\\begin{array}{${'l'.repeat(rows[0]?.split('&').length ?? 1)}}${rows.join('\\\\')}\\end{array}`,
};

function texOf(node: HtmlNode): string {
  // Between the name of a function and what it is taken of stands a sign without width.
  if (typeof node === 'string')
    return node
      .replace(/[{}%#&_$]/g, '\\$&')
      .replace('\u2061', '\\,')
      .replace('∣', '|');
  if ('formula' in node) return node.formula;
  const { attributes, children } = node;
  // What stands above each other without a line between is no fraction.
  const name = node.name === 'mfrac' && parseFloat(attributes.linethickness ?? '') === 0 ? 'binom' : node.name;
  const isSpaceBetweenTags = (child: HtmlNode) => name !== 'mtext' && typeof child === 'string' && !child.trim();
  return (written[name] ?? row)(...children.filter((child) => !isSpaceBetweenTags(child)).map(texOf));
}

function withTex(node: HtmlNode): HtmlNode {
  if (typeof node === 'string' || 'formula' in node) return node;
  if (node.name !== 'math') return { ...node, children: node.children.map(withTex) };
  const formula = texOf(node);
  return { formula, isBlock: false, source: `\\(${formula}\\)` };
}

/** With the formulas of a web page as text, like those of all questions: what is typed after MathML gets into it. */
export const pastedHtml = (html: string) => htmlOf(parseHtml(html).map(withTex));
