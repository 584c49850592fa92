import { Parser } from 'htmlparser2';
import { ownEntry } from '@/domain/ownEntry';

const characters: Record<string, string> = { lt: '<', gt: '>', nbsp: ' ', amp: '&', quot: '"' };

/** Decodes the server's escaped HTML and has its pictures fit the view's width. */
export const escape2Html = (html?: string | null) =>
  (html ?? '')
    .replace(/&(lt|gt|nbsp|amp|quot);/gi, (_, name: string) => characters[name.toLowerCase()]!)
    .replaceAll('<img', '<img style="max-width:100%;height:auto"');

/** The `src` of every picture, in order. */
export const fetchImageUrlsFromHtml = (html?: string | null): string[] =>
  [...(html ?? '').matchAll(/<img.*?(?:>|$)/gim)].flatMap(([tag]) => {
    const address = /src=["']?([^"']*)/i.exec(tag)?.[1]?.replace('>', '');
    return address ? [address] : [];
  });

export interface HtmlElement {
  name: string;
  attributes: Record<string, string>;
  children: HtmlNode[];
}
export interface HtmlFormula {
  formula: string;
  /** On a line of its own. */
  isBlock: boolean;
  /** As it stands in the text, with its marks. */
  source: string;
}
export type HtmlNode = string | HtmlElement | HtmlFormula;

const words = (text: string) => new Set(text.split(' '));

const shownElements = words(
  'p div span br hr b strong i em u s del ins sub sup small big font center img blockquote pre code ' +
    'h1 h2 h3 h4 h5 h6 ul ol li dl dt dd table caption thead tbody tfoot tr td th ' +
    'math mrow mi mo mn ms mtext mspace mfrac msqrt mroot msup msub msubsup munder mover munderover mtable mtr mtd mstyle',
);
/** Left out with all that stands in them; of other unknown elements the content stays. */
const removedElements = words(
  'script style iframe frame frameset object embed applet svg noscript template head title textarea select annotation annotation-xml audio video',
);
const emptyElements = words('br hr img');
const shownStyles = words(
  'color background-color font-size font-weight font-style text-align text-decoration text-indent vertical-align ' +
    'line-height width height max-width border border-top border-right border-bottom border-left border-color ' +
    'border-style border-width border-collapse padding padding-top padding-right padding-bottom padding-left ' +
    'margin margin-top margin-right margin-bottom margin-left',
);
const pictureAddress = /^\s*(https?:\/\/|\/\/|data:image\/)/i;
const attributeRules: Record<string, RegExp> = {
  width: /^\d+(px|%)?$/,
  height: /^\d+(px|%)?$/,
  colspan: /^\d{1,2}$/,
  rowspan: /^\d{1,2}$/,
  align: /^(left|right|center|justify)$/i,
  alt: /^/,
  type: /^[1AaIi]$/,
  start: /^\d{1,3}$/,
  linethickness: /^[\d.]+(px|pt|em)?$/,
};
const deepest = 60;

/** Colours, sizes and keywords; nothing that loads a file, computes a value or moves content over its surroundings. */
const isPlainStyle = (value: string) =>
  /^[\w\s#%.,-]+$/.test(value.replace(/rgba?\([\d\s.,%]*\)/gi, 'x')) && !/-[\d.]/.test(value);

export const styleEntries = (style = ''): [string, string][] =>
  style.split(';').flatMap((rule) => {
    const [name = '', value = ''] = rule.split(/:(.*)/s).map((part) => part.trim());
    const property = name.toLowerCase();
    return shownStyles.has(property) && isPlainStyle(value) ? [[property, value] as [string, string]] : [];
  });

function cleanAttributes(element: string, given: Record<string, string>) {
  const clean = Object.entries(given).filter(([name, value]) => ownEntry(attributeRules, name)?.test(value));
  if (element === 'img' && pictureAddress.test(given.src ?? '')) clean.push(['src', given.src!.trim()]);
  const style = styleEntries(given.style).map((rule) => rule.join(':'));
  if (style.length > 0) clean.push(['style', style.join(';')]);
  return Object.fromEntries(clean);
}

/** `$$..$$`, `\[..\]`, `\(..\)`, and `$..$` where the marks touch the formula, so that prices stay text. */
const formulas =
  /\$\$(.{1,2000}?)\$\$|\\\[(.{1,2000}?)\\\]|\\\((.{1,2000}?)\\\)|\$(?=\S)([^$]{0,2000}?[^\s$])\$(?!\d)/gs;

function findFormulas(nodes: HtmlNode[]): HtmlNode[] {
  return nodes.flatMap((node): HtmlNode[] => {
    if (typeof node !== 'string')
      return 'children' in node ? [{ ...node, children: findFormulas(node.children) }] : [node];
    const found: HtmlNode[] = [];
    let end = 0;
    for (const match of node.matchAll(formulas)) {
      const [source, dollars, brackets, parentheses, dollar] = match;
      const formula = dollars ?? brackets ?? parentheses ?? dollar!;
      if (match.index > end) found.push(node.slice(end, match.index));
      found.push({ formula, isBlock: (dollars ?? brackets) !== undefined, source });
      end = match.index + source.length;
    }
    return end < node.length ? [...found, node.slice(end)] : found;
  });
}

/** `isHeard`: without what screen readers are to leave out. */
function treeOf(html: string, isHeard: boolean): HtmlNode[] {
  const root: HtmlNode[] = [];
  /** Where the content of each open element goes; undefined: nowhere. */
  const places: (HtmlNode[] | undefined)[] = [root];
  const parser = new Parser({
    onopentag(name, attributes) {
      const place = places.at(-1);
      if (!place || removedElements.has(name) || (isHeard && attributes['aria-hidden'] === 'true')) {
        places.push(undefined);
      } else if (!shownElements.has(name) || places.length > deepest) {
        places.push(place);
      } else {
        const element = { name, attributes: cleanAttributes(name, attributes), children: [] };
        place.push(element);
        places.push(element.children);
      }
    },
    ontext(text) {
      const place = places.at(-1);
      if (!place) return;
      // An entity ends a piece of text; formulas are looked for in the whole.
      if (typeof place.at(-1) === 'string') place.push(place.pop() + text);
      else place.push(text);
    },
    onclosetag: () => void places.pop(),
  });
  parser.end(html);
  return findFormulas(root);
}

const hasMathml = (node: HtmlNode): boolean =>
  typeof node !== 'string' && 'children' in node && (node.name === 'math' || node.children.some(hasMathml));

/**
 * Text from outside as a tree of what may be shown: known elements with harmless attributes, texts and formulas. No
 * script, frame, link, event or address other than a picture's gets through. Web pages give each formula twice, as they
 * draw it and, for screen readers, as MathML: that stays, since it is whole without the page's style.
 */
export function parseHtml(html: string): HtmlNode[] {
  const heard = html.includes('aria-hidden') ? treeOf(html, true) : [];
  return heard.some(hasMathml) ? heard : treeOf(html, false);
}

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
export const escapeText = (text: string) => text.replace(/[&<>"]/g, (character) => escapes[character]!);

const textOf = (node: HtmlNode): string =>
  typeof node === 'string' ? node : 'formula' in node ? node.source : node.children.map(textOf).join('');

/** What it reads as where no markup can be shown. */
export const plainText = (html: string) => parseHtml(html).map(textOf).join('');

export function htmlOf(nodes: HtmlNode[], formulaHtml = ({ source }: HtmlFormula) => escapeText(source)): string {
  return nodes
    .map((node) => {
      if (typeof node === 'string') return escapeText(node);
      if ('formula' in node) return formulaHtml(node);
      const { name, attributes, children } = node;
      const written = Object.entries(attributes).map(([key, value]) => ` ${key}="${escapeText(value)}"`);
      const start = `<${name}${written.join('')}>`;
      return emptyElements.has(name) ? start : `${start}${htmlOf(children, formulaHtml)}</${name}>`;
    })
    .join('');
}
