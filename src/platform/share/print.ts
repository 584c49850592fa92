import * as Print from 'expo-print';
import { downloadName } from '@/domain/text/text';
import { files } from '@/platform/files/files';

/** What iOS says when somebody closes the print dialog. */
const givenUp = 'ERR_PRINT_INCOMPLETE';

/** Android's dialog would end the app over an address that doesn't answer. Its name is that of the print job. */
async function fetchDocument(address: string): Promise<string> {
  const path = `${files.folders.cache}/print/${downloadName(address)}`;
  await files.download(address, path);
  return path;
}

/** Hands the PDF at a path or web address to the system's print service; rejects when it can't be printed. */
export async function printPdf(address: string): Promise<void> {
  const uri = await files.address(address.startsWith('http') ? await fetchDocument(address) : address);
  await Print.printAsync({ uri }).catch((failure: { code?: string }) => {
    if (failure.code !== givenUp) throw failure;
  });
}
