/*
 * Turns a served page of questions into rows for a list, basket entries and pickable picture
 * boxes, and works out which page a swipe leads to. Groups are flattened into heading rows and
 * questions; ticked ids come in from outside as a set and are only read. Nothing here keeps state
 * between calls, so the caller holds both the page and the picks.
 */
import { clamp } from '@/domain/numbers';
import { isHeading, type QuestionBankTopicDomain } from '@/domain/works/question';
import type { QbtRedisDomain } from './basket';
import type { PageRange, PictureBox } from './questionBank';

interface TopicMatch {
  matchId: string;
  /** Of the question which it resembles. */
  topicId?: string;
  matchTopicDomain?: Partial<QuestionBankTopicDomain>;
}

export interface PickableQuestion extends QuestionBankTopicDomain {
  topicMatchDomains?: TopicMatch[] | null;
}

/** A period's questions come in groups; with `isShowOwn` 0 a group's name heads it. */
interface QuestionGroup {
  isShowOwn?: number;
  name?: string;
  questionBankTopicDomains?: PickableQuestion[] | null;
}

export interface PickingPage extends PageRange {
  detailList?: (PickableQuestion | QuestionGroup)[] | null;
}

/** The `isTitle` of a group's name, which has no number. */
export const groupTitle = 99;

export const isTitleRow = (row: QuestionBankTopicDomain) => isHeading(row) || row.isTitle === groupTitle;

export function rowsOfPage(page: PickingPage | null | undefined, isGrouped: boolean): PickableQuestion[] {
  const list = page?.detailList ?? [];
  if (!isGrouped) return list as PickableQuestion[];
  // The group's place makes the heading's id, since a group carries none; a group without
  // questions still yields its heading if `isShowOwn` is 0.
  return (list as QuestionGroup[]).flatMap(({ isShowOwn, name, questionBankTopicDomains }, place) => [
    ...(isShowOwn === 0 ? [{ id: `group-${place}`, topicId: '', isTitle: groupTitle, showQbtContent: name }] : []),
    ...(questionBankTopicDomains ?? []),
  ]);
}

export const entryOf = ({ questionBankId, id }: QuestionBankTopicDomain): QbtRedisDomain => ({
  questionBankId,
  questionBankTopicId: id,
});

/**
 * The matched question's id goes in twice, and an unknown original becomes an empty string.
 */
export const similarEntryOf = ({ questionBankId }: QuestionBankTopicDomain, match: TopicMatch): QbtRedisDomain => ({
  questionBankId,
  questionBankTopicId: match.matchId,
  topicId: match.matchId,
  masterTopicId: match.topicId ?? '',
});

export const pickedAmong = (matches: TopicMatch[], ids: Set<string>) =>
  matches.filter(({ matchId }) => ids.has(matchId)).length;

export const pageWithin = ({ minPage = 0, maxPage = 0 }: PageRange, page: number) => clamp(page, minPage, maxPage);

const shortestSwipe = 100;

/** From the page that the reply names; none when the swipe turns no page. */
export function pageAfterSwipe(range: PageRange | null | undefined, distance: number) {
  if (!range?.qbPages || Math.abs(distance) <= shortestSwipe) return undefined;
  // A positive distance goes back a page: 101 on page 3 of 3 gives 2. At either end the clamp
  // returns the current page, not undefined.
  return pageWithin(range, (range.qbPage ?? 0) - Math.sign(distance));
}

export const pickableBoxes = (boxes: PictureBox[]) =>
  boxes.filter(
    ({ questionBankTopicDomain: question, width, height }) =>
      question && !isHeading(question) && width > 0 && height > 0,
  );

/**
 * `every` holds for an empty list, so the length check keeps a page without boxes from counting as
 * fully picked.
 */
export const isAllPicked = (boxes: PictureBox[], ids: Set<string>) =>
  boxes.length > 0 && pickableBoxes(boxes).every(({ questionBankTopicDomain }) => ids.has(questionBankTopicDomain.id));

/** Where a box lies on a picture that is shown at this scale. */
export const boxPlace = ({ px, py, width, height }: PictureBox, scale: number) => ({
  left: px * scale,
  top: py * scale,
  width: width * scale,
  height: height * scale,
});
