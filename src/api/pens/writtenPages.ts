import { file_list_key, userMarkCanvasDatasKey } from '@/api/core/keys';
import { cleanStrokeFileV2, queryOneMaskPagePath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import { workStateKeys } from '@/api/works/workKeys';
import type { MaskPageDomain } from '@/domain/pens/maskPage';

export const useOneMaskPage = read<MaskPageDomain, [pt: number, pageId?: number]>((pt, pageId) => ({
  path: queryOneMaskPagePath,
  params: { pt, pageId },
  isBackground: true,
  enabled: !!pageId,
}));

interface PageQuestion {
  pt: number;
  pageId: number;
  studentId?: string;
  /** The caller's own mark on the question. */
  key?: string;
}

export const useOneMaskPageMutation = write<PageQuestion, MaskPageDomain | null>({
  path: queryOneMaskPagePath,
  isBackground: true,
});

/** The page that a pen writes on. A school may refuse one that it doesn't know, or answer with nothing. */
export async function findWrittenPage(question: PageQuestion) {
  const page = await useOneMaskPageMutation.send(question).catch(() => undefined);
  return page?.pageId === question.pageId ? page : undefined;
}

export interface CleanStrokesRequest {
  /** Of the first page. */
  paperType?: string;
  userOrStudentDomains: { userOrStudentId: string; name?: string }[];
  maskPageDomains: (Pick<MaskPageDomain, 'pageId' | 'pageNumber' | 'paperType'> & { userType: number })[];
  /** 4 in the parents' client, 2 in the teachers'. */
  userType: number;
  isCleanSfs: 0;
  /** The school keeps a record of what was there. */
  isHistory: boolean;
}

/** Clears pages at the school; this device's copy follows, and only then the word of success. */
export const usecleanStrokeFileMutationV3 = write<CleanStrokesRequest>({
  path: cleanStrokeFileV2,
  loading: '正在清除',
  refresh: [file_list_key, userMarkCanvasDatasKey, ...workStateKeys],
});
