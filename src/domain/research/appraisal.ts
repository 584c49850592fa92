import type { Named } from '@/domain/account/user';
import { rounded, sequence, sum } from '@/domain/numbers';
import { htmlOf, parseHtml, plainText } from '@/domain/text/html';

/** The `type` of an item of a scoring table. */
export const ItemKind = { score: 1, comment: 2, level: 3 } as const;

/** Who appraises. */
export const Classify = { listener: 1, school: 2, district: 3 } as const;

export interface ScoreItemDomain extends Named {
  type: number;
  /** The weight: the most points that the item gives. */
  score?: number;
  /** The criteria of a score, or the text with which a comment or level begins. */
  itemContent?: string;
  scoreOptions?: number[];
  scoreOptionStrs?: string[];
  /** What the appraiser has saved. */
  userScoreItemDomain?: { score?: number; appraiserContent?: string };
}

/** One appraiser's result. */
export interface Appraisal {
  allScore?: number;
  allLevel?: string;
  scoreItemDomains?: ScoreItemDomain[];
}

/** An item with what has been entered since the sheet opened. */
export interface EditedItem extends ScoreItemDomain {
  /** A number from a chip, a text when typed. */
  ocScore?: number | string;
  content?: string;
}

export interface AppraisalEntry {
  scoreItemId: string;
  score: number;
  appraiserContent?: string;
}

export interface AppraisalSave {
  openCourseId: string;
  publicOpenCourseId?: string;
  classify: number;
  organId?: string;
  userScoreItemDomains: AppraisalEntry[];
}

export const ofKind = <Item extends ScoreItemDomain>(items: Item[], kind: number) =>
  items.filter(({ type }) => type === kind);

/** The items with these in place of those of the same id. */
export const withItems = (items: EditedItem[], changed: EditedItem[]) =>
  items.map((item) => changed.find(({ id }) => id === item.id) ?? item);

export const textOf = (item: ScoreItemDomain) => item.userScoreItemDomain?.appraiserContent || item.itemContent || '';

const cleaned = (html: string) => htmlOf(parseHtml(html));

export function editable(item: ScoreItemDomain): EditedItem {
  if (item.type === ItemKind.score) return item;
  if (item.type === ItemKind.level) return { ...item, content: plainText(textOf(item)).trim() };
  // A comment that was saved empty stays so.
  return { ...item, content: cleaned(item.userScoreItemDomain?.appraiserContent ?? textOf(item)) };
}

/** A typed score as a number with at most one decimal. */
export const handleChange = (typed: string) =>
  /^\d*(\.\d?)?/.exec(
    typed
      .replace(/[^\d.^?]/g, '')
      .replace(/^0+(?=\d)/, '')
      .replace(/^\./, '0.'),
  )![0];

export const exceedsWeight = (item: ScoreItemDomain, text: string) => Number(text) > (item.score ?? Infinity);

export const optionsOf = ({ scoreOptions, score }: ScoreItemDomain) =>
  scoreOptions?.length ? scoreOptions : sequence(score || 10, 1);

/** An emptied entry leaves a saved score alone: a refused typing must not erase it. */
function enteredScore({ ocScore, userScoreItemDomain }: EditedItem): number | undefined {
  const keepsSaved = ocScore === '' && userScoreItemDomain?.score != null;
  return ocScore === undefined || keepsSaved ? undefined : Number(ocScore);
}

export const scoreOf = (item: EditedItem) => enteredScore(item) ?? item.userScoreItemDomain?.score;

/** None while no item has a score. */
export function totalOf(items: EditedItem[]): number | undefined {
  const scores = ofKind(items, ItemKind.score).flatMap((item) => scoreOf(item) ?? []);
  return scores.length > 0 ? rounded(sum(scores), 1) : undefined;
}

export const isTypedLevel = ({ scoreOptionStrs: [first] = [] }: ScoreItemDomain) =>
  !!first?.trim() && !Number.isNaN(Number(first));

/** Scores first, then comments, then levels. */
export function entriesOf(items: EditedItem[]): AppraisalEntry[] {
  const text = (scoreItemId: string, appraiserContent: string) => ({ scoreItemId, score: 0, appraiserContent });
  return [
    ...ofKind(items, ItemKind.score).flatMap((item) => {
      const score = enteredScore(item);
      return score === undefined ? [] : { scoreItemId: item.id, score };
    }),
    ...ofKind(items, ItemKind.comment).map(({ id, content = '' }) => text(id, cleaned(content))),
    ...ofKind(items, ItemKind.level).flatMap(({ id, content }) => (content ? text(id, content) : [])),
  ];
}
