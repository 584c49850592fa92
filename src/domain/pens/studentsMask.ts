/** Page id, "-" and paper type number. */
type PageKey = string;

/** Who writes on the printed pages of the students' notebooks. */
export interface StudentsMaskMap {
  studentNumPages: Record<PageKey, string>;
  /** Pages of one student's own. */
  oneStudentNumPages: Record<PageKey, string>;
  /** Pages that several classes use, by class id. */
  classOneStudentNumPages: Record<PageKey, Record<string, string>>;
  /** Students who have a notebook of that kind. */
  studentNumBindPages?: Record<string, string>;
}
