/** How far a student is with a work. */
export interface StudentWriteDetail {
  classId: string;
  className?: string;
  studentId: string;
  studentNum?: string | number;
  studentName?: string;
  /** One of `Commit`. */
  commitStatus?: number;
  /** One of `Check`. */
  checkStatus?: number;
}

export const Commit = { missing: 1, handedIn: 2 } as const;
export const Check = { unmarked: 1, partly: 2, marked: 3 } as const;

export const hasHandedIn = ({ commitStatus }: StudentWriteDetail) => commitStatus === Commit.handedIn;
export const waitsForMarks = (student: StudentWriteDetail) =>
  hasHandedIn(student) && student.checkStatus !== Check.marked;

/** Who has handed in comes first, then the numbers decide. */
export const sortList = (students: StudentWriteDetail[]) =>
  [...students].sort(
    (a, b) => (b.commitStatus ?? 0) - (a.commitStatus ?? 0) || Number(a.studentNum) - Number(b.studentNum),
  );
