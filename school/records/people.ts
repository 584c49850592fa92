import type { Named, OrganDomain } from '@/domain/account/user';
import type { Realm } from '../plain/realm';
import { Table } from './table';

export interface Organ extends OrganDomain {
  id: string;
  inviteCode?: number;
  inviteExpireTime?: number;
  subjectIds: string[];
  gradeIds: string[];
  editionIds: string[];
  roles: Named[];
  /** Functions of the apps that the school has not taken, by their titles. */
  withoutFunctions: string[];
  /** Students' login names are made of the prefix and a running number. */
  studentPrefix: string;
  enrolled: number;
}

export interface Account {
  id: string;
  realm: Realm;
  name: string;
  username?: string;
  /** Begins with "9" while no number is bound. */
  mobile: string;
  /** Made by `hashPassword`. */
  password?: string;
  email?: string;
  /** 0 female, 1 male. */
  sex: number;
  /** Path of an uploaded picture. */
  portrait?: string;
  closed?: boolean;
  /** 1: strokes are not passed on live. */
  isPush?: number;
  /** What the apps keep for their user, such as the layout of the home menu. */
  cache?: Map<string, unknown>;
}

/** An account's place in a school; for teachers with what they teach there. */
export interface Membership {
  id: string;
  userId: string;
  organId: string;
  isAdmin: boolean;
  roleIds: string[];
  subjectIds: string[];
  gradeIds: string[];
  editionIds: string[];
  status: number;
  /** The account has worked in the school: an administrator can make anybody a member, unasked. */
  isUsed?: boolean;
  /** Registered by a code that goes with the choice of a class, and has not chosen yet. */
  mayChooseClass?: boolean;
}

export interface Student {
  id: string;
  name: string;
  sex: number;
  email?: string;
  /** Path of an uploaded picture. */
  portrait?: string;
  organId: string;
  /** Login name of the account that the school made for the student. */
  username?: string;
}

/** Whose children the accounts of the parents' realm care for; a student's own account cares for itself. */
interface Guardian {
  id: string;
  userId: string;
  studentId: string;
  /** The child that a login chooses by itself. */
  first?: boolean;
}

export const peopleTables = () => ({
  organs: new Table<Organ>(),
  accounts: new Table<Account>(),
  memberships: new Table<Membership>(),
  students: new Table<Student>(),
  guardians: new Table<Guardian>(),
});
