/*
 * Checks that two announcements count as two buttons although copies are drawn beside them, and
 * that a copy opens what it shows.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { navigate } from '@/nav/navigation';
import { Bander } from './Bander';

jest.mock('@/nav/navigation', () => ({ navigate: jest.fn() }));
jest.mock('@/api/shell/banners', () => ({
  useImageVideos: () => ['first', 'last'].map((name) => ({ imageUrl: '', videoUrl: `${name}.mp4` })),
}));

test('an announcement opens also while they turn from one end to the other, and is told once', () => {
  render(<Bander type={1} />);
  expect(screen.getAllByRole('button')).toHaveLength(2);
  // The first page is the copy of the last banner, which a query by role skips unless hidden
  // elements are included.
  const [copyOfLast] = screen.getAllByRole('button', { hidden: true });
  fireEvent.click(copyOfLast!);
  expect(navigate).toHaveBeenCalledWith('VideoPlayer', { videoUrl: 'last.mp4' });
});
