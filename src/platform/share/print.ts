import * as Print from 'expo-print';
import { files } from '@/platform/files/files';

/** Hands the PDF at a path or web address to the system's print service; rejects when it refuses. */
export const printPdf = async (address: string) => Print.printAsync({ uri: await files.address(address) });
