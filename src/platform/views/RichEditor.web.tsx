/*
 * Lets the user edit HTML in a `contentEditable` element, which holds the current text itself;
 * React only gives it the start. Typing, pasting and inserted pictures all end in an input event,
 * from which `report` reads the field, cleans its HTML and hands it to `onChange`. The last cursor
 * is kept on the side, so that an insertion finds its place after the focus has gone elsewhere.
 */
import { useEffect, useImperativeHandle, useRef, useState, type ClipboardEvent } from 'react';
import { escapeText } from '@/domain/text/html';
import { pastedHtml } from '@/domain/text/pasted';
import { editedHtml, type RichEditorProps } from './editedHtml';
// Brings the style of the class "html-text".
import './HtmlText';

const padding = 10;
const hint = { position: 'absolute', padding, color: '#999FA3', pointerEvents: 'none' } as const;

export function RichEditor(props: RichEditorProps) {
  const { ref, initialHtml, placeholder, readOnly, minHeight = 96, autoFocus, onFocus, onChange } = props;
  const field = useRef<HTMLDivElement>(null);
  const cursor = useRef<Range>(undefined);
  // Kept in state so that each render passes the same object: React then has no cause to write the
  // field anew, which would drop what was typed.
  const [start] = useState(() => ({ __html: editedHtml(initialHtml) }));
  const [isEmpty, setEmpty] = useState(!start.__html);
  useEffect(() => {
    if (autoFocus) field.current?.focus({ preventScroll: true });
  }, [autoFocus]);

  // An emptied field may still hold `<br>`; `editedHtml` makes that "", which brings the hint
  // back. During a composition only the hint is hidden, and the report waits for its end.
  function report() {
    const html = editedHtml(field.current?.innerHTML ?? '');
    setEmpty(!html);
    onChange?.(html);
  }
  function rememberCursor() {
    // A selection outside the field changes nothing, so the earlier place stays. The clone is
    // apart from the selection's own range.
    const selection = getSelection();
    if (selection?.rangeCount && field.current?.contains(selection.anchorNode))
      cursor.current = selection.getRangeAt(0).cloneRange();
  }
  /** As if it were typed: only that can be undone. */
  function insert(html: string) {
    rememberCursor();
    const range = cursor.current ?? new Range();
    // Never focused yet: `collapse()` without an argument goes to the end of the range, so the
    // insertion lands behind the existing text.
    if (!cursor.current && field.current) {
      range.selectNodeContents(field.current);
      range.collapse();
    }
    // The command acts on the document's selection, so the field gets the focus first and then the
    // remembered range.
    field.current?.focus({ preventScroll: true });
    getSelection()?.removeAllRanges();
    getSelection()?.addRange(range);
    document.execCommand('insertHTML', false, editedHtml(html));
  }
  function paste(event: ClipboardEvent) {
    event.preventDefault();
    const given = (type: string) => event.clipboardData.getData(type);
    // Plain text serves only if the HTML yields nothing: "a<b", a line break and "c" become
    // `a&lt;b<br>c`.
    if (!readOnly) insert(pastedHtml(given('text/html')) || escapeText(given('text/plain')).replaceAll('\n', '<br>'));
  }
  useImperativeHandle(ref, () => ({ insertImage: (address) => insert(`<img src="${escapeText(address)}">`) }));

  return (
    <div className="html-text" style={{ position: 'relative' }}>
      {isEmpty && <div style={hint}>{placeholder}</div>}
      <div
        ref={field}
        role="textbox"
        aria-multiline
        aria-readonly={readOnly}
        aria-placeholder={placeholder}
        contentEditable={!readOnly}
        dangerouslySetInnerHTML={start}
        style={{ minHeight, padding, boxSizing: 'border-box', outline: 'none', userSelect: 'text' }}
        onInput={({ nativeEvent }) => ((nativeEvent as InputEvent).isComposing ? setEmpty(false) : report())}
        onCompositionEnd={report}
        onFocus={onFocus}
        onBlur={rememberCursor}
        onPaste={paste}
        onDrop={(event) => event.preventDefault()}
      />
    </div>
  );
}
