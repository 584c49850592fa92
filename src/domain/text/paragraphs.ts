import { styleEntries, type HtmlNode } from './html';

/** How a piece of text looks, in the words of a phone's own texts. */
interface TextLook {
  fontSize: number;
  color?: string;
  backgroundColor?: string;
  fontWeight?: 'normal' | 'bold';
  fontStyle?: 'normal' | 'italic';
  textDecorationLine?: 'underline' | 'line-through';
}
interface Look extends TextLook {
  textAlign?: 'left' | 'center' | 'right' | 'justify';
  /** Characters that its first line is moved in. */
  indent?: number;
}

export interface Paragraph extends Pick<Look, 'textAlign'> {
  /** Some room follows it. */
  isSpaced: boolean;
  parts: { text: string; look: TextLook }[];
}

const colour = /^(#[\da-f]{3,8}|rgba?\(.*\)|black|white|red|green|blue|gray|orange|purple|yellow)$/i;

/** The styles that a phone's text can have, and the values for which that holds. */
const rules: Record<string, [values: RegExp, look: (value: string) => object]> = {
  color: [colour, (color) => ({ color })],
  'background-color': [colour, (backgroundColor) => ({ backgroundColor })],
  'font-size': [/^\d+(\.\d+)?px$/, (size) => ({ fontSize: parseFloat(size) })],
  'font-weight': [/^(normal|bold)$/, (fontWeight) => ({ fontWeight })],
  'font-style': [/^(normal|italic)$/, (fontStyle) => ({ fontStyle })],
  'text-decoration': [/^(underline|line-through)$/, (textDecorationLine) => ({ textDecorationLine })],
  'text-align': [/^(left|center|right|justify)$/, (textAlign) => ({ textAlign })],
  'text-indent': [/^\d(em)?$/, (indent) => ({ indent: parseInt(indent) })],
};

const headings = 'h1 h2 h3 h4 h5 h6';
const blocks = `p div center ${headings}`.split(' ');
/** The elements that are mere text, by the style that they bring. */
const elements = {
  '': 'p div span font br',
  'font-weight:bold': `b strong ${headings}`,
  'font-style:italic': 'i em',
  'text-decoration:underline': 'u ins',
  'text-decoration:line-through': 's del',
  'text-align:center': 'center',
};
const styleOf = new Map(
  Object.entries(elements).flatMap(([style, names]) => names.split(' ').map((name) => [name, style] as const)),
);

/** Undefined: no text of a phone's can look so. */
function lookWithin(look: Look, style: string): Look | undefined {
  const next: Look = { ...look };
  for (const [property, value] of styleEntries(style)) {
    const [values, lookOf] = rules[property] ?? [];
    if (!values?.test(value)) return undefined;
    Object.assign(next, lookOf!(value));
  }
  const isDecoratedTwice = look.textDecorationLine && look.textDecorationLine !== next.textDecorationLine;
  return isDecoratedTwice ? undefined : next;
}

/**
 * What a question is made of where a phone's own text shows it as well as a page of the web would, which takes far longer
 * to come; undefined for one with a formula, picture, table or list.
 */
export function paragraphsOf(nodes: readonly HtmlNode[]): Paragraph[] | undefined {
  const paragraphs: Paragraph[] = [];
  let open: Paragraph | undefined;

  function end() {
    const { parts = [] } = open ?? {};
    open = undefined;
    const last = parts.at(-1);
    if (!last) return;
    // A break at the end adds no line of its own.
    last.text = last.text.replace(/ ?\n?$/, '');
    if (last.text === '' && parts.length > 1) parts.pop();
    const shown = parts.at(-1)!;
    // But an empty line between others is one.
    if (/^$|\n$/.test(shown.text)) shown.text += '\u00A0';
  }

  function write(text: string, { textAlign, indent = 0, ...look }: Look) {
    const before = open?.parts.at(-1);
    const shown = !before || /[ \n]$/.test(before.text) ? text.replace(/^ /, '') : text;
    if (shown === '') return;
    if (!open) paragraphs.push((open = { textAlign, isSpaced: false, parts: [] }));
    open.parts.push({ text: before ? shown : '\u3000'.repeat(indent) + shown, look });
  }

  function visit(node: HtmlNode, look: Look): boolean {
    if (typeof node === 'string') {
      write(node.replace(/[ \t\r\n\f]+/g, ' '), look);
      return true;
    }
    if ('formula' in node) return false;
    const { name, attributes, children } = node;
    const own = styleOf.get(name);
    const align = attributes.align ? `;text-align:${attributes.align}` : '';
    const next = own === undefined ? undefined : lookWithin(look, `${own}${align};${attributes.style ?? ''}`);
    if (!next) return false;
    if (name === 'br') write('\n', look);
    if (!blocks.includes(name)) return children.every((child) => visit(child, next));
    end();
    const isPlain = children.every((child) => visit(child, next));
    const last = paragraphs.at(-1);
    if (last && name !== 'div' && name !== 'center') last.isSpaced = true;
    end();
    return isPlain;
  }

  const isPlain = nodes.every((node) => visit(node, { fontSize: 16, color: '#000E18' }));
  end();
  return isPlain ? paragraphs : undefined;
}
