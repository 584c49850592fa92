/*
 * Holds the choices of the settings sheet and turns them into the request that starts a laying.
 * The sheet asks which sections to show, cleans the copies entry at each change and looks for a
 * refusal before `maskRequest` maps the choices. A lecture overrides the chosen content mode in
 * the request, while hidden choices are still sent.
 */
import { noClassId } from '@/domain/classes/organClass';
import { clamp } from '@/domain/numbers';

export enum ContentMode {
  together = 0,
  lecturing = 1,
  separateCard = 2,
}
export enum PageType {
  portrait = 3,
  landscape = 4,
}
/**
 * The values serve as positions in the array from which `maskRequest` takes the class id, so
 * renumbering or reordering them would send the wrong class.
 */
export enum LayingMode {
  single = 0,
  perStudent = 1,
  copies = 2,
}

export interface MaskSettingRequest {
  id: string;
  isQbOrQbr: number;
  /** 0: the questions are indexed automatically. */
  isAutoMark: number;
  isUseLastFileToMask?: ContentMode;
  wordPageType?: PageType;
  /** 1: black and white. */
  isChangeColor?: number;
  /** Class copies follow the laying. */
  autoGenerateClass?: boolean;
  classId?: string;
  extendCopies?: number | null;
}

/** What stands in the settings sheet. */
export interface MaskChoices {
  isLecturing: boolean;
  wordPageType: PageType;
  contentMode: ContentMode;
  isChangeColor: number;
  mode: LayingMode;
  /** Whose students get a copy each. */
  classId?: string;
  /**
   * Kept as text so that the entry can be empty, which is sent as null.
   */
  copies: string;
  isAutoMark: number;
}

export const mostCopies = 99;

/** What the copies entry holds after a change. */
export function copiesText(typed: string) {
  // Leading digits are enough: "2a" gives 2, and "0" is raised to 1.
  const copies = Number.parseInt(typed, 10);
  return Number.isNaN(copies) ? '' : String(clamp(copies, 1, mostCopies));
}

export const sectionsShown = ({ isLecturing, contentMode }: MaskChoices) => ({
  modes: !isLecturing,
  print: isLecturing || contentMode !== ContentMode.separateCard,
  indexing: contentMode === ContentMode.together,
});

export const choicesRefusal = ({ mode, copies }: MaskChoices) =>
  mode === LayingMode.copies && copies === '' ? '请输入份数' : undefined;

/** Choices of hidden sections travel too. */
export const maskRequest = (id: string, isQbOrQbr: number, choices: MaskChoices): MaskSettingRequest => ({
  id,
  isUseLastFileToMask: choices.isLecturing ? ContentMode.lecturing : choices.contentMode,
  wordPageType: choices.wordPageType,
  isChangeColor: choices.isChangeColor,
  autoGenerateClass: !choices.isLecturing && choices.mode !== LayingMode.single,
  classId: [undefined, choices.classId, noClassId][choices.mode],
  isQbOrQbr,
  extendCopies: choices.copies === '' ? null : Number(choices.copies),
  isAutoMark: choices.isAutoMark,
});
