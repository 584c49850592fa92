import { WorkItemType } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { MakeType } from '@/domain/papers/paperOptions';
import { plainAddress } from '@/domain/text/text';
import { timeOf } from '@/domain/time/time';
import type { QbrClassSet } from './publishing';

/** A work in a list: a homework, exam or handout of the teacher's own, or one period of a teaching aid. */
export interface Work extends Named {
  /** 1: a period of a teaching aid, else an own work. */
  isQbOrQbr?: number;
  questionBankId?: string;
  periodId?: string;
  periodDomain?: Partial<Named>;
  questionBankDomain?: Partial<Named> & { subjectId?: string };
  subjectId?: string;
  /** 1 homework, 2 exam, 3 handout. */
  qrType?: number;
  /** 0: a teaching aid. */
  type?: number;
  isCreate?: number;
  /** 0: an answer card. */
  isCard?: number;
  /** 0: it can be made a class's current work. */
  isExtendTemplate?: number;
  userQuestionBankDomain?: { isExtendTemplate?: number; questionBankId?: string };
  subjectDomain?: Partial<Named>;
  createTime?: number;
  /** 3: it is neither published nor reported on. */
  makeType?: number;
  /** 1: no dot pattern was laid on its pages, so pens leave no strokes there. */
  isMask?: number;
  /** The question bank that it came from. */
  qbName?: string;
  /** 1: without questions, 2: its document has yet to be made, 3: the document is ready. */
  createStatus?: number;
  wordUrl?: string;
  answerUrl?: string;
  userPublishDomains?: { organClass?: Partial<Named> }[];
  /** Students who got it, who handed it in, and whose work is marked. */
  publishCount?: number;
  commitCount?: number;
  checkCount?: number;

  // For students
  /** Modulo 3: 0 marked, 1 not marked, 2 being marked. */
  checkStatus?: number;
  /** Modulo 2: 0 handed in, 1 not. */
  commitStatus?: number;
  /** 3: a paper of the child's own, whose card tells neither state nor score. */
  isClone?: number;
  startTime?: number | string;
  finishTime?: number | string;
  qbrClassSet?: QbrClassSet;
  userTotalScore?: number;
}

/** A teaching aid that the user works with. */
export interface TeachingAid {
  questionBankId: string;
  questionBankDomain?: Named & { subjectId?: string };
}

/** An own work, or else a teaching aid, that a class has been given. */
export interface ClassPublication {
  isQbOrQbr: number;
  questionRegroupDomain?: Named & { qrType?: number };
  questionBankDomain?: Named;
}

type NamedSource = Partial<Record<'name', string> & Record<'periodDomain' | 'questionBankDomain', Partial<Named>>>;

/** A lesson of a teaching aid, or a paper, may have only the name of what it is of. */
export const workName = ({ name, periodDomain, questionBankDomain }: NamedSource) =>
  name || periodDomain?.name || questionBankDomain?.name;

export const kindNames: Record<WorkItemType, string> = { 0: '教辅', 1: '作业', 2: '考卷', 3: '讲义' };
/** The kinds that a teacher makes herself. */
export const ownKinds = [WorkItemType.work, WorkItemType.exam, WorkItemType.handout];

/** Of a list that mixes teaching aids and own works. */
export const kindOf = ({ isQbOrQbr }: Work) => (isQbOrQbr === 1 ? WorkItemType.teaching : WorkItemType.work);

/** What names a work in requests and routes. */
export const workKeys = ({ id, questionBankId, periodId }: Work, type: WorkItemType) =>
  type === WorkItemType.teaching
    ? { isQbOrQbr: 1, qbId: questionBankId, periodId }
    : { isQbOrQbr: 2, qbId: id, periodId };

/** 0 when it is published to a class, else 1. */
export const publishState = ({ userPublishDomains }: Work) => (userPublishDomains?.length ? 0 : 1);

export const publishedClasses = ({ userPublishDomains }: Work) =>
  (userPublishDomains ?? []).flatMap(({ organClass }) => organClass?.name ?? []);

const blankDocument = 'vtnr/baseword/bank.docx';

/** Where the work's document is: it has no questions yet, must be made first, or can be read. */
export function documentState({ createStatus, wordUrl }: Work): 'none' | 'unmade' | 'ready' | undefined {
  if (createStatus === 1) return 'none';
  if (createStatus === 2 || plainAddress(wordUrl).endsWith(blankDocument)) return 'unmade';
  return createStatus === 3 && wordUrl ? 'ready' : undefined;
}

/** Why a student can't hand the work in now, if it is so. */
export function submitRefusal({ qbrClassSet }: Pick<Work, 'qbrClassSet'>, now = Date.now()): string | undefined {
  if (now < timeOf(qbrClassSet?.startTime)) return '还没有到交作业的时间';
  return now > (timeOf(qbrClassSet?.finishTime) || Infinity) ? '已超过截止时间不允许提交' : undefined;
}

export const isUnlaid = ({ isMask }: Work) => isMask === 1;

/** Individual papers differ from student to student: they have no classes to choose, no report and no counters. */
export const isReportedOn = ({ makeType }: Work) => makeType !== MakeType.individual;

export const canLay = ({ makeType }: Pick<Work, 'makeType'>) =>
  makeType !== MakeType.layered && makeType !== MakeType.individual;

export const canShare = (work: Work, type: WorkItemType) => type !== WorkItemType.teaching || publishState(work) === 0;

export const canEdit = ({ isCreate, isCard }: Work) => isCreate === 0 || isCard === 0;

export const canAdapt = ({ type, isCreate, isCard, makeType }: Work) =>
  type !== WorkItemType.teaching &&
  (isCreate === 0 || (isCreate === 1 && (makeType === MakeType.basket || isCard === 0)));

export const commitTitles = ['已提交', '未提交'];
export const checkTitles = ['已批改', '未批改', '批改中'];
export const unmarked = checkTitles.indexOf('未批改');
export const beingMarked = checkTitles.indexOf('批改中');

/** A student's two states as places in those titles; what the server leaves out hasn't happened. */
export const statesOf = ({ commitStatus, checkStatus }: Pick<Work, 'commitStatus' | 'checkStatus'>) => ({
  commitStatus: (commitStatus ?? 1) % commitTitles.length,
  checkStatus: (checkStatus ?? 1) % checkTitles.length,
});

/** A work as the student's card hands it on to other screens. */
export function studentsWork(work: Work, type: WorkItemType) {
  const { qbId, periodId } = workKeys(work, type);
  const title = work.periodDomain?.name || work.name;
  return { title, qbId, periodId, qbrClassSet: work.qbrClassSet, ...statesOf(work), isPublish: publishState(work) };
}
