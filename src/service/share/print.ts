import { useUploadWordUrlToPdfMutation } from '@/api/shell/documents';
import { isPdf } from '@/domain/text/text';
import { printPdf } from '@/platform/share/print';
import { Toast } from '@/popup/Toast';

/** Prints the PDF at a path or web address. */
export async function handlerPrintFile(address: string) {
  if (!isPdf(address)) {
    Toast.error('文件格式错误');
    return;
  }
  const endLoading = Toast.loading('正在处理');
  await printPdf(address).then(endLoading, () => Toast.error('处理异常'));
}

/** Prints a document; the server makes a PDF of it first where it is none. */
export async function printDocument(address: string) {
  if (isPdf(address)) await handlerPrintFile(address);
  else await useUploadWordUrlToPdfMutation.send({ fileUrl: address }).then(handlerPrintFile, () => undefined);
}
