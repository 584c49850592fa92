import { hasLetters, isObjective, isType, QbType } from '@/domain/works/questionTypes';
import { chanceOf } from '../../plain/chance';
import { letters } from '../exercises/exercise';
import type { Given } from './plan';
import type { Asked } from './questions';

/** What a student makes of a question. */
export interface Attempt extends Asked {
  isRight: boolean;
  score: number;
  /** Of an objective question. */
  chosen?: string;
  /** From this sub-question on he is wrong; without sub-questions, from 0. */
  wrongFrom: number;
  seconds: number;
}

/** The share of questions that a student gets right. Classes differ a little, students a lot. */
export function abilityOf(studentId: string, classNum: number): number {
  const chance = chanceOf(`ability ${studentId}`);
  return 0.42 + (chance() + chance()) * 0.27 + (classNum % 2) * 0.06;
}

function wrongChoice({ topic }: Asked, chance: () => number): string {
  const { answer, optionCount } = topic;
  if (!hasLetters(topic.qbTypeId)) return answer === '对' ? '错' : '对';
  const others = [...letters.slice(0, optionCount)].filter((letter) => !answer.includes(letter));
  // The first of the wrong options is the trap that most fall into.
  const other = others[Math.floor(chance() ** 2 * others.length)] ?? '';
  return [...answer.slice(1), other].sort().join('');
}

/** Some questions are harder for everybody. */
const easeOf = ({ topic }: Asked) => Number(topic.id.slice(-2)) / 400 - 0.125;

export function attempt(asked: Asked, ability: number, chance: () => number, given?: Given): Attempt {
  const { topic, question, exercise } = asked;
  const isDrawnRight = chance() < ability + easeOf(asked);
  const isChoice = isObjective(topic.qbTypeId);
  const isWorked = !isChoice && !isType(topic.qbTypeId, QbType.fillIn);
  const seconds = Math.round((isWorked ? 240 : isChoice ? 40 : 60) * (0.5 + chance()) * (1.7 - ability));
  if (isChoice) {
    const chosen = String(given ?? (isDrawnRight ? topic.answer : wrongChoice(asked, chance)));
    const isRight = chosen === topic.answer;
    return { topic, question, exercise, isRight, chosen, score: isRight ? question.score : 0, wrongFrom: 0, seconds };
  }
  const ofWrong = isWorked ? Math.floor(question.score * chance() * 0.7) : 0;
  const score = Number(given ?? (isDrawnRight ? question.score : ofWrong));
  const wrongFrom = Math.floor((score / question.score + 0.2) * topic.subQuestions.length);
  return { topic, question, exercise, isRight: score === question.score, score, wrongFrom, seconds };
}

export const isRightIn = ({ isRight, wrongFrom }: Attempt, part = 0) => isRight || part < wrongFrom;

/** What the student writes for the question, or for one of its sub-questions. */
export function writtenText(tried: Attempt, part?: number): string {
  const { key, wrong = '' } = tried.exercise.parts?.[part ?? 0] ?? tried.exercise;
  return tried.chosen ?? (isRightIn(tried, part) ? key : wrong);
}
