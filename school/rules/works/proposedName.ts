/*
 * Builds a default name for a new work from today's date, the grade, the subject and the kind of
 * paper, then numbers it until it differs from the names of the caller's own works.
 */
import type { Caller } from '../../calls/call';
import { grades, pick, subjects } from '../../catalogues/lookups';
import { isFamily } from '../caller';
import { owns } from './access';

const kinds: Record<number, string> = { 2: '分层练习', 3: '个性练习', 4: '答题卡' };

interface Asked {
  makeType?: number;
  subjectId?: string;
  gradeId?: string;
}

/** Such as "3月8日九年级数学练习"; no work of the caller has it yet. */
export function proposedName(call: Caller, { makeType = 1, subjectId = '', gradeId = '' }: Asked): string {
  const today = new Date();
  const course = [...pick(grades, [gradeId]), ...pick(subjects, [subjectId])].map(({ name }) => name).join('');
  // A family gets this kind whatever `makeType` says; the default 1 falls through to '练习'.
  const kind = isFamily(call) ? '错题卷' : (kinds[makeType] ?? '练习');
  const stem = `${today.getMonth() + 1}月${today.getDate()}日${course}${kind}`;
  const taken = new Set(call.db.works.where((work) => owns(call, work)).map(({ name }) => name));
  let name = stem;
  // If the stem and its （2） are both taken, the result ends in （3）.
  for (let count = 2; taken.has(name); count++) name = `${stem}（${count}）`;
  return name;
}
