/*
 * Shares as a PDF those pages of a notebook that one writer has written on. The written pages are
 * looked up when pagesOf is called, not when the export is asked for, with one request after
 * another, one for each paper type.
 */
import { queryStrokesFilesMutation } from '@/api/notebooks/notebooks';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { sharePagesAsPdf } from '@/view/tea_pen/sharePagesAsPdf';

/** The school answers for one paper type at a time. */
async function writtenPages(pages: MaskPageDomain[], userOrStudentId: string) {
  const written = new Set<MaskPageDomain>();
  for (const paperType of new Set(pages.map((page) => page.paperType))) {
    const asked = pages.filter((page) => page.paperType === paperType);
    const pageIds = asked.map(({ pageId }) => pageId);
    const files = await queryStrokesFilesMutation.send({ pageIds, paperType, userOrStudentId });
    for (const page of asked) if (files?.some(({ pageId }) => pageId === page.pageId)) written.add(page);
  }
  // Filtering the given list keeps its order, which the grouping would lose: pages of types A, B,
  // A stay A, B, A.
  return pages.filter((page) => written.has(page)).map((page) => ({ ...page, userOrStudentId, isQueryHistory: 1 }));
}

export const exportNotebook = (title: string | undefined, pages: MaskPageDomain[], writerId: string) =>
  sharePagesAsPdf({ title, pagesOf: () => writtenPages(pages, writerId) });
