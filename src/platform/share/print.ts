import * as Print from 'expo-print';
import { files } from '@/platform/files/files';

/** What iOS says when somebody closes the print dialog. */
const givenUp = 'ERR_PRINT_INCOMPLETE';

/** Hands the PDF at a path or web address to the system's print service; rejects when it can't be printed. */
export async function printPdf(address: string): Promise<void> {
  const uri = await files.address(address);
  await Print.printAsync({ uri }).catch((failure: { code?: string }) => {
    if (failure.code !== givenUp) throw failure;
  });
}
