import type { PayloadAction } from '@reduxjs/toolkit';
import { customPeriod, periodOf, type Period } from '@/domain/time/periods';
import { toggled } from '@/domain/toggled';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { storage } from '@/platform/storage/storage';
import { setterOf } from './setterOf';

/** What the teacher's exercise screening and the student's wrong-question book have in common. */
export interface QuestionFilter extends Period {
  classIds: string[];
  /** At most one, as are subject and edition. */
  gradeIds: string[];
  subjectIds: string[];
  editionIds: string[];
  /** One of `periodNames`. */
  timeIndex: number;
  questionBankIds: string[];
  workIds: string[];
  examIds: string[];
  chapterIds: string[];
  sectionIds: string[];
  knowledgeIds: string[];
  /** Fractions from 0 to 1. */
  beginCorrectRate: number;
  endCorrectRate: number;
  /** The wrong question itself is taken, and one like it. */
  isOriginal: boolean;
  isSimilarity: boolean;
  /** Bounds of the score layers in percent. */
  layereds: number[];
  /** Of each block of the filter: 0 folded, 1 unfolded, 2 can't be folded. */
  foldTypes: number[];
  /** Questions whose similar questions are shown. */
  unfoldTopicIds: string[];
  /** The similar questions chosen, by their own id, and how many each wrong question has. */
  selectMatchData: Record<string, MatchedTopic>;
  unfoldTopicCount: Record<string, number>;
  totalMatchCount: number;
}

export interface MatchedTopic {
  questionBankId: string;
  masterTopicId: string;
  topic: QuestionBankTopicDomain;
}

export const defaultTwoFloor = [0, 50, 100];
export const defaultThreeFloor = [0, 30, 60, 100];
export const defaultFourFloor = [0, 25, 50, 75, 100];

export const emptyFilter = (): QuestionFilter => ({
  classIds: [],
  gradeIds: [],
  subjectIds: [],
  editionIds: [],
  timeIndex: 0,
  ...periodOf(0)!,
  questionBankIds: [],
  workIds: [],
  examIds: [],
  beginCorrectRate: 0,
  endCorrectRate: 1,
  isOriginal: true,
  isSimilarity: false,
  layereds: [...defaultTwoFloor],
  chapterIds: [],
  sectionIds: [],
  knowledgeIds: [],
  foldTypes: [2, 2, 2, 2, 2, 0, 0, 0, 0, 0, 0, 2, 2],
  unfoldTopicIds: [],
  unfoldTopicCount: {},
  selectMatchData: {},
  totalMatchCount: 0,
});

/** What `changeSelectIds` chooses or unchooses. */
export enum Choice {
  QuestionBank,
  Work,
  Exam,
  Class,
  Grade,
  Subject,
  Edition,
  Chapter,
  Section,
  Knowledge,
  /** A question whose similar questions are shown. */
  Unfolded,
  /** A wrong question itself; only in the student's book. */
  Topic,
}

export type SharedChoice = Exclude<Choice, Choice.Topic>;

const listOf = {
  [Choice.QuestionBank]: 'questionBankIds',
  [Choice.Work]: 'workIds',
  [Choice.Exam]: 'examIds',
  [Choice.Class]: 'classIds',
  [Choice.Grade]: 'gradeIds',
  [Choice.Subject]: 'subjectIds',
  [Choice.Edition]: 'editionIds',
  [Choice.Chapter]: 'chapterIds',
  [Choice.Section]: 'sectionIds',
  [Choice.Knowledge]: 'knowledgeIds',
  [Choice.Unfolded]: 'unfoldTopicIds',
} as const satisfies Record<SharedChoice, keyof QuestionFilter>;

export const chosenIds = (filter: QuestionFilter, type: SharedChoice) => filter[listOf[type]];

/** Where a list's state stands in `foldTypes`. */
export const foldPlaceOf = (type: SharedChoice) => type + 1;

export type ListedIds = PayloadAction<{ type: SharedChoice; listedIds: string[] }>;

export type SelectId<Type = SharedChoice> = PayloadAction<{ type: Type; selectId: string }>;

/** The lists that hold one id at most, with the stored entries that remember it. */
export type SingleKeys = Record<'gradeIds' | 'subjectIds' | 'editionIds', string>;

export const toggledInOrder = (ids: string[], id: string) => toggled(ids, id).sort();

export function toggleChoice(filter: QuestionFilter, type: SharedChoice, id: string, singleKeys: SingleKeys) {
  const list = listOf[type];
  const key = (singleKeys as Record<string, string | undefined>)[list];
  if (!key) {
    filter[list] = toggledInOrder(filter[list], id);
  } else if (filter[list].includes(id)) {
    filter[list] = [];
    storage.delete(key);
  } else {
    filter[list] = [id];
    storage.set(key, id);
  }
}

export function choosePeriod(filter: QuestionFilter, timeIndex: number) {
  filter.timeIndex = timeIndex;
  Object.assign(filter, periodOf(timeIndex));
}

/** "This week" may have become another one since; days that were chosen by hand stay. */
export function renewPeriod(filter: QuestionFilter) {
  if (filter.timeIndex !== customPeriod) choosePeriod(filter, filter.timeIndex);
}

export type CorrectRate = PayloadAction<Pick<QuestionFilter, 'beginCorrectRate' | 'endCorrectRate'>>;

export function clearMatches(filter: QuestionFilter) {
  filter.selectMatchData = {};
  filter.unfoldTopicCount = {};
  filter.unfoldTopicIds = [];
  filter.totalMatchCount = 0;
}

const set = setterOf<QuestionFilter>();

/** The actions that both slices have alike. */
export const filterReducers = {
  changeBeginTime: set('beginTime'),
  changeEndTime: set('endTime'),
  /** Unchooses what is no longer on offer. */
  keepListedIds: (state: QuestionFilter, { payload: { type, listedIds } }: ListedIds) => {
    state[listOf[type]] = chosenIds(state, type).filter((id) => listedIds.includes(id));
  },
  changeFoldTypes: (state: QuestionFilter, { payload }: PayloadAction<[block: number, value: number]>) => {
    state.foldTypes[payload[0]] = payload[1];
  },
  changeSelectMatchData: (state: QuestionFilter, { payload }: PayloadAction<MatchedTopic & { topicId: string }>) => {
    const { topicId, ...match } = payload;
    const isChosen = topicId in state.selectMatchData;
    // Several wrong questions may list it: it counts under the one where it was picked.
    const { masterTopicId } = state.selectMatchData[topicId] ?? match;
    if (isChosen) delete state.selectMatchData[topicId];
    else state.selectMatchData[topicId] = match;
    const change = isChosen ? -1 : 1;
    const count = state.unfoldTopicCount[masterTopicId] ?? 0;
    state.unfoldTopicCount[masterTopicId] = Math.max(0, count + change);
    state.totalMatchCount = Math.max(0, state.totalMatchCount + change);
  },
};
