/*
 * Tests which page the viewer shows as the school's answer, the pen and swipes compete for it. The
 * page inside the pager is mocked: it records its properties in `mockShown`, so the tests read the
 * page on show there and call `onEnded` to swipe. Pen points enter through the real store, and the
 * lookup of an unknown page is answered by a spy.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { useOneMaskPageMutation } from '@/api/pens/writtenPages';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { AppearedContext } from '@/nav/useViewDidAppear';
import { openStorage } from '@/platform/storage/storage';
import { keepStudent, keepUser, setLoggedIn } from '@/store/loginChanges';
import { queryClient } from '@/store/queryClient';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { store } from '@/store/store';
import type { PenStrokesCanvasProps } from '../canvas/PenStrokesCanvas';
import { PenStrokesViewer, type PenStrokesViewerProps } from './PenStrokesViewer';

const paper = { paperType: 'Paper_A4P', paperTypeInt: 5, width: 2480, height: 3508 };
const pages: MaskPageDomain[] = [1201, 1202, 1203].map((pageId) => ({ ...paper, pageId }));
/**
 * `lastIndex` counts from 0, so the viewer opens on 1202.
 */
const mockAnswer = { dataList: pages, lastIndex: 1 };
const mockCanvas = { forceReloadPointData: jest.fn(), emptyPointData: jest.fn() };
let mockShown: PenStrokesCanvasProps;

jest.mock('@/api/pens/maskPages', () => ({ useOwnQbMaskPages: () => ({ data: mockAnswer }) }));
jest.mock('../menu/PenStrokesMenu', () => ({ PenStrokesMenu: () => null }));
// Fills the ref as a real canvas would, so that calls on it land in `mockCanvas`.
jest.mock('./ScrolledPage', () => ({
  ScrolledPage: (props: PenStrokesCanvasProps) => {
    mockShown = props;
    Object.assign(props.ref!, { current: mockCanvas });
    return null;
  },
}));

const point = { x: 10, y: 10, pw: 210, ph: 297, pt: 5, sid: 'child' };
/**
 * The async `act` also lets the promise of a page lookup settle before the test goes on.
 */
const write = (pi: number) => act(async () => void store.dispatch(changeRealTimeReceivePenPointData({ ...point, pi })));
const swipe = (distance: number) => act(async () => mockShown.onEnded!(distance));
const shownPage = () => mockShown.pageData?.pageId;

function open(props: Partial<PenStrokesViewerProps> = {}) {
  // The store outlives each test, so the last point of the one before must go first.
  store.dispatch(changeRealTimeReceivePenPointData());
  render(
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <AppearedContext value>
          <PenStrokesViewer qbId="work" studentId="child" isLandscape={false} {...props} />
        </AppearedContext>
      </QueryClientProvider>
    </Provider>,
  );
}

beforeAll(async () => {
  await openStorage();
  keepUser({ id: 'parent', name: '陈建华' });
  keepStudent('parent', { id: 'child', name: '陈晨' });
  setLoggedIn();
});

test('shows the page that the school names until the pen writes or the user swipes', async () => {
  open();
  expect(shownPage()).toBe(1202);
  await write(1201);
  expect(shownPage()).toBe(1201);
  // A swipe must be longer than 100 to turn, so exactly 100 stays on 1201.
  await swipe(-100);
  expect(shownPage()).toBe(1201);
  // Goes to 1202, then 1203, and stays there, since the index stops at the last page.
  for (const distance of [-101, -150, -150]) await swipe(distance);
  expect(shownPage()).toBe(1203);
  await write(1201);
  expect(shownPage()).toBe(1201);
  // Long enough to turn back, but 1201 is the first page.
  await swipe(101);
  expect(shownPage()).toBe(1201);
});

test('adds a page that the pen writes on only when the school lets it join the work', async () => {
  const find = jest.spyOn(useOneMaskPageMutation, 'send');
  open();
  // `isAdd: 1` leaves 1202 on show, while `isAdd: 0` below brings up page 8.
  find.mockResolvedValueOnce({ ...paper, pageId: 7, isAdd: 1 });
  await write(7);
  expect(shownPage()).toBe(1202);
  find.mockResolvedValueOnce({ ...paper, pageId: 8, isAdd: 0 });
  await write(8);
  expect(shownPage()).toBe(8);
  expect(find.mock.calls).toEqual([[{ pt: 5, pageId: 7 }], [{ pt: 5, pageId: 8 }]]);
});

test('reads a published work anew', () => {
  open({ isPublish: 0 });
  // Only 1202, the page on show, and 1203 after it are emptied; 1201 before it isn't.
  expect(mockCanvas.forceReloadPointData).toHaveBeenCalledTimes(1);
  expect(mockCanvas.emptyPointData.mock.calls).toEqual([
    ['child', 1202, 5, 'Paper_A4P'],
    ['child', 1203, 5, 'Paper_A4P'],
  ]);
});
