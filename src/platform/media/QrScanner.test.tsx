/*
 * Renders the web scanner with a mocked readCode that fails once and then finds a code.
 */
import { render, waitFor } from '@testing-library/react';
import { QrScanner } from './QrScanner.web';
import { readCode } from './readCode.web';

jest.mock('./readCode.web', () => ({ readCode: jest.fn() }));

test('a code is read although the reader could not be loaded at first', async () => {
  // The test's DOM has no playing video, and the scanner skips reading while the width is 0.
  Object.defineProperty(HTMLVideoElement.prototype, 'videoWidth', { value: 1280 });
  jest.mocked(readCode).mockRejectedValueOnce(new Error('Loading failed')).mockResolvedValue('smQrId=1');
  const onCode = jest.fn();
  render(<QrScanner active onCode={onCode} />);
  await waitFor(() => expect(onCode).toHaveBeenCalledWith('smQrId=1'));
});
