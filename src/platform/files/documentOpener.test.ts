/*
 * Checks that `openDocument` passes path and type on to the host's opener and rejects with its
 * message.
 */
import { openDocument } from './documentOpener.ts';

const mockOpen = jest.fn();
// `mockOpen` is wrapped because jest lifts this call above the constant.
jest.mock('@/platform/host', () => ({
  hostModule: (name: string, ours: object) =>
    name === 'DocumentOpener' ? { open: (...given: unknown[]) => mockOpen(...given) } : ours,
}));
jest.mock('expo-file-system', () => ({}));

it('has the host’s opener open a document, and tells of its refusal', async () => {
  mockOpen.mockRejectedValue(new Error('没有可用的应用'));
  await expect(openDocument('/a.pdf', 'application/pdf')).rejects.toThrow('没有可用的应用');
  expect(mockOpen).toHaveBeenCalledWith('/a.pdf', 'application/pdf');
});
