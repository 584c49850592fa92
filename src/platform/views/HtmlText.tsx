import { useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import WebView from 'react-native-webview';
import { clamp } from '@/domain/numbers';
import { htmlOf, parseHtml, type HtmlNode } from '@/domain/text/html';
import { loadFormulas } from './formulas';
import { htmlStyle } from './htmlStyle';

export interface HtmlTextProps {
  /** Text from outside: whatever acts in it is left out. */
  html: string;
  width: number;
  maxHeight: number;
}

const tellHeight = `
new ResizeObserver(() => ReactNativeWebView.postMessage(String(document.body.scrollHeight))).observe(document.body);
true`;

const hasFormula = (node: HtmlNode): boolean =>
  typeof node !== 'string' && ('formula' in node || node.children.some(hasFormula));

async function pageOf(html: string) {
  const nodes = parseHtml(html);
  const formulas = nodes.some(hasFormula) ? await loadFormulas() : undefined;
  return `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; img-src https: http: data:; style-src 'unsafe-inline'; font-src data:">
<style>body { margin: 0 } ${htmlStyle} ${formulas?.style ?? ''}</style>
<body class="html-text">${htmlOf(nodes, formulas?.markup)}`;
}

/** Text with formulas, tables and pictures, as high as it needs to be. */
export function HtmlText({ html, width, maxHeight }: HtmlTextProps) {
  const [page, setPage] = useState<string>();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    let isLatest = true;
    void pageOf(html).then((next) => isLatest && setPage(next));
    return () => void (isLatest = false);
  }, [html]);
  if (page === undefined) return <ActivityIndicator />;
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
