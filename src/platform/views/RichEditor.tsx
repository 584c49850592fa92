import { useImperativeHandle, useRef, useState } from 'react';
import { RichEditor as NativeEditor } from 'react-native-pell-rich-editor';
import { escapeText } from '@/domain/text/html';
import { pastedHtml } from '@/domain/text/pasted';
import { onEditorFocus } from '@/platform/input/closeKeyboard';
import { editedHtml, type RichEditorProps } from './editedHtml';

const editorStyle = { cssText: 'img { max-width: 100%; height: auto }' };

/** The editor measures itself before its pictures have come, and then would show but their upper edge. */
const tellHeight = `
const content = document.getElementById('content');
new ResizeObserver(() =>
  ReactNativeWebView.postMessage(JSON.stringify({ type: 'OFFSET_HEIGHT', data: content.scrollHeight })),
).observe(content);
`;

/** As plain text, which is what the editor takes, a web page gives its formulas twice and in pieces. */
const tellFormulas = `
document.addEventListener('paste', (event) => {
  const html = event.clipboardData.getData('text/html');
  if (!html.includes('<math')) return;
  event.preventDefault();
  event.stopPropagation();
  ReactNativeWebView.postMessage(JSON.stringify({ type: 'FORMULAS', data: html }));
}, true);
`;

/** Text with pictures to edit in place; it has no toolbar. */
export function RichEditor(props: RichEditorProps) {
  const { ref, initialHtml, placeholder, readOnly, minHeight = 96, autoFocus, onFocus, onChange } = props;
  const editor = useRef<NativeEditor>(null);
  const [start] = useState(() => editedHtml(initialHtml));
  const insert = (html: string) => editor.current?.insertHTML(editedHtml(html));
  useImperativeHandle(ref, () => ({ insertImage: (address) => insert(`<img src="${escapeText(address)}">`) }));
  function takeFocus() {
    onEditorFocus(() => editor.current?.blurContentEditor());
    onFocus?.();
  }
  return (
    <NativeEditor
      ref={editor}
      initialContentHTML={start}
      initialHeight={minHeight}
      placeholder={placeholder}
      disabled={readOnly}
      initialFocus={autoFocus}
      onFocus={takeFocus}
      pasteAsPlainText
      editorStyle={editorStyle}
      injectedJavaScript={`${tellHeight}${tellFormulas}true`}
      onMessage={({ type, data }) => type === 'FORMULAS' && insert(pastedHtml(data as string))}
      onChange={(html) => onChange?.(editedHtml(html))}
    />
  );
}
