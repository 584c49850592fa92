/*
 * Names the pictures of the marking screen and binds each to its asset. Every path is a literal
 * because the bundler resolves `require` while building, so a path put together at run time would
 * not be found. `tools` pairs a key with two pictures, and its key union makes the compiler refuse
 * a missing or an unknown tool. The endings `_select` and `_daufult` belong to the asset names and
 * must match them letter by letter. The remaining pictures are single constants that a screen
 * imports as it needs them.
 */
import type { Picture } from '@/ui/images';

/** Marking tools on the dark bar. */
export const tools: Record<
  'zhengque' | 'cuowu' | 'bandui' | 'wenzi' | 'zhixian' | 'tuoyuuan' | 'huabi' | 'juxing' | 'xueba' | 'dianxing',
  { select: Picture; default: Picture }
> = {
  zhengque: {
    select: require('../../../assets/image/correct/zhengque_select.png'),
    default: require('../../../assets/image/correct/zhengque_daufult.png'),
  },
  cuowu: {
    select: require('../../../assets/image/correct/cuowu_select.png'),
    default: require('../../../assets/image/correct/cuowu_daufult.png'),
  },
  bandui: {
    select: require('../../../assets/image/correct/bandui_select.png'),
    default: require('../../../assets/image/correct/bandui_daufult.png'),
  },
  wenzi: {
    select: require('../../../assets/image/correct/wenzi_select.png'),
    default: require('../../../assets/image/correct/wenzi_daufult.png'),
  },
  zhixian: {
    select: require('../../../assets/image/correct/zhixian_select.png'),
    default: require('../../../assets/image/correct/zhixian_daufult.png'),
  },
  tuoyuuan: {
    select: require('../../../assets/image/correct/tuoyuuan_select.png'),
    default: require('../../../assets/image/correct/tuoyuuan_daufult.png'),
  },
  huabi: {
    select: require('../../../assets/image/correct/huabi_select.png'),
    default: require('../../../assets/image/correct/huabi_daufult.png'),
  },
  juxing: {
    select: require('../../../assets/image/correct/juxing_select.png'),
    default: require('../../../assets/image/correct/juxing_daufult.png'),
  },
  xueba: {
    select: require('../../../assets/image/correct/xueba_select.png'),
    default: require('../../../assets/image/correct/xueba_daufult.png'),
  },
  dianxing: {
    select: require('../../../assets/image/correct/dianxing_select.png'),
    default: require('../../../assets/image/correct/dianxing_daufult.png'),
  },
};

/** Undo. */
export const chexiao: Picture = require('../../../assets/image/correct/chexiao.png');

/** Hides the header, and shows it again. */
export const shouqi: Picture = require('../../../assets/image/correct/shouqi.png');
/**
 * Separate from `shouqi` rather than paired like a tool, so the caller chooses which of the two to
 * draw.
 */
export const zhankai: Picture = require('../../../assets/image/correct/zhankai.png');

/** Turns the screen. */
export const htos: Picture = require('../../../assets/image/correct/htos.png');

/** Previous question, next question. */
export const icon_zuo: Picture = require('../../../assets/image/correct/icon_zuo.png');
/**
 * A picture of its own, not `icon_zuo` mirrored by a style; a new look has to be given to both
 * assets.
 */
export const icon_you: Picture = require('../../../assets/image/correct/icon_you.png');

/** An option question, a written one. */
export const obj_topic: Picture = require('../../../assets/image/correct/obj_topic.png');
/**
 * Stands for the written question, so a caller tests the kind of question before it picks between
 * this and `obj_topic`.
 */
export const sub_topic: Picture = require('../../../assets/image/correct/sub_topic.png');

/** Where one may write when a page is extended; 240 by 240. */
export const explain: Picture = require('../../../assets/image/correct/explain.png');
