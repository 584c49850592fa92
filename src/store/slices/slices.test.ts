/*
 * Runs the reducers of five slices directly, without a store. Each test folds a series of actions
 * over a slice's initial state with `after` and compares the state that comes out, so the order of
 * the actions is part of what is tested. The cases cover rules that reach beyond one field: what
 * an action clears along the way, what it leaves alone and which input it drops.
 */
import type { PenPointData } from '@/domain/pens/pen';
import { addPageDatas, airClassroomSlice, changeIgnorePages, resetPageDatas } from './airClassroom';
import { changeQbtIndex, correctSlice } from './correct';
import {
  changeBattery,
  changeConnectedPen,
  changeRealTimeReceivePenPointData,
  changeRealTimeReceivePenPointDataContainIgnored,
  changeSmartPenUpdateInfo,
  smartPenSlice,
} from './smartPen';
import { changeScreenData, withScreenSlice } from './withScreen';
import { changeCollectStatus, changeData, changeSelectIndex, StatusType, workCollectSlice } from './workCollect';

type Reducer<State> = (state: State | undefined, action: { type: string }) => State;

/**
 * The empty action type matches no case, so this first call with an undefined state yields the
 * slice's initial state. The actions then run from left to right, each on the result of the one
 * before.
 */
const after = <State>(reducer: Reducer<State>, ...actions: { type: string }[]) =>
  actions.reduce<State>(reducer, reducer(undefined, { type: '' }));

/**
 * A complete point on page 7 without `tk` and `fc`; a test names only the fields it is about.
 */
const point = (fields: Partial<PenPointData>): PenPointData => ({
  x: 1,
  y: 1,
  pw: 210,
  ph: 297,
  pi: 7,
  pt: 1,
  sid: '1',
  ...fields,
});

test('a point on an ignored page changes the pen but not the page that is followed', () => {
  const followed = point({ tk: 3 });
  const ignored = point({ pi: 8, fc: 2, ignorePageId: true });
  const state = after(
    smartPenSlice.reducer,
    changeRealTimeReceivePenPointData(followed),
    changeRealTimeReceivePenPointDataContainIgnored(followed),
    changeRealTimeReceivePenPointDataContainIgnored(ignored),
  );
  // `followed` had set `tk` to 3, but `ignored` carries none, so it falls back to 1 instead of
  // staying 3. `fc` comes from the ignored point too.
  expect(state).toMatchObject({
    realTimeReceivePenPointData: followed,
    realTimeReceivePenPointDataContainIgnored: ignored,
    tk: 1,
    fc: 2,
  });
  // Without a payload both points go, while `tk` and `fc` are only written from a point and so
  // keep their last values.
  const cleared = smartPenSlice.reducer(state, changeRealTimeReceivePenPointData());
  expect(cleared.realTimeReceivePenPointDataContainIgnored).toBeUndefined();
  expect(cleared.fc).toBe(2);
});

test('a pen that goes takes its firmware along and leaves its battery', () => {
  const state = after(
    smartPenSlice.reducer,
    changeConnectedPen({ mac: 'AB:CD', name: 'pen' }),
    changeBattery(40),
    changeSmartPenUpdateInfo({ version: '1', newVersion: '2', url: '' }),
    changeConnectedPen(null),
  );
  expect(state.connectedPen).toBeUndefined();
  expect(state.updateInfo).toBeUndefined();
  expect(state.battery).toBe(40);
});

test('equal questions keep their list, another order is a new one', () => {
  const state = after(correctSlice.reducer, changeQbtIndex(['1', '2']));
  // `toBe` compares identity: equal ids must give back the very same state object, not just an
  // equal one.
  expect(correctSlice.reducer(state, changeQbtIndex(['1', '2']))).toBe(state);
  expect(correctSlice.reducer(state, changeQbtIndex(['2', '1'])).qbtIds).toEqual(['2', '1']);
});

test('a screen message keeps what it leaves out, but not the students', () => {
  const state = after(
    withScreenSlice.reducer,
    changeScreenData({ classId: 'c', qbId: 'q', screenStrokeDomains: [{ id: 's' }] }),
    changeScreenData({ qbId: '77777777777777777' }),
  );
  // `classId` is missing from the second message and survives, the missing stroke list becomes
  // empty, and this `qbId` is stored as null.
  expect(state.screenData).toEqual({ classId: 'c', qbId: null, screenStrokeDomains: [] });
});

test('the board takes only pages that are new to it and not ignored', () => {
  const [shown, sameOnOtherPaper, ignored, fresh] = [
    { pageId: 1, paperTypeInt: 1 },
    { pageId: 1, paperTypeInt: 2 },
    { pageId: 2, paperTypeInt: 1 },
    { pageId: 2, paperTypeInt: 2 },
  ] as const;
  const state = after(
    airClassroomSlice.reducer,
    changeIgnorePages(['2-1']),
    resetPageDatas([shown]),
    addPageDatas([sameOnOtherPaper, ignored, fresh]),
  );
  // A page already shown is recognised by `pageId` alone, so page 1 on paper 2 is dropped.
  // Ignoring goes by page and paper together: "2-1" stops page 2 on paper 1 but lets it in on
  // paper 2.
  expect(state.pageDatas).toEqual([shown, fresh]);
});

test('a student row tells how far the collection is with their pen', () => {
  const rows = [
    { userOrStudentId: 'none', bind: false },
    { userOrStudentId: 'away', bind: true, mac: 'A' },
    { userOrStudentId: 'idle', bind: 1, mac: 'B' },
    { userOrStudentId: 'chosen', bind: true, mac: 'C' },
    { userOrStudentId: 'done', bind: true, mac: 'D' },
  ];
  const pens = ['B', 'C', 'D'].map((mac) => ({ mac, name: '' }));
  const state = after(
    workCollectSlice.reducer,
    changeData({ pens, data: rows }),
    changeSelectIndex(['away', 'chosen', 'done']),
    changeCollectStatus({ C: 0, D: 2 }),
    changeData({ pens: [], data: rows }),
  );
  const { unBind, unSearch, nomal, select, submited } = StatusType;
  // 'away' is chosen but its pen A was not found, so it stays `unSearch`. The last `changeData`
  // brings an empty pen list, and still B, C and D keep the status they had.
  expect(state.data.map(({ status }) => status)).toEqual([unBind, unSearch, nomal, select, submited]);

  // A pen that was chosen stays so when it changes hands.
  const changed = rows.map((row) =>
    row.mac === 'B' ? { ...row, mac: 'C' } : row.mac === 'C' ? { ...row, mac: 'B' } : row,
  );
  const { data } = after(
    workCollectSlice.reducer,
    changeData({ pens, data: rows }),
    changeSelectIndex(['chosen']),
    changeData({ data: changed }),
  );
  // The choice was made through the student who held pen C. After the swap 'idle' holds C and gets
  // `select`, while 'chosen' now holds B and falls back to `nomal`.
  expect(data.map(({ status }) => status)).toEqual([unBind, unSearch, select, nomal, nomal]);
});
