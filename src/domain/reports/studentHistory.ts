import { deviationOf, type Figure } from './figure';

/** One work with the scores of a class. */
export interface ClassScores {
  name?: string;
  oneClassAllScoreAvg?: Figure;
  studentJsons?: { id: string; studentName?: string; userTotalScore?: Figure }[];
}

/** A work in which the student has no score has only its name. */
interface StudentWork {
  name: string;
  /** How far he lies from the class's average. */
  value?: string;
  oneClassAllScoreAvg?: Figure;
  userTotalScore?: Figure;
}

export interface StudentEntry {
  studentId: string;
  studentName: string;
  /** Oldest first. */
  work: StudentWork[];
}

/** The students of the newest work, which comes first, each with all the works. */
export const studentEntries = (works: ClassScores[]): StudentEntry[] =>
  (works[0]?.studentJsons ?? []).map(({ id, studentName }) => ({
    studentId: id,
    studentName: studentName ?? '',
    work: [...works].reverse().map(({ name, oneClassAllScoreAvg, studentJsons }) => {
      const own = studentJsons?.find((student) => student.id === id);
      const { userTotalScore } = own ?? {};
      const value = deviationOf(userTotalScore, oneClassAllScoreAvg);
      return { name: name ?? '', ...(own && { value, oneClassAllScoreAvg, userTotalScore }) };
    }),
  }));

const worksPerPage = 50;

/** Cut from the oldest on; the page with the newest comes first. */
export const pagesOfWorks = <Work>(works: Work[]) =>
  Array.from({ length: Math.ceil(works.length / worksPerPage) }, (_, page) =>
    works.slice(page * worksPerPage, (page + 1) * worksPerPage),
  ).reverse();
