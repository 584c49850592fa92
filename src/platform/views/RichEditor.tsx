import { useImperativeHandle, useRef, useState } from 'react';
import { RichEditor as NativeEditor } from 'react-native-pell-rich-editor';
import { escapeText } from '@/domain/text/html';
import { onEditorFocus } from '@/platform/input/closeKeyboard';
import { editedHtml, type RichEditorProps } from './editedHtml';

const editorStyle = { cssText: 'img { max-width: 100%; height: auto }' };

/** The editor measures itself before its pictures have come, and then would show but their upper edge. */
const tellHeight = `
const content = document.getElementById('content');
new ResizeObserver(() =>
  ReactNativeWebView.postMessage(JSON.stringify({ type: 'OFFSET_HEIGHT', data: content.scrollHeight })),
).observe(content);
true`;

/** Text with pictures to edit in place; it has no toolbar. */
export function RichEditor(props: RichEditorProps) {
  const { ref, initialHtml, placeholder, readOnly, minHeight = 96, autoFocus, onFocus, onChange } = props;
  const editor = useRef<NativeEditor>(null);
  const [start] = useState(() => editedHtml(initialHtml));
  useImperativeHandle(ref, () => ({
    insertImage: (address) => editor.current?.insertHTML(editedHtml(`<img src="${escapeText(address)}">`)),
  }));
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
      injectedJavaScript={tellHeight}
      onChange={(html) => onChange?.(editedHtml(html))}
    />
  );
}
