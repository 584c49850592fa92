/*
 * Runs the asked benchmarks one after another and prints a table row for each result. A feature's
 * rows appear when its whole benchmark has finished, so a failure leaves the rows of earlier
 * features on the screen and ends the run. The names given must be keys of `benches`, whose order
 * is also the order of a full run.
 */
import setup from '../setup';
import { benchApp } from './app';
import { benchCards } from './cards';
import { benchClasses } from './classes';
import { benchClassroom } from './classroom';
import { benchEvaluation } from './evaluation';
import { benchGames } from './games';
import { benchHomework } from './homework';
import { benchLessons } from './lessons';
import { benchManagement } from './management';
import { benchMarking } from './marking';
import { benchNotebooks } from './notebooks';
import { benchPapers } from './papers';
import { benchPen } from './pen';
import { benchPhone } from './phone';
import { benchQuestionEditing } from './questionEditing';
import { benchReports } from './reports';
import { benchResearch } from './research';
import { benchStudent } from './student';
import type { Result } from './tools/result';

/** By feature: `npm run bench -- classes` runs one, `npm run bench` all. */
const benches: Record<string, () => Promise<Result[]>> = {
  app: benchApp,
  classes: benchClasses,
  classroom: benchClassroom,
  evaluation: benchEvaluation,
  cards: benchCards,
  games: benchGames,
  questionEditing: benchQuestionEditing,
  homework: benchHomework,
  lessons: benchLessons,
  notebooks: benchNotebooks,
  management: benchManagement,
  marking: benchMarking,
  papers: benchPapers,
  pen: benchPen,
  phone: benchPhone,
  reports: benchReports,
  research: benchResearch,
  student: benchStudent,
};

/**
 * Widths of the first four cells. The fifth has none and stays unpadded; a longer cell is not cut,
 * it just pushes the rest to the right.
 */
const widths = [1, 15, 36, 10];
const printRow = (...cells: string[]) =>
  console.log(cells.map((cell, place) => cell.padEnd(widths[place] ?? 0)).join(' '));

/** Prints every figure beside its limit. Times depend on the machine: they are read by people, and fail no test. */
async function main(asked: string[]) {
  const features = Object.keys(benches);
  // Checked before `setup`, so that a mistyped last name doesn't come to light after minutes of
  // measuring.
  const unknown = asked.find((name) => !features.includes(name));
  if (unknown) throw new Error(`No benchmark "${unknown}"; there are ${features.join(', ')}`);
  setup();
  printRow(' ', 'feature', 'measured', 'at most', 'what');
  for (const feature of asked.length > 0 ? asked : features) {
    for (const { what, measured, limit, isKept } of await benches[feature]!())
      printRow(isKept ? '✓' : '✗', feature, measured, limit, what);
  }
}

// Exits explicitly, so that nothing still open keeps the process alive. A row with ✗ still ends
// with code 0; code 1 means that something threw.
main(process.argv.slice(2)).then(
  () => process.exit(),
  (failure: unknown) => {
    console.error(failure);
    process.exit(1);
  },
);
