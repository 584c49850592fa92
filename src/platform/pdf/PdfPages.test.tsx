/*
 * Unmounts the page view right after its first render, before its asynchronous opening can finish,
 * and expects the late document to be destroyed.
 */
import { render, waitFor } from '@testing-library/react';
import { openPdf } from './pdf.web';
import { PdfPages } from './PdfPages.web';

jest.mock('./pdf.web', () => ({ openPdf: jest.fn() }));

test('a document that comes after its view has gone is let go of', async () => {
  const destroy = jest.fn();
  // Holds just what opening touches: a first page with a size, and destroy.
  const pdf = { getPage: async () => ({ getViewport: () => ({ width: 210, height: 297 }) }), destroy };
  jest.mocked(openPdf).mockResolvedValue(pdf as never);
  const { unmount } = render(<PdfPages source="https://host/a.pdf" />);
  unmount();
  await waitFor(() => expect(destroy).toHaveBeenCalled());
});
