/*
 * Holds the pen's work to upper limits that are counted and not timed, so a slow machine doesn't
 * change the result: calls into SQLite, paths drawn again, characters searched for secrets. Each
 * test passes its count to `keepsTo`, which notes it and then checks it. The tests share one store
 * and run in order, since the drawing test shows the essay that the first one stored.
 */
import { writeFileSync } from 'node:fs';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, configure, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import type { TestInstance } from 'test-renderer';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { PointCanvasView } from '@/platform/pen/PointCanvasView';
import { store } from '@/platform/pen/store/inbox';
import { keep } from '@/platform/pen/store/keeping';
import { confirm, expectPage } from '@/platform/pen/store/pointStore';
import { runOf, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { fromSchool } from '@/platform/pen/store/testWriting';
import { openStorage, storage } from '@/platform/storage/storage';
import { useConnectWebSocket } from '@/service/socket';
import { setLoggedIn } from '@/store/loginChanges';
import { queryClient } from '@/store/queryClient';
import { sqliteCalls } from './system/sqlite';

// A busy machine draws late.
configure({ asyncUtilTimeout: 20_000 });

/**
 * Jest lifts the mock below above the imports, and lets its factory use an outer variable only if
 * the name begins with `mock`.
 */
let mockCleaned = 0;
jest.mock('@/domain/text/redact', () => {
  const { redact } = jest.requireActual<typeof import('@/domain/text/redact')>('@/domain/text/redact');
  // Adds the length first and then hands the text to the real function, so the result is the same
  // as without the count.
  return { redact: (text: string) => redact(((mockCleaned += text.length), text)) };
});

/** Work for a phone's one thread, counted; `npm run bench` shows the same figures. */
const figures: { what: string; measured: number; most: number }[] = [];
function keepsTo(most: number, what: string, measured: number) {
  // Noted before the check, so that a figure over its limit is also written out.
  figures.push({ what, measured, most });
  expect(measured).toBeLessThanOrEqual(most);
}
afterAll(() => {
  if (process.env.FIGURES) writeFileSync(process.env.FIGURES, JSON.stringify(figures));
});

const page = { owner: 'child', pi: 1203, pt: 5 };
/**
 * A line holds 100 strokes, so 2600 fill 26 lines. Stroke 250 stands at place 50 of the third
 * line: its x starts at 1500 + 50 * 170 = 10000, and its y lies up to 499 above 2000 + 2 * 900 =
 * 3800. The largest y, 24999, still fits 16 bits.
 */
const strokes = 2600;
const pointsOfStroke = 8;

/** An essay: line by line, each stroke with a bend at every point. */
const essay: StrokeRecord[] = Array.from({ length: strokes }, (_, stroke) =>
  fromSchool(1 + stroke * pointsOfStroke, pointsOfStroke, {
    points: Uint16Array.from({ length: 2 * pointsOfStroke }, (_, place) =>
      place % 2 ? 2000 + Math.floor(stroke / 100) * 900 + ((place * 7919) % 500) : 1500 + (stroke % 100) * 170 + place,
    ),
  }),
);

const callsOf = async (work: Promise<unknown>) => {
  const before = sqliteCalls.count;
  await work;
  return sqliteCalls.count - before;
};

test('strokes are stored, sent and confirmed together', async () => {
  const take = await expectPage(page);
  // One call for each stroke would make 2600, so the limit holds only if strokes go in together.
  keepsTo(60, `Calls into SQLite for a page of ${strokes} strokes`, await callsOf(take(essay)));

  // The same strokes again as those of an own pen, with nothing sent yet. They must be kept before
  // the school can confirm them.
  const waiting = essay.map((stroke) => ({ ...stroke, mac: 'own pen', owner: 'teacher', sent: 0, waiting: 'teacher' }));
  await keep(waiting);
  keepsTo(100, 'Calls into SQLite once the school has so many', await callsOf(confirm(waiting)));

  // Each pen has an owner of its own, so the 50 strokes belong to 50 pages. With a limit of 40
  // there can't be even one call for each.
  const ofClass = Array.from({ length: 50 }, (_, pen) => fromSchool(1, 25, { mac: `pen ${pen}`, owner: `${pen}` }));
  keepsTo(40, 'Calls into SQLite for a moment in which 50 students write', await callsOf(keep(ofClass)));
});

test('a point more draws no finished line again', async () => {
  const pageInfo = {
    ...{ token: '', userId: page.owner, userName: '', pageId: page.pi, pageType: '', pageTypeInt: page.pt },
    ...{ pageBgpUrl: '', downloadUrl: '', isQueryHistory: 1, isQueryAll: 1 },
  };
  await render(<PointCanvasView pageInfo={pageInfo} penWidth={1} />);
  const all = (type: RegExp, within: TestInstance = screen.container) =>
    within.queryAll((element) => type.test(element.type));
  const [view] = screen.container.queryAll(({ props }) => Boolean(props.onLayout));
  // Nothing is laid out in a test, so the canvas has to be told its size.
  await fireEvent(view!, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 552 } } });
  await waitFor(() => expect(all(/^RNSVGPath/).length).toBeGreaterThan(10));

  const drawingOf = (svg: TestInstance) => all(/^RNSVGPath/, svg).map(({ props }) => String(props.d));
  // One text for each picture, made of its paths, to find out later which pictures are no longer
  // the same.
  const before = all(/^RNSVGSvgView/).map((svg) => drawingOf(svg).join());
  // The essay's points are numbered 1 to 2600 * 8 = 20800, so this one is 20801, right after the
  // last.
  await act(() => store([fromSchool(1 + strokes * pointsOfStroke, 1)]));
  const changed = () =>
    all(/^RNSVGSvgView/)
      .map(drawingOf)
      .filter((paths) => !before.includes(paths.join()));
  await waitFor(() => expect(changed()).not.toEqual([]));
  // A vector picture is painted anew as a whole.
  keepsTo(3, 'Paths drawn again for one more point on a written page', changed().flat().length);
});

test('in a live stroke no secret is looked for', async () => {
  const socket: { readyState: number; close(): void; onmessage?(frame: object): void } = {
    readyState: 1,
    close: () => undefined,
  };
  // Put in place before the hook runs, so that the hook opens this socket and leaves its listener
  // on it, where the test can call it.
  globalThis.WebSocket = jest.fn(() => socket) as unknown as typeof WebSocket;
  await openStorage();
  storage.set(STORAGE_USER_LOGIN_TOKEN_KEY, 'token');
  setLoggedIn();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
  await renderHook(() => useConnectWebSocket(), { wrapper });
  const studentStrokes = essay.slice(0, 3).map(runOf);
  const message = { method: 'clientqueryNowOneMarkStorke', userOrStudentId: page.owner, studentStrokes };
  // Read after the login and the connection, so that what was searched on the way there doesn't
  // count.
  const before = mockCleaned;
  socket.onmessage!({ data: JSON.stringify(message) });
  keepsTo(0, 'Characters searched for secrets in a live stroke', mockCleaned - before);
});
