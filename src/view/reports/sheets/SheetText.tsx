import { escape2Html } from '@/domain/text/html';
import { TopicView } from '@/ui/content/TopicView';
import { useColumnWidth } from '@/ui/layout/column';

interface SheetTextProps {
  html?: string;
  zoomScale?: number;
  /** The width that what stands beside it takes. */
  inset?: number;
}

/** A question, key or analysis, whole. */
export const SheetText = ({ html, zoomScale, inset = 32 }: SheetTextProps) => (
  <TopicView
    html={escape2Html(html) || undefined}
    maxWidth={useColumnWidth('list') - inset}
    zoomScale={zoomScale}
    placeholder="无"
    showFullImage
  />
);
