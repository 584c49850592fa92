/*
 * Checks under which name `saveFile` offers a file, and that a refused fetch offers none. Clicks
 * on links are replaced by noting the link's `download` name in `saved`.
 */
import { files } from './files';
import { saveFile } from './saveFile.web';

const saved: string[] = [];
beforeEach(() => {
  saved.length = 0;
  jest.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download);
  });
});

test.each([
  ['/external/第3单元#1.xlsx', '第3单元#1.xlsx'],
  [`file:///cache/${encodeURIComponent('月考 50%.pdf')}`, '月考 50%.pdf'],
])('%s is saved as %s', async (path, name) => {
  jest.spyOn(files, 'address').mockResolvedValue('blob:file');
  await saveFile(path);
  expect(saved).toEqual([name]);
});

test('what the server refuses is not saved in place of the file', async () => {
  globalThis.fetch = async () => ({ ok: false, status: 404, blob: async () => new Blob(['Not found']) }) as Response;
  URL.createObjectURL = () => 'blob:refusal';
  await expect(saveFile('https://host/35班.png')).rejects.toThrow('404');
  expect(saved).toEqual([]);
});
