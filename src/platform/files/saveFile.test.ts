import { files } from './files';
import { saveFile } from './saveFile.web';

test.each([
  ['/external/第3单元#1.xlsx', '第3单元#1.xlsx'],
  [`file:///cache/${encodeURIComponent('月考 50%.pdf')}`, '月考 50%.pdf'],
])('%s is saved as %s', async (path, name) => {
  jest.spyOn(files, 'address').mockResolvedValue('blob:file');
  const saved: string[] = [];
  jest.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download);
  });
  await saveFile(path);
  expect(saved).toEqual([name]);
});
