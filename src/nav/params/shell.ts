import type { PaperDocument } from '@/domain/works/paperDocument';

export interface ShellParams {
  PermissionDescription: { title: string; message: string };
  ImageViewer: { imageUrls: (string | null | undefined)[]; index?: number };
  WebView: { title: string; uri: string };
  Log: { key?: string };
  VolumeSuccess: PaperDocument;
  PreviewPdf: Omit<PaperDocument, 'qbrId'> & {
    qbrId?: string;
    /** The PDF can be shared from the header. */
    share?: boolean;
    /** The document was shown before and may have changed since. */
    needReload?: boolean;
  };
}
