import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import type { Doodle } from '@/domain/lessons/doodles';
import { pageKeyOf, type MaskPageDomain } from '@/domain/pens/maskPage';
import type { PenPointData } from '@/domain/pens/pen';
import { setterOf } from './setterOf';

/** The teacher's live board and the screens that show pen pages like it. */
interface AirClassroom {
  /** The page shown, as a place in `pageDatas`. */
  pageIndex: number;
  /** The lesson is being recorded. */
  isStartClass: boolean;
  hideControl: boolean;
  isZoom: boolean;
  isHorizontal: boolean;
  /** Keys of the pages whose points are no writing to follow. */
  ignorePages: string[];
  chooseClass?: { classId: string; className: string };
  /** Whose writing the board follows. */
  chooseStudent?: ClassStudentWithTeacher;
  /** Who wrote last on another device, and where. */
  socketStrokeData?: Pick<PenPointData, 'pi' | 'pt' | 'ignorePageId'> & { studentId: string };
  pageDatas?: MaskPageDomain[];
  /** On the page shown, in drawing order. */
  doodles: Doodle[];
}

const initialState: AirClassroom = {
  pageIndex: 0,
  isStartClass: false,
  hideControl: false,
  isZoom: false,
  isHorizontal: false,
  ignorePages: [],
  doodles: [],
};
const set = setterOf<AirClassroom>();

export const airClassroomSlice = createSlice({
  name: 'air_classroom',
  initialState,
  reducers: {
    changeChooseClass: set('chooseClass'),
    changeChooseStudent: set('chooseStudent'),
    changeSocketStrokeData: set('socketStrokeData'),
    clearPageDatas: (state) => {
      state.pageDatas = undefined;
    },
    resetPageDatas: set('pageDatas'),
    /** Appends pages on which the pen wrote and which the board does not have yet. */
    addPageDatas: (state, { payload }: PayloadAction<MaskPageDomain[]>) => {
      const pages = state.pageDatas ?? [];
      const added = payload.filter(
        ({ pageId, paperTypeInt }) =>
          !state.ignorePages.includes(pageKeyOf(pageId, paperTypeInt)) && !pages.some((page) => page.pageId === pageId),
      );
      state.pageDatas = [...pages, ...added];
    },
    addDoodle: (state, { payload }: PayloadAction<Doodle>) => {
      state.doodles.push(payload);
    },
    clearDoodles: (state) => {
      state.doodles = initialState.doodles;
    },
    changeIgnorePages: set('ignorePages'),
    changePageIndex: set('pageIndex'),
    changeIsStartClass: set('isStartClass'),
    changeHideControl: set('hideControl'),
    changeZoom: set('isZoom'),
    changeHorizontal: set('isHorizontal'),
    reset: () => initialState,
  },
});

export const {
  changeChooseClass,
  changeChooseStudent,
  changeSocketStrokeData,
  clearPageDatas,
  resetPageDatas,
  addPageDatas,
  addDoodle,
  clearDoodles,
  changeIgnorePages,
  changePageIndex,
  changeIsStartClass,
  changeHideControl,
  changeZoom,
  changeHorizontal,
  reset,
} = airClassroomSlice.actions;
