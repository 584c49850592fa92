/*
 * Checks which entry a named choice opens on.
 */
import { renderHook } from '@testing-library/react';
import { useNamedChoice } from './useChapterChoice';

test('a choice opens on its start, which may be a number where the list has texts', () => {
  const semesters = [
    { id: '1', name: '上学期' },
    { id: '2', name: '下学期' },
  ];
  // The cast lets a number pass as an id; both sides are compared as strings, so 2 finds '2' at
  // place 1.
  const openedOn = (start?: unknown) =>
    renderHook(() => useNamedChoice(semesters, start as string)).result.current.item;
  expect([2, '2', undefined].map((start) => openedOn(start)?.name)).toEqual(['下学期', '下学期', '上学期']);
});
