import { configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { StyleSheet, type ViewStyle } from 'react-native';
import { RichEditor as NativeEditor } from 'react-native-pell-rich-editor';
import { Layer } from '@/platform/input/Layer';
import { HtmlText } from '@/platform/views/HtmlText';
import { RichEditor } from '@/platform/views/RichEditor';

// A busy machine draws late.
configure({ asyncUtilTimeout: 20_000 });

const isPage = ({ type }: { type: string }) => type === 'WebView';

test('only a question that text can’t show is a web page, without fonts that it doesn’t use', async () => {
  const show = (html: string) => render(<HtmlText html={html} width={300} maxHeight={500} />);
  await show('<p>下列说法<b>错误</b>的是</p>A. 对');
  expect(screen.getByText('下列说法错误的是')).toBeTruthy();
  expect(screen.container.queryAll(isPage)).toEqual([]);

  // The page may take a while to appear, so it is waited for, and exactly one is allowed.
  await show('<p>已知 $x^2=4$</p>');
  const [page] = await waitFor(() => {
    const pages = screen.container.queryAll(isPage);
    expect(pages).toHaveLength(1);
    return pages;
  });
  const { html } = page!.props.source as { html: string };
  expect(html).toContain('已知');
  expect(html.length).toBeLessThan(80_000);
});

/** The page of the editor as its script finds it: `said` is what it tells the app. */
async function openEditor(initialHtml: string) {
  await render(<RichEditor initialHtml={initialHtml} />);
  const editor = () => screen.container.queryAll(isPage)[0]!;
  const said: string[] = [];
  const heard = new Map<string, (event: object) => void>();
  // Replaced when the script makes its observer. The caller gets a wrapper that looks this up at
  // the call, so it reaches the observer's callback and not this empty one.
  let changeSize = () => {};
  class Observer {
    constructor(tell: () => void) {
      changeSize = tell;
    }
    observe() {}
  }
  const page = {
    // Whatever id the script asks for, it gets an element 876 high, the height that the editor
    // must take over in the end.
    getElementById: () => ({ scrollHeight: 876 }),
    addEventListener: (name: string, listener: () => void) => heard.set(name, listener),
  };
  const script = editor().props.injectedJavaScript as string;
  new Function('document', 'ResizeObserver', 'ReactNativeWebView', script)(page, Observer, {
    postMessage: (text: string) => said.push(text),
  });
  // Hands over the latest message and takes it off the list. The script must have said something
  // before, or the event carries no data.
  const tell = () => fireEvent(editor(), 'message', { nativeEvent: { data: said.pop() } });
  return { editor, heard, changeSize: () => changeSize(), tell };
}

test('an edited text is as high as its pictures make it, once they have come', async () => {
  const { editor, changeSize, tell } = await openEditor('<img src="https://school/a.png">');
  changeSize();
  await tell();
  await waitFor(() =>
    expect(StyleSheet.flatten(editor().parent!.props.style as ViewStyle)).toMatchObject({ height: 876 }),
  );
});

test('a formula is pasted once, though the plain text of its page has it twice', async () => {
  const insert = jest.spyOn(NativeEditor.prototype, 'insertHTML').mockImplementation();
  const { heard, tell } = await openEditor('');
  const html = '<math><msqrt><mn>2</mn></msqrt></math><span aria-hidden="true">2</span>';
  const preventDefault = jest.fn();
  // The clipboard gives the same HTML for whatever type is asked, so the script can't fall back on
  // a plain text without the doubled 2.
  heard.get('paste')!({ clipboardData: { getData: () => html }, preventDefault, stopPropagation() {} });
  await tell();
  expect(preventDefault).toHaveBeenCalled();
  expect(insert).toHaveBeenCalledWith('\\(\\sqrt{2}\\)');
});

test('an edited text gives up the keyboard when something covers it', async () => {
  const leaves = jest.spyOn(NativeEditor.prototype, 'blurContentEditor').mockImplementation();
  const draw = (covered: boolean) => (
    <Layer covered={covered}>
      <RichEditor initialHtml="" />
    </Layer>
  );
  const { rerender } = await render(draw(false));
  const editor = screen.container.queryAll(isPage)[0]!;
  // The editor must first hear that it has the focus. That alone must not make it leave; being
  // covered afterwards must, and just once.
  await fireEvent(editor, 'message', { nativeEvent: { data: JSON.stringify({ type: 'CONTENT_FOCUSED' }) } });
  expect(leaves).not.toHaveBeenCalled();
  await rerender(draw(true));
  expect(leaves).toHaveBeenCalledTimes(1);
});
