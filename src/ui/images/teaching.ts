import type { Picture } from '@/ui/images';

/** Ways into the quality lists, with their words: "优质备课", "优质听课", "全校公开课"; 30 high. */
export const youzhibeike: Picture = require('../../../assets/image/teaching/youzhibeike.png');
export const youzhitingke: Picture = require('../../../assets/image/teaching/youzhitingke.png');
export const quanxiaogongkaike: Picture = require('../../../assets/image/teaching/quanxiaogongkaike.png');

/** Stamps "校级已阅" and "区级已阅". */
export const xiaojiyiyue: Picture = require('../../../assets/image/teaching/xiaojiyiyue.png');
export const qujiyiyue: Picture = require('../../../assets/image/teaching/qujiyiyue.png');

/** Praised, not praised. */
export const dianzan_select: Picture = require('../../../assets/image/teaching/dianzan_select.png');
export const dianzam_defalut: Picture = require('../../../assets/image/teaching/dianzam_defalut.png');

/** Of an archived record. */
export const archived_lock: Picture = require('../../../assets/image/teaching/archived_lock.png');

/** Underline of a score. */
export const score_line: Picture = require('../../../assets/image/teaching/score_line.png');

/** Head of the smart classroom's report; 375:188. */
export const blue_background: Picture = require('../../../assets/image/teaching/blue_background.png');
