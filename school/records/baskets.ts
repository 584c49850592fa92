import { Table } from './table';

export interface BasketEntry {
  /** Of a question; a similar topic has none. */
  questionId?: string;
  topicId: string;
  /** Of a similar topic: the topic that it resembles. */
  masterTopicId?: string;
  /** The work or bank, as it was sent. */
  questionBankId?: string;
  /** In a hand-in's basket. */
  userAnswer?: string;
}

/** Its id is made of owner, kind and what the kind is kept by. */
export interface Basket {
  id: string;
  entries: BasketEntry[];
}

export const basketTables = () => ({
  baskets: new Table<Basket>(),
});
