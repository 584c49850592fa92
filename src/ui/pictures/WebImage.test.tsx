/*
 * Checks when `WebImage` tries an address and when it falls back to its placeholder.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { CachedImageProps } from '@/platform/media/CachedImage';
import { WebImage } from './WebImage';

// The address becomes the `alt` text, by which a test finds the picture and makes it fail.
jest.mock('@/platform/media/CachedImage', () => ({
  CachedImage: ({ uri, onError }: CachedImageProps) => <img alt={uri} onError={onError} />,
}));

test('loads web addresses only, and after a failure the next one', () => {
  const { rerender } = render(<WebImage uri="/files/a.png" />);
  expect(screen.queryByRole('img')).toBeNull();
  rerender(<WebImage uri="https://host/a.png" />);
  fireEvent.error(screen.getByAltText('https://host/a.png'));
  expect(screen.queryByRole('img')).toBeNull();
  // The same instance still remembers the failure, but this address differs from the failed one.
  rerender(<WebImage uri="https://host/a.png?signed=anew" />);
  expect(screen.getByRole('img')).toBeTruthy();
});
