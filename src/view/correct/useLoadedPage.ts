import { useState } from 'react';
import { delay } from '@/domain/time/time';
import type { PageViewEvents } from '@/platform/pen/pointCanvas';

/** A save waits for a stamp's picture, and must not wait for ever. */
const patience = 15_000;

const nextFrame = () => new Promise((shown) => requestAnimationFrame(shown));

function watchLoading(hasPrint: boolean) {
  const events: Pick<PageViewEvents, 'onRequestCompleted' | 'onLoadImageCompleted'> = {};
  // After a failure the view asks again by itself.
  const strokes = new Promise<void>((done) => (events.onRequestCompleted = (isDone) => isDone && done()));
  const print = hasPrint && new Promise((done) => (events.onLoadImageCompleted = done));
  const giveUp = () => delay(patience).then(() => Promise.reject(new Error('The page has not come')));
  return { events, untilLoaded: () => Promise.race([Promise.all([strokes, print]).then(nextFrame), giveUp()]) };
}

/**
 * Tells whether handwriting is on its way to the canvas that gets `events`, and when print and handwriting of its first
 * page are there, and worth a picture.
 */
export function useLoadedPage(page?: { pageBgpUrl?: string }) {
  const [{ events, untilLoaded }] = useState(() => watchLoading(!!page?.pageBgpUrl));
  const [isLoading, requestStateCallback] = useState(false);
  return { events: { ...events, requestStateCallback }, isLoading, untilLoaded };
}
