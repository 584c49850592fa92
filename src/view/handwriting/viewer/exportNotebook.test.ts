/*
 * Checks which pages `exportNotebook` puts into the PDF, what it says when there is nothing to
 * share, and that it drops its work once the user has moved on. Pictures, PDF making, sharing and
 * messages are mocked, and the stroke query is spied on, so the tests observe just the calls
 * between them. `mockRoute` plays the screen on top, and changing it during an export stands for
 * leaving the notebook.
 */
import { queryStrokesFilesMutation } from '@/api/notebooks/notebooks';
import { generateLatestImage } from '@/pen/penService';
import { RNImageToPdf } from '@/platform/pdf/imageToPdf';
import { Toast } from '@/popup/Toast';
import { openShareView2 } from '@/service/share/ShareView2';
import { exportNotebook } from './exportNotebook';

jest.mock('@/pen/penService', () => ({ generateLatestImage: jest.fn() }));
jest.mock('@/service/share/ShareView2', () => ({ openShareView2: jest.fn() }));
jest.mock('@/platform/pdf/imageToPdf', () => ({ RNImageToPdf: { createPDFbyImages: jest.fn() } }));
jest.mock('@/popup/Toast');
/**
 * Jest hoists `jest.mock` above this line and lets a factory use outer variables whose names begin
 * with `mock`. It is read only when `currentOrigin` is called, by which time it is set.
 */
let mockRoute = 'notebook';
jest.mock('@/nav/origin', () => ({
  currentOrigin: () => {
    // Remembers the route at the time of the call, so `isOnTop` turns false as soon as `mockRoute`
    // changes.
    const begunAt = mockRoute;
    return { isOnTop: () => mockRoute === begunAt };
  },
}));

/**
 * Gives the ids 1 to 4, with page 2 alone on B5, so the written pages have to be collected from
 * two paper types.
 */
const pages = ['A4', 'B5', 'A4', 'A4'].map((paperType, place) => ({ pageId: place + 1, paperType, paperTypeInt: 5 }));
const picture = jest.mocked(generateLatestImage);

beforeEach(() => {
  // Clears recorded calls but not implementations, so the defaults are set anew below; otherwise
  // the empty pictures of one case would remain for the next.
  jest.clearAllMocks();
  jest.mocked(Toast.loading).mockReturnValue(jest.fn());
  picture.mockImplementation(async (_token, _writer, pageId) => `${pageId}.png`);
  jest.mocked(RNImageToPdf.createPDFbyImages).mockResolvedValue({ filePath: 'made.pdf' });
  // A4 answers with page 4 before page 1 and leaves out page 3, so the expected 1, 2, 4 shows both
  // the sorting and the dropping of unwritten pages.
  jest
    .spyOn(queryStrokesFilesMutation, 'send')
    .mockImplementation(async ({ paperType }) =>
      paperType === 'A4' ? [{ pageId: 4 }, { pageId: 1 }] : [{ pageId: 2 }],
    );
});

test('the written pages of every paper type are shared in their order, once for two taps', async () => {
  await Promise.all([exportNotebook('备课本', pages, 'me'), exportNotebook('备课本', pages, 'me')]);
  // `toMatchObject` also compares the length of arrays, so a second PDF from the second tap would
  // fail here.
  expect(jest.mocked(RNImageToPdf.createPDFbyImages).mock.calls).toMatchObject([
    [{ imagePaths: ['1.png', '2.png', '4.png'], name: '备课本笔迹记录.pdf' }],
  ]);
  expect(openShareView2).toHaveBeenCalledWith({ title: '导出笔迹', filePath: 'made.pdf' });
});

test.each([
  ['no pages', [], () => undefined, '暂无笔迹'],
  ['only empty pictures', pages, () => picture.mockResolvedValue(''), '暂无笔迹'],
  ['a picture that fails', pages, () => picture.mockRejectedValueOnce(new Error('offline')), '生成pdf失败'],
])('with %s nothing is shared', async (_, given, prepare, text) => {
  // Runs after `beforeEach`, so it overrides the defaults. In the last case one picture fails and
  // the others succeed, yet nothing is shared.
  prepare();
  await exportNotebook('备课本', given, 'me');
  expect(Toast.error).toHaveBeenCalledWith(text);
  expect(openShareView2).not.toHaveBeenCalled();
});

test('whoever has left the notebook is offered nothing of it, and can export the next one at once', async () => {
  const earlier = exportNotebook('备课本', pages, 'me');
  // Has to change between the two calls, with no `await` before it, so that the first export is
  // still under way when its screen is left.
  mockRoute = 'another notebook';
  const next = exportNotebook('练习本', pages.slice(0, 2), 'me');
  await Promise.all([earlier, next]);
  expect(jest.mocked(RNImageToPdf.createPDFbyImages).mock.calls).toMatchObject([[{ name: '练习本笔迹记录.pdf' }]]);
  expect(openShareView2).toHaveBeenCalledTimes(1);
});
