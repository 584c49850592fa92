import { isPdf } from '@/domain/text';
import { longTimeout } from './client';
import { uploadWordUrlToPdfPath } from './paths';
import { readData } from './read';
import { write } from './write';

interface DocumentSource {
  fileUrl: string;
  /** 0: an earlier conversion will do. */
  isGetNew?: number;
}

const useConvertedDocument = readData<string, [DocumentSource]>((source) => ({
  path: uploadWordUrlToPdfPath,
  params: source,
  isBackground: true,
  enabled: source.fileUrl !== '' && !isPdf(source.fileUrl),
}));

/** Address of a document as PDF: its own, or that of the server's conversion once it is there. */
export function useUploadWordUrlToPdf(source: DocumentSource): string | undefined {
  const converted = useConvertedDocument(source);
  return isPdf(source.fileUrl) ? source.fileUrl : converted;
}

export const useUploadWordUrlToPdfMutation = write<DocumentSource, string>({
  path: uploadWordUrlToPdfPath,
  loading: '正在处理',
  timeout: longTimeout,
});
