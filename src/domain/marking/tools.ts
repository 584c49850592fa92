import type { Chance } from './mark';

/** `drawType`. */
export const Tool = {
  none: -1,
  tick: 8,
  cross: 11,
  half: 12,
  text: 7,
  line: 6,
  ellipse: 3,
  brush: 4,
  rect: 5,
  excellent: 13,
  typical: 14,
} as const;

export const color_list = ['#FF0000', '#000000', '#00FF00', '#0000FF', '#FF7700', '#FF00FF'] as const;

/** In units of the view: the thickness of a straight line and of a drawn one. */
export const lineHeight = 5;
export const strokeWidth = 1;

/** `setting` is the verdict's number in `scoreShow`. */
export const verdicts = {
  [Tool.tick]: { kind: 'right', isCorrect: 0, setting: 1 },
  [Tool.cross]: { kind: 'error', isCorrect: 1, setting: 2 },
  [Tool.half]: { kind: 'fault', isCorrect: 1, setting: 0 },
};
export type VerdictTool = keyof typeof verdicts;

export const stamps = {
  [Tool.excellent]: { type: 'work_mark_icon_xuebadaan', isModel: 1 },
  [Tool.typical]: { type: 'work_mark_icon_dianxingdaan', isModel: 2 },
};
export type StampTool = keyof typeof stamps;

export const isVerdictTool = (tool: number): tool is VerdictTool => tool in verdicts;
export const isStampTool = (tool: number): tool is StampTool => tool in stamps;

/** One of a kind's hand-drawn shapes, such as "right7". */
export const variantOf = (kind: string, count: number, chance: Chance) => kind + (Math.floor(chance() * count) + 1);

export const verdictType = (tool: VerdictTool, chance: Chance) => variantOf(verdicts[tool].kind, 10, chance);

/** "right", "error" or "fault" of a verdict's type. */
export const kindOf = (type = '') => type.replace(/\d+$/, '');
