/** Grades, subjects, editions and whatever else is picked from a list of names. */
export interface Named {
  id: string;
  name: string;
}

export const idsOf = (entries: { id: string }[] = []) => entries.map(({ id }) => id);
export const namesOf = (entries: Named[] = [], between = '、') => entries.map(({ name }) => name).join(between);

export interface Grade extends Named {
  /** Such as "初三". */
  simpleName?: string;
}

export interface OrganDomain extends Named {
  areaId?: string;
  contactMobile?: string;
  strokeManage?: number;
  isOcScore?: number;
  /** 0: students may see their scores. */
  answerReportScore?: number;
  /** The number that teachers type to register; only its administrators get it. */
  inviteCode?: number;
  inviteExpireTime?: number;
}

/** The server's `userType` and `makeUserType`: whose a writing, a pen or a work is. */
export const UserType = { teacher: 2, student: 4 };

/** The signed-in user, kept whole as the server sends it. */
export interface LoginUser extends Named {
  username?: string;
  /** Begins with "9" while no mobile number is bound. */
  mobile?: string;
  email?: string;
  /** 0 female, 1 male. */
  sex?: number;
  headPortraitUrl?: string;
  /** 0: administers the school. */
  isAdmin?: number;
  organDomain?: OrganDomain;
  /** The subject that the teacher teaches above all. */
  subjectDomain?: Named;
  gradeDomains?: Named[];
  subjectDomains?: Named[];
  editionDomains?: Named[];
}

export const isAdministrator = (user?: LoginUser) => user?.isAdmin === 0;

/** The school in use; the three ids are one and the same. */
export interface LoginOrgan {
  id: string;
  organId: string;
  organDomain: { id: string; name: string };
}

/** An entry of the list of the user's own schools. */
export interface UserOrgan {
  organId: string;
  organDomain: OrganDomain;
}

export interface StudentRecord extends Named {
  sex?: number;
  email?: string;
  headPortraitUrl?: string;
  /** Set on a parent's default student. */
  first?: number | boolean;
  organDomain?: OrganDomain;
  organClass?: Named & { grade?: Named };
  /** In the parent's list: all classes that the student is in. */
  classes?: Named[];
}
