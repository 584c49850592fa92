import { useEffect, useState } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { escape2Html, parseHtml, type HtmlNode } from '@/domain/text/html';
import { HtmlText } from '@/platform/views/HtmlText';
import { colors } from '@/ui/colors';
import { fetchAllImageSizeFromContent } from './fetchAllImageSizeFromContent';
import { TopicImgView, type PictureSizes } from './TopicImgView';

interface TopicViewProps {
  /** A question's text, answer or explanation as the server sends it. */
  html?: string | null;
  maxWidth: number;
  /** Shown when there is no `html`. */
  placeholder?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Percent at which pictures are shown; a text with pictures lays them out by itself. */
  zoomScale?: number | null;
  /** Keep pictures within `maxWidth`. */
  showFullImage?: boolean;
}

const maxHeight = 3000;
const blocks = new Set(['p', 'div', 'tr', 'li', 'center', 'blockquote']);

const hasText = (html: string) => html.replace(/<[^>]*>/g, '') !== '';

/** The pictures of a question without text, line by line. */
function pictureLines(nodes: HtmlNode[]): string[][] {
  const lines: string[][] = [[]];
  const visit = (node: HtmlNode) => {
    if (typeof node === 'string' || 'formula' in node) return;
    const isBlock = blocks.has(node.name);
    if (isBlock || node.name === 'br') lines.push([]);
    if (node.attributes.src) lines.at(-1)!.push(node.attributes.src);
    node.children.forEach(visit);
    if (isBlock) lines.push([]);
  };
  nodes.forEach(visit);
  return lines.filter((line) => line.length > 0);
}

/** A question with its formulas and pictures. */
export function TopicView({ html, placeholder, containerStyle, ...pictures }: TopicViewProps) {
  const content = () => {
    if (html == null) return <Text style={styles.text}>{placeholder}</Text>;
    if (hasText(html)) return <HtmlText html={html} width={pictures.maxWidth} maxHeight={maxHeight} />;
    return <PicturesOnly html={html} {...pictures} />;
  };
  return <View style={[styles.box, containerStyle]}>{content()}</View>;
}

type PicturesOnlyProps = Omit<TopicViewProps, 'placeholder' | 'containerStyle'> & { html: string };

function PicturesOnly({ html, ...picture }: PicturesOnlyProps) {
  const [sizes, setSizes] = useState<PictureSizes>();
  useEffect(() => {
    let isShown = true;
    // Decoded, the addresses are those of the parsed pictures.
    void fetchAllImageSizeFromContent(escape2Html(html), (read) => isShown && setSizes(read));
    return () => void (isShown = false);
  }, [html]);
  return pictureLines(parseHtml(html)).map((line, index) => (
    <View key={index} style={styles.line}>
      {line.map((uri, place) => (
        <TopicImgView key={place} {...picture} uri={uri} totalImgInfo={sizes} />
      ))}
    </View>
  ));
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' },
  text: { fontSize: 16, color: colors.text },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
});
