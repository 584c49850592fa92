import { longTimeout } from '@/api/core/client';
import { uploadWordUrlToPdfPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import { isPdf } from '@/domain/text/text';

interface DocumentSource {
  fileUrl: string;
  /** 0: an earlier conversion will do. */
  isGetNew?: number;
}

const useConvertedDocument = read<string, [DocumentSource]>((source) => ({
  path: uploadWordUrlToPdfPath,
  params: source,
  isBackground: true,
  enabled: source.fileUrl !== '' && !isPdf(source.fileUrl),
}));

/** Address of a document as PDF: its own, or that of the server's conversion once it is there. */
export function useUploadWordUrlToPdf(source: DocumentSource) {
  const conversion = useConvertedDocument(source);
  return { pdf: isPdf(source.fileUrl) ? source.fileUrl : (conversion.data ?? undefined), conversion };
}

export const useUploadWordUrlToPdfMutation = write<DocumentSource, string>({
  path: uploadWordUrlToPdfPath,
  loading: '正在处理',
  timeout: longTimeout,
});
