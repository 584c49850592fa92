import { queryOneUserOcMaskPageV3Path } from './paths';

/** First items of the keys of reads that writes of other entities refresh too. */

/** The questions of a work with their micro-lessons. */
export const queryAppQbtsKey = 'queryAppQbts';
/** The pages of a work from which questions are picked. */
export const combinationKey = 'combination_key';
/** The micro-lessons of one question. */
export const querySingleMic = 'querySingleMic';
/** The user's own teaching-research records. */
export const OpenCourseKey = 'OpenCourseKey';
/** Links and files of one such record. */
export const queryOcSfDetailsKey = 'queryOcSfDetails';
/** All that shows what a research record is linked to, its photos among its pages too. */
export const recordLinkKeys = [queryOcSfDetailsKey, OpenCourseKey, queryOneUserOcMaskPageV3Path];
/** The works that the home screens show. */
export const RecentlyWorkKey = 'queryOwnRecentlyQbsV2';
/** The papers that the child has made. */
export const WrongExamKey = 'wrong_exam_key';
/** The marks that teachers left on printed pages. */
export const userMarkCanvasDatasKey = 'user_mark_canvas_datas_key';
/** The pages of the students' notebooks. */
export const StudentMaskDataKey = 'queryStudentsMaskPageDetailV2s';
/** The files of the user's handwriting folders. */
export const file_list_key = 'file_list_key';
/** The classes in which face-to-face marking can run. */
export const monitorScreenKey = 'queryOwnMonitorScreenMsgV2s';
