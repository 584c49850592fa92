import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { MarkItem, QuestionBox } from '@/domain/marking/mark';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { setterOf } from './setterOf';

/** What the marking screens share with their toolbars, canvases and popups. */
const initialState = {
  /** Setting: students who handed in nothing are shown too. */
  showAllStu: false,
  scoreMethod: 0,
  /** The questions being marked now. */
  qbtIds: [] as string[],
  /** The marks on the current answer that are not saved yet, in drawing order. */
  allList: [] as MarkItem[],
  /** Those on their way to the school: on show too, but not to be changed. */
  sentList: [] as MarkItem[],
  /** The `key` of the comment that is being typed. */
  typedKey: 0,
  /** The questions' boxes on show. */
  qbtBiaolist: [] as QuestionBox[],
  /** Pixels of the page's picture to one unit of the view. */
  scale: 1,
  /** Verdicts that ask for a score: 0 half right, 1 right, 2 wrong. */
  scoreShow: [] as number[],
  studentId: '',
  studentClass: '',
  /** Setting: the next student follows by itself. */
  autoByPage: false,
  /** The question that a comment video is made for, as JSON of `{topicId, pageId, qbTypeId}`. */
  topicInfo: '',
  pageData: { pageId: '' as string | number, paperType: '' },
  /** The tool; -1 none. */
  drawType: -1,
  color_id: 0,
  /** Questions of an imported document on their way to the list that asked for them. */
  pickResult: [] as QuestionBankTopicDomain[],
  /** They take the place of the whole list. */
  repick: false,
  isShowColorful: false,
  isShowScore: false,
};
const set = setterOf<typeof initialState>();

export const correctSlice = createSlice({
  name: 'correct',
  initialState,
  reducers: {
    changeshowAllStu: set('showAllStu'),
    /** Equal ids leave the old list in place: whoever follows it would start over. */
    changeQbtIndex: (state, { payload }: PayloadAction<string[]>) => {
      const isSame = payload.length === state.qbtIds.length && payload.every((id, place) => id === state.qbtIds[place]);
      if (!isSame) state.qbtIds = payload;
    },
    changeAllList: set('allList'),
    changeSentList: set('sentList'),
    changeTypedKey: set('typedKey'),
    changeBiaoList: set('qbtBiaolist'),
    changeScale: set('scale'),
    changeScoreShow: set('scoreShow'),
    changeStudentId: set('studentId'),
    changeStudentClass: set('studentClass'),
    changeAutoByPage: set('autoByPage'),
    changeTopicId: set('topicInfo'),
    changePageData: set('pageData'),
    changeDrawType: set('drawType'),
    changeColorId: set('color_id'),
    changePickResult: set('pickResult'),
    changeRepick: set('repick'),
    changeShowColor: set('isShowColorful'),
    changeShowScore: set('isShowScore'),
    /** What must not outlast a marking screen; the settings and the colour do. */
    endMarking: (state) => {
      const { qbtIds, allList, sentList, qbtBiaolist, topicInfo, pageData } = initialState;
      Object.assign(state, { qbtIds, allList, sentList, qbtBiaolist, topicInfo, pageData });
      Object.assign(state, { drawType: initialState.drawType, isShowColorful: false, isShowScore: false });
    },
  },
});

export const {
  changeshowAllStu,
  changeQbtIndex,
  changeAllList,
  changeSentList,
  changeTypedKey,
  changeBiaoList,
  changeScale,
  changeScoreShow,
  changeStudentId,
  changeStudentClass,
  changeAutoByPage,
  changeTopicId,
  changePageData,
  changeDrawType,
  changeColorId,
  changePickResult,
  changeRepick,
  changeShowColor,
  changeShowScore,
  endMarking,
} = correctSlice.actions;
