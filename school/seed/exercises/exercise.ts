import type { Figure } from '../../drawings/figure';

/** What is asked and what pupils write. A new line of `key` and `wrong` is the next blank or ruled line. */
interface Task {
  text: string;
  key: string;
  /** What a pupil writes who gets it wrong; wrong options are drawn by chance. */
  wrong?: string;
}

export interface Exercise extends Task {
  analysis: string;
  /** Names of knowledge points. */
  points?: string[];
  choices?: string[];
  /** By default a single choice where it has choices, a worked question where it has lines, else a blank to fill. */
  type?: number;
  figure?: Figure;
  /** Left for the answer. */
  lines?: number;
  parts?: Task[];
}

/** `stem` is a text that the section's questions share. */
export type Section = [name: string, scoreOfEach: number, exercises: Exercise[], stem?: string];

export const letters = 'ABCDEFG';

/** The same question with its choices moved on, so that the key isn't always the same letter. */
function turned(exercise: Exercise, by: number): Exercise {
  const { choices, key } = exercise;
  if (!choices) return exercise;
  const count = choices.length;
  const moved = [...key].map((letter) => letters[(letters.indexOf(letter) + by) % count]);
  return {
    ...exercise,
    key: moved.sort().join(''),
    choices: choices.map((_, place) => choices[(place + count - by) % count]!),
  };
}

/** Similar questions: one pattern with other numbers each time. */
export const family = <Values extends unknown[]>(make: (...values: Values) => Exercise, ...rows: Values[]) =>
  rows.map((values, place) => turned(make(...values), place)) as [Exercise, Exercise, Exercise, ...Exercise[]];

export const blank = '_________________';
export const brackets = '（　　）';
