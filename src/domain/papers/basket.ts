/** A user has one basket of each kind and subject. */
export enum BasketKind {
  /** Questions ticked on the pages of a work. */
  picked = 1,
  /** A student's answers that are handed in without a pen. */
  answers = 2,
  wrong = 3,
}

/** What names a basket. */
export interface BasketScope {
  qbtRedisKeyType?: number;
  subjectId?: string;
  gradeId?: string;
  editionId?: string;
}

/** A question in a basket. */
export interface QbtRedisDomain {
  /** The work or teaching aid that holds it. */
  questionBankId?: string;
  questionBankTopicId: string;
  /** Of a similar question only: its own id once more, and that of the question which it resembles. */
  topicId?: string;
  masterTopicId?: string;
}

export type BasketChange = BasketScope & { qbtRedisDomains: QbtRedisDomain[] };

/** What a child has picked for a paper. */
export interface ChildsPicks {
  /** What its basket is to be filled with; absent: the paper is made of the basket as it stands. */
  qbtRedisDomains?: QbtRedisDomain[];
  /** The topics of what was picked. */
  topicIds: string[];
}
