/*
 * Shows HTML in one of two ways, chosen by its content. The text is parsed into nodes, and if
 * `paragraphsOf` can express them, plain `Text` elements draw them without a web view. Otherwise
 * `HtmlPage` builds a whole document, loads it into a web view and takes its height from the
 * messages that the page sends back.
 */
import { useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import WebView from 'react-native-webview';
import { clamp } from '@/domain/numbers';
import { htmlOf, parseHtml, type HtmlNode } from '@/domain/text/html';
import { paragraphsOf } from '@/domain/text/paragraphs';
import { loadFormulas } from './formulas';
import { htmlStyle } from './htmlStyle';

export interface HtmlTextProps {
  /** Text from outside: whatever acts in it is left out. */
  html: string;
  width: number;
  maxHeight: number;
}

/**
 * Reports again whenever the body changes its size, as when a picture arrives late. The closing
 * `true` gives the injected script a plain value to end on, which the web view asks for.
 */
const tellHeight = `
new ResizeObserver(() => ReactNativeWebView.postMessage(String(document.body.scrollHeight))).observe(document.body);
true`;

const hasFormula = (node: HtmlNode): boolean =>
  typeof node !== 'string' && ('formula' in node || node.children.some(hasFormula));

/**
 * The formula engine is loaded only if some node, at whatever depth, holds a formula. `flow-root`
 * keeps the margins of the first and last element inside the body, so that the measured height
 * includes them. The policy lets no script of the page load; the formulas' fonts have to come as
 * data addresses.
 */
async function pageOf(nodes: HtmlNode[]) {
  const formulas = nodes.some(hasFormula) ? await loadFormulas() : undefined;
  const markup = htmlOf(nodes, formulas?.markup);
  return `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; img-src https: http: data:; style-src 'unsafe-inline'; font-src data:">
<style>body { margin: 0; display: flow-root } ${htmlStyle} ${formulas?.style(markup) ?? ''}</style>
<body class="html-text">${markup}`;
}

/** Text with formulas, tables and pictures, as high as it needs to be. */
export function HtmlText({ html, width, maxHeight }: HtmlTextProps) {
  const nodes = useMemo(() => parseHtml(html), [html]);
  const paragraphs = useMemo(() => paragraphsOf(nodes), [nodes]);
  if (!paragraphs) return <HtmlPage nodes={nodes} width={width} maxHeight={maxHeight} />;
  return (
    <View style={{ width, maxHeight, overflow: 'hidden' }} pointerEvents="none">
      {paragraphs.map(({ parts, textAlign, isSpaced }, place) => (
        <Text key={place} style={{ textAlign, marginBottom: isSpaced ? 4 : 0 }}>
          {parts.map(({ text, look }, part) => (
            <Text key={part} style={{ ...look, lineHeight: 1.6 * look.fontSize }}>
              {text}
            </Text>
          ))}
        </Text>
      ))}
    </View>
  );
}

/**
 * A component of its own because `HtmlText` returns early for paragraphs, and hooks may not stand
 * behind such a return.
 */
function HtmlPage({ nodes, width, maxHeight }: Omit<HtmlTextProps, 'html'> & { nodes: HtmlNode[] }) {
  const [page, setPage] = useState<string>();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    // Building is asynchronous: a page begun for earlier nodes must not replace the one for the
    // present nodes.
    let isLatest = true;
    void pageOf(nodes).then((next) => isLatest && setPage(next));
    return () => void (isLatest = false);
  }, [nodes]);
  if (page === undefined) return <ActivityIndicator />;
  // Height is 0 until the first message, so the view starts 1 high and can lay out and measure its
  // page. With `maxHeight` 300, a page of 420 is cut at 300.
  return (
    <View style={{ width, height: clamp(height, 1, maxHeight) }} pointerEvents="none">
      <WebView
        source={{ html: page }}
        originWhitelist={['about:blank']}
        injectedJavaScript={tellHeight}
        onMessage={({ nativeEvent }) => setHeight(Number(nativeEvent.data))}
        scrollEnabled={false}
        showsVerticalScrollIndicator={false}
        showsHorizontalScrollIndicator={false}
        style={{ backgroundColor: 'transparent' }}
      />
    </View>
  );
}
