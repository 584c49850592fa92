/** Someone whose pen work is cast on the teacher's shared screen. */
export interface ScreenStudent {
  id: string;
  name?: string;
  /** 2 teacher, 4 student. */
  userType?: number;
  /** In face-to-face marking: 1 the main student, 2 a second one, 3 listed but not shown. */
  showType?: number;
  /** The page on which the main student is shown. */
  pageId?: number;
  paperType?: string;
}

/** What a teacher's shared screen shows; the server keeps one such record a teacher. */
export interface ScreenDomain {
  qbId?: string | null;
  periodId?: string | null;
  qbtId?: string | null;
  classId?: string | null;
  /** 1 a lesson of a teaching aid, 2 an own work, 3 face-to-face marking. */
  isQbOrQbr?: number;
  /** 1 homework, 2 exam, 3 handout. */
  qrType?: number;
  screenStrokeDomains?: ScreenStudent[];
  /** Students to take off the screen. */
  ids?: string[];
  organClass?: { id: string; name: string; headTeacher?: { name: string } };
  course?: { name: string };
}

/** Ids that stand for none in records of the server. */
const screenPlaceholders = {
  qbId: '77777777777777777',
  periodId: '88888888888888888',
  qbtId: '99999999999999999',
  classId: '66666666666666666',
};

export function withoutPlaceholders(screen: ScreenDomain): ScreenDomain {
  const copy = { ...screen };
  for (const field of Object.keys(screenPlaceholders) as (keyof typeof screenPlaceholders)[]) {
    // Null and not absent: none takes the place of an earlier id, and is sent as an empty value.
    if (copy[field] === screenPlaceholders[field]) copy[field] = null;
  }
  return copy;
}
