import type { OrganDomain } from '@/domain/account/user';
import { getQueryVariable, getQueryVariableParams } from '@/domain/text/queryText';
import { noClassId } from './organClass';

/** What the server keeps of a QR code. */
export interface QrcodeDomain {
  id: string;
  type?: number;
  /** The school that a registration code is for. */
  organDomain?: OrganDomain;
  /** Names and values as in a query text. */
  otherParameters?: string;
}

/** Where and by whom a code is scanned. */
export interface ScanPlace {
  isTeacher: boolean;
  isLogin: boolean;
  /** The class from whose menu a teacher scans. */
  classId?: string;
  /** A signed-out parent joins the class after the login. */
  isSave?: boolean;
}

/** The id in the text of a code; empty when the code isn't the app's. */
export const codeIdOf = (text: string) => getQueryVariable(text, 'smQrId');

type Parameters = ReturnType<typeof getQueryVariableParams>;

/** What a code is good for at some place; the first rule that holds decides. */
const rules = [
  ['scanFromClass', ({ hwId }, { classId }) => hwId && !classId],
  ['joinClass', ({ organClassId }, { isLogin, isSave }) => organClassId && (isLogin || !isSave)],
  ['joinClassLater', ({ organClassId }) => organClassId],
  ['bindNotebook', ({ hwId }, { isTeacher }) => hwId && isTeacher],
  ['refuse', ({ hwId }) => hwId],
  ['bindPage', ({ pageId, paperType }, { isLogin }) => pageId && paperType && isLogin],
  ['bindPageLater', ({ pageId, paperType }) => pageId && paperType],
  ['registerTeacher', ({ organId }, { isTeacher }) => organId && isTeacher],
  ['refuseParent', ({ organId }) => organId],
  ['refuse', () => true],
] as const satisfies [purpose: string, holds: (code: Parameters, place: ScanPlace) => unknown][];

export type CodePurpose = (typeof rules)[number][0];

export function purposeOf(record: QrcodeDomain | null, place: ScanPlace): CodePurpose {
  const code = getQueryVariableParams(record?.otherParameters);
  return rules.find(([, holds]) => holds(code, place))![0];
}

interface ClassOfStudent {
  id: string;
  name: string;
  /** 1: a class of the school, 0: a study group. */
  type?: number;
}

/** The classes for which a student's page may count; the student is asked when there are several. */
export function classesForPage(classes: ClassOfStudent[]): ClassOfStudent[] {
  if (classes.length === 0) return [{ id: noClassId, name: '' }];
  const ofSchool = classes.find(({ type }) => type === 1);
  return ofSchool ? [ofSchool] : classes.filter(({ type }) => type === 0);
}
