/*
 * Checks that the file name carries the ending of the address exactly once, whether or not the
 * given name has it.
 */
import { files } from '@/platform/files/files';
import { downloadDocument } from './downloadDocument';

test.each(['减分卡.pdf', '减分卡'])('%s is fetched into a file with one ending', async (name) => {
  jest.spyOn(files, 'download').mockResolvedValue();
  expect(await downloadDocument(name, 'https://school/files/a.pdf')).toMatch(/\/减分卡_\d+\.pdf$/);
});
