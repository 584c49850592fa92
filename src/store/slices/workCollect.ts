import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { MemberPen, SmartPen } from '@/domain/pens/pen';

export enum StatusType {
  /** No pen. */
  unBind,
  /** The scan has not found the pen. */
  unSearch,
  nomal,
  select,
  loading,
  submited,
  failure,
  suspended,
}

/** What the collection says of a pen; a pen that waits (0) stays as it was. */
const statusOfCollected: Record<number, StatusType | undefined> = {
  1: StatusType.loading,
  2: StatusType.submited,
  3: StatusType.failure,
  4: StatusType.suspended,
};

export interface CollectRow extends MemberPen {
  status: StatusType;
}

/** Collecting homework from the pens of a class. */
interface WorkCollect {
  data: CollectRow[];
  /** The `userOrStudentId` of those chosen. */
  selectIndex: string[];
  /** Addresses of the pens that the scan found. */
  penSet: string[];
  /** How far the collection is with each pen, by its address. */
  collectStatus: Record<string, number>;
}

const initialState: WorkCollect = { data: [], selectIndex: [], penSet: [], collectStatus: {} };

function statusOf({ userOrStudentId, bind, mac }: MemberPen, { selectIndex, penSet, collectStatus }: WorkCollect) {
  const collected = mac && statusOfCollected[collectStatus[mac] ?? 0];
  if (collected) return collected;
  if (!bind || !mac) return StatusType.unBind;
  if (!penSet.includes(mac)) return StatusType.unSearch;
  return selectIndex.includes(userOrStudentId) ? StatusType.select : StatusType.nomal;
}

/** What was chosen is a pen: the tick follows it to whoever has it now. */
function followPens({ data, selectIndex }: WorkCollect, rows: MemberPen[]) {
  return selectIndex.map((id) => {
    const mac = data.find(({ userOrStudentId }) => userOrStudentId === id)?.mac;
    return (mac && rows.find((row) => row.mac === mac)?.userOrStudentId) || id;
  });
}

function show(state: WorkCollect, rows: MemberPen[]) {
  state.data = rows.map((row) => ({ ...row, status: statusOf(row, state) }));
}

export const workCollectSlice = createSlice({
  name: 'workCollect',
  initialState,
  reducers: {
    changeData: (state, { payload }: PayloadAction<{ pens?: SmartPen[]; data?: MemberPen[] }>) => {
      // A scan that starts anew finds nothing at first: the pens known so far are still about.
      if (payload.pens?.length) state.penSet = payload.pens.map(({ mac }) => mac);
      const rows = payload.data ?? [];
      state.selectIndex = followPens(state, rows);
      show(state, rows);
    },
    changeSelectIndex: (state, { payload }: PayloadAction<string[]>) => {
      state.selectIndex = payload;
      show(state, state.data);
    },
    changeCollectStatus: (state, { payload }: PayloadAction<Record<string, number>>) => {
      state.collectStatus = payload;
      show(state, state.data);
    },
    reset: () => initialState,
  },
});

export const { changeData, changeSelectIndex, changeCollectStatus, reset } = workCollectSlice.actions;
