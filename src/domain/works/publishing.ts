import type { PublishedClass } from '@/domain/classes/organClass';
import { daysAfter } from '@/domain/time/dayRange';
import { timeOf } from '@/domain/time/time';

/** What names a work: `isQbOrQbr` 1 a teaching aid, with its period, 2 an own work, 3 a period by its own id. */
export interface WorkKeys {
  qbId?: string;
  isQbOrQbr?: number;
  periodId?: string;
}

/** How a work is published to one class. Times are milliseconds. */
export interface PublishSettings {
  startTime: number;
  finishTime: number;
  /** Students see the answers: 2 from `answerTime` on, 3 once they have handed in, 4 once it is marked, 5 at once. */
  isShowAnswer: number;
  answerTime: number;
  /** 0: students see their scores. */
  isShowScore: number;
  /** 0: students photograph each page. */
  isPhoto: number;
  /** 0: the work becomes the class's current one. */
  isPublish: number;
}

/** The settings that a new card or paper is published with. */
export type Terms = Omit<PublishSettings, 'isPublish'>;

/** Parts them from what they were set together with. */
export function partTerms<Given extends Terms>(given: Given) {
  const { startTime, finishTime, isShowAnswer, answerTime, isShowScore, isPhoto, ...rest } = given;
  const terms: Terms = { startTime, finishTime, isShowAnswer, answerTime, isShowScore, isPhoto };
  return { terms, rest };
}

/** The settings as they travel. */
export type QbrClassSet = Partial<PublishSettings> & { classId?: string };

/** One class that a work is published to; `id` is the link's own. */
export interface ClassLink extends PublishedClass {
  id: string;
  /** Of a period: its teaching aid. */
  questionBankDomain?: { name?: string };
  qbrClassSet?: QbrClassSet;
}

/** The school may keep times to the second only. */
const isSameTime = (one?: number | string, other?: number | string) => Math.abs(timeOf(one) - timeOf(other)) < 1000;

/** Whether the class has the work by this set: for the same time. */
export const isGivenBy = ({ classId, startTime, finishTime }: QbrClassSet, link: ClassLink) =>
  link.classId === classId &&
  isSameTime(link.qbrClassSet?.startTime, startTime) &&
  isSameTime(link.qbrClassSet?.finishTime, finishTime);

/** Whether a link may go: only with `isCanDel` 0. */
export interface LinkCheck {
  id: string;
  isCanDel?: number;
  notCanDelMsg?: string;
}

/** Publishes a work to the classes of `qbrClassSets`, and takes it from those whose links `delIds` names. */
export interface QbAndClassesUpdate extends WorkKeys {
  delIds: string[];
  qbrClassSets: QbrClassSet[];
}

export const fromAnswerTime = 2;

export function defaultQbrClassSet(now = Date.now()): PublishSettings {
  const finishTime = daysAfter(now, 1).getTime();
  return {
    startTime: now,
    finishTime,
    isShowAnswer: 4,
    answerTime: finishTime,
    isShowScore: 0,
    isPhoto: 1,
    isPublish: 1,
  };
}

/** Teachers see and choose times to the minute. */
export const minuteOf = (time: number) => Math.floor(time / 60_000);

export const timesRefusal = ({ startTime, finishTime }: PublishSettings) =>
  minuteOf(startTime) < minuteOf(finishTime) ? undefined : '发布时间必须小于截止时间';

/** A teacher can make a work the current one of her own classes only. */
export const handlerQbrClassSet = (
  { answerTime, isPublish, ...settings }: PublishSettings,
  classId: string,
  isOwnClass: boolean,
): QbrClassSet => ({
  ...settings,
  classId,
  ...(settings.isShowAnswer === fromAnswerTime && { answerTime }),
  isPublish: isOwnClass ? isPublish : 1,
});

const settingNames = Object.keys(defaultQbrClassSet()) as (keyof PublishSettings)[];

const settingsIn = (set: QbrClassSet): Partial<PublishSettings> =>
  Object.fromEntries(
    settingNames.flatMap((name) => {
      // Of a time 0 says that there is none.
      const value = name.endsWith('Time') ? timeOf(set[name]) || undefined : set[name];
      return value === undefined ? [] : [[name, value]];
    }),
  );

/** Where a work is published and how, and which classes it can't be taken from. */
export function readClassLinks(links: ClassLink[], checks: LinkCheck[]) {
  const held = links.flatMap(({ id, classId }) =>
    checks.filter((check) => check.id === id && check.isCanDel !== 0).map((check) => ({ ...check, classId })),
  );
  return {
    publishClass: links.map(({ classId }) => classId),
    publishIds: links.map(({ id }) => ({ id })),
    notCanDelClassIds: held.map(({ classId }) => classId),
    notCalDelMsg: Object.fromEntries(held.map(({ classId, notCanDelMsg }) => [classId, notCanDelMsg])),
    userQbrClassSets: Object.fromEntries(
      links.flatMap(({ classId, qbrClassSet }) => (qbrClassSet ? [[classId, settingsIn(qbrClassSet)]] : [])),
    ),
  };
}

export type ClassLinks = ReturnType<typeof readClassLinks>;
