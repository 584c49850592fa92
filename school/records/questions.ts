import { Table, tableByWork } from './table';

interface SubQuestion {
  id: string;
  /** HTML. */
  content: string;
  answer: string;
}

/** What a question or a heading says, shared by works; its id is the `topicId`. */
export interface Topic {
  id: string;
  subjectId: string;
  gradeId: string;
  /** Of a heading: the type of its section, where it has one. */
  qbTypeId?: number;
  /** HTML without the number, with the choices; "" on an answer card. Of a section's heading: its name. */
  content: string;
  /** Letters, "对" or "错" for the objective types, else HTML. */
  answer: string;
  /** HTML. */
  analysis: string;
  optionCount: number;
  subQuestions: SubQuestion[];
  /** Chapters of the level `knowledge`. */
  knowledgeIds: string[];
  /** Written or changed by a teacher for a work of hers: nobody else is offered it as a similar one. */
  isOwn?: boolean;
}

/** A topic's place in a work; its id is the `qbtId`. */
export interface Question {
  id: string;
  workId: string;
  topicId: string;
  /** 1 a question, 0 the heading of a section, 2 rich content between questions, such as a shared stem. */
  isTitle: 0 | 1 | 2;
  /** As it is printed: "7." for a question, "一、" for a section, "" for a stem. */
  /** As it was stored: the editor of the app gives numbers. */
  questionNumber: string | number;
  /** Among all rows of the work, from 1. */
  sequence: number;
  /** 0 for a heading. */
  score: number;
  /** Lines left blank for the answer. */
  answerLine: number;
  /** The row with the stem that this question shares with others. */
  headId?: string;
  /** In an individual paper: whose question it is. */
  studentId?: string;
}

export const questionTables = () => ({
  topics: new Table<Topic>(),
  questions: tableByWork<Question>(),
});
