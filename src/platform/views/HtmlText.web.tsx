import { createElement, useEffect, useState, type CSSProperties, type ReactNode } from 'react';
import { parseHtml, styleEntries, type HtmlFormula, type HtmlNode } from '@/domain/text/html';
import { loadFormulas, type FormulaEngine } from './formulas';
import { htmlStyle } from './htmlStyle';
import type { HtmlTextProps } from './HtmlText';

function addStyle(text: string) {
  const style = document.createElement('style');
  style.textContent = text;
  document.head.append(style);
}
addStyle(htmlStyle);

let engine: FormulaEngine | undefined;
const ready = () =>
  loadFormulas().then((loaded) => {
    if (!engine) addStyle(loaded.style());
    engine = loaded;
  });

function Formula(formula: HtmlFormula) {
  const [loaded, setLoaded] = useState(engine);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (loaded) return;
    ready().then(
      () => setLoaded(engine),
      () => setFailed(true),
    );
  }, [loaded]);
  // Until the engine is there, the formula takes about its place; if it can't be had, that is better than a gap.
  if (!loaded) return <span style={{ opacity: hasFailed ? 1 : 0 }}>{formula.formula}</span>;
  return <span role="math" aria-label={formula.formula} dangerouslySetInnerHTML={{ __html: loaded.markup(formula) }} />;
}

const styleOf = (style: string) =>
  Object.fromEntries(
    styleEntries(style).map(([name, value]) => [
      name.replace(/-(.)/g, (_, letter: string) => letter.toUpperCase()),
      value,
    ]),
  ) as CSSProperties;

const attributeNames: Record<string, string> = { colspan: 'colSpan', rowspan: 'rowSpan' };
const tableParts = new Set(['table', 'thead', 'tbody', 'tfoot', 'tr']);
const isRow = (node: HtmlNode) => typeof node !== 'string' && 'name' in node && node.name === 'tr';

function draw(node: HtmlNode, key: number): ReactNode {
  if (typeof node === 'string') return node;
  if ('formula' in node) return <Formula key={key} {...node} />;
  const { name, children } = node;
  const { style, ...attributes } = node.attributes;
  const named = Object.entries(attributes).map(([attribute, value]) => [attributeNames[attribute] ?? attribute, value]);
  // Between the cells of a table stands no text, not even a blank.
  const shown = tableParts.has(name) ? children.filter((child) => typeof child !== 'string') : children;
  const content =
    name === 'table' && shown.every(isRow) ? [<tbody key="body">{shown.map(draw)}</tbody>] : shown.map(draw);
  return createElement(name, { key, ...Object.fromEntries(named), style: style && styleOf(style) }, ...content);
}

/**
 * The page's own elements: a list of a hundred questions would not bear a frame for each. Beside a scrollbar there may be
 * less room than `width`.
 */
export const HtmlText = ({ html, width, maxHeight }: HtmlTextProps) => (
  <div className="html-text" style={{ width, maxWidth: '100%', maxHeight, overflow: 'hidden' }}>
    {parseHtml(html).map(draw)}
  </div>
);
