import type { Named } from './user';

/** A work in a list: a homework, exam or handout of the teacher's own, or one period of a teaching aid. */
export interface Work extends Named {
  /** 1: a period of a teaching aid, else an own work. */
  isQbOrQbr?: number;
  questionBankId?: string;
  periodId?: string;
  periodDomain?: Partial<Named>;
  questionBankDomain?: Partial<Named> & { subjectId?: string };
  subjectId?: string;
  /** 3: it is neither published nor reported on. */
  makeType?: number;
  /** 1: no dot pattern was laid on its pages, so pens leave no strokes there. */
  isMask?: number;
  /** The question bank that it came from. */
  qbName?: string;
  /** 1: without questions, 2: its document has yet to be made, 3: the document is ready. */
  createStatus?: number;
  wordUrl?: string;
  userPublishDomains?: { organClass?: Partial<Named> }[];

  // For students
  /** Modulo 3: 0 marked, 1 not marked, 2 being marked. */
  checkStatus?: number;
  /** Modulo 2: 0 handed in, 1 not. */
  commitStatus?: number;
  /** 3: it is neither handed in nor marked. */
  isClone?: number;
  startTime?: number;
  finishTime?: number;
  qbrClassSet?: { startTime?: number; finishTime?: number };
  userTotalScore?: number;
}

export const teachingAid = 1;
const ownWork = 2;

/** What names a work in requests and routes. */
export function workKeys({ id, isQbOrQbr, questionBankId, periodId }: Work) {
  return isQbOrQbr === teachingAid
    ? { isQbOrQbr: teachingAid, qbId: questionBankId, periodId }
    : { isQbOrQbr: ownWork, qbId: id, periodId };
}

/** 0 when it is published to a class, else 1. */
export const publishState = ({ userPublishDomains }: Work) => (userPublishDomains?.length ? 0 : 1);

export const publishedClasses = ({ userPublishDomains = [] }: Work) =>
  userPublishDomains.flatMap(({ organClass }) => organClass?.name ?? []);
