/*
 * Turns a QR record into the three captions of its card: school, class and purpose. The ids come
 * out of the record's query-style parameters, and a lookup that finds nothing falls back to a
 * default text.
 */
import { getQueryVariableParams } from '@/domain/text/queryText';
import { gradeOf } from '../../catalogues/lookups';
import type { QrCaptions } from '../../drawings/qrPicture';
import type { Database } from '../../records/database';
import type { QrRecord } from '../../stores/qrRecords';

const purposes: Record<string, string> = {
  38: '学生扫码进班',
  39: '扫码绑定学号本',
  40: '扫码绑定智能本',
  61: '老师扫码注册（选择班级）',
  62: '老师扫码注册',
};

/** What a code's card says, for whoever finds it on a wall or in a chat. */
export function qrCaptions(db: Database, { type, otherParameters }: QrRecord): QrCaptions {
  const { organClassId, organId } = getQueryVariableParams(otherParameters);
  const organClass = db.classes.find(organClassId);
  // The class's own school comes before `organId`, which counts only when no class is found.
  return {
    school: db.organs.find(organClass?.organId ?? organId)?.name ?? '禾川学伴',
    className: organClass ? `${gradeOf(organClass.gradeId)?.name ?? ''} ${organClass.name}` : '',
    purpose: purposes[type] ?? '请用 App 扫码',
  };
}
