import type { Ref } from 'react';
import { htmlOf, parseHtml, type HtmlNode } from '@/domain/text/html';

export interface RichEditorHandle {
  /** At the cursor, or where that was when the editor lost the focus. */
  insertImage(address: string): void;
}

export interface RichEditorProps {
  ref?: Ref<RichEditorHandle>;
  /** Read once: for another text the editor gets another `key`. */
  initialHtml: string;
  placeholder?: string;
  readOnly?: boolean;
  /** It grows with its content from here. */
  minHeight?: number;
  autoFocus?: boolean;
  onFocus?: () => void;
  onChange?: (html: string) => void;
}

const showsSomething = (node: HtmlNode): boolean =>
  typeof node === 'string'
    ? node.trim() !== ''
    : 'formula' in node || node.name === 'img' || node.children.some(showsSomething);

/** Without whatever acts in it; what an emptied editor leaves behind is the empty text. */
export function editedHtml(html: string) {
  const nodes = parseHtml(html);
  return nodes.some(showsSomething) ? htmlOf(nodes) : '';
}
