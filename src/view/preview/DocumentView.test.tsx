/*
 * Drives `DocumentView` through the load and error callbacks it hands to a mocked `PdfView`, and
 * checks which state covers the page.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { PdfView } from '@/platform/pdf/PdfView';
import { DocumentView } from './DocumentView';

jest.mock('@/platform/pdf/PdfView', () => ({ PdfView: jest.fn(() => null) }));

/**
 * The newest props: `onLoadComplete` and `onError` close over the `pdf` of their render, so read
 * them again after a `rerender`.
 */
const viewer = () => jest.mocked(PdfView).mock.lastCall![0];
const idle = { isLoading: false, isFetching: false, isError: false, refetch: jest.fn() };
const retry = jest.fn();
const view = (pdf?: string, conversion = idle) => (
  <DocumentView name="月考" pdf={pdf} conversion={conversion} isFetchedAnew={false} onLoad={jest.fn()} retry={retry} />
);

test('answers that fail to load don’t leave the questions in their place', () => {
  const { rerender } = render(view('questions.pdf'));
  expect(screen.queryByRole('progressbar')).not.toBeNull();
  act(() => viewer().onLoadComplete!());
  expect(screen.queryByRole('progressbar')).toBeNull();
  rerender(view('answers.pdf'));
  expect(screen.queryByRole('progressbar')).not.toBeNull();
  act(() => viewer().onError!());
  fireEvent.click(screen.getByText('重新加载'));
  expect(retry).toHaveBeenCalled();
  // The questions were the last to load, and only the answers' address is marked as failed, so
  // going back shows no error.
  rerender(view('questions.pdf'));
  expect(screen.queryByText('重新加载')).toBeNull();
});

test('a document that the school is still writing is no blank page', () => {
  render(view());
  expect(screen.queryByText(/还在生成/)).not.toBeNull();
});

test('a failed conversion is asked for again', () => {
  // Without a `pdf` the state comes from `conversion`, so the button calls its `refetch` and not
  // `retry`.
  render(view(undefined, { ...idle, isError: true }));
  fireEvent.click(screen.getByText('重新加载'));
  expect(idle.refetch).toHaveBeenCalled();
});
