import type { RefObject } from 'react';
import { Dimensions, type View } from 'react-native';
import { delay } from '@/domain/time/time';
import { captureView } from '@/platform/media/viewShot';
import { RNImageToPdf } from '@/platform/pdf/imageToPdf';
import { Toast } from '@/popup/Toast';
import { openShareView2 } from '@/service/share/ShareView2';

const pageWidth = 1200;
/** For the icons of a view that has only just been built. */
const settleMs = 100;

/** Makes a PDF of one page of the view, and offers to share it, unless the view has gone by then. */
export async function createPdf(frame: RefObject<View | null>) {
  await delay(settleMs);
  const { width, height } = Dimensions.get('window');
  try {
    // A JPEG goes into the PDF as it is; a PNG of this size takes seconds to unpack and pack again.
    const picture = await captureView(frame, 'jpg');
    const { filePath } = await RNImageToPdf.createPDFbyImages({
      imagePaths: [picture],
      name: '学业报告.pdf',
      maxSize: { width: pageWidth, height: Math.round((height / width) * pageWidth) },
      quality: 1,
    });
    if (frame.current) openShareView2({ title: '分享笔迹', filePath });
  } catch {
    if (frame.current) Toast.error('生成pdf失败');
  }
}
