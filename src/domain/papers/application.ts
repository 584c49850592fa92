import type { BankApplication } from './questionBank';

export type ApplicationForm = Partial<Omit<BankApplication, 'coverUrl'>>;

/** The first thing that the form lacks. */
export function applicationRefusal(form: ApplicationForm, pictureCount: number) {
  if (!form.name) return '请输入教辅名称';
  if (!form.subjectId || !form.gradeId || !form.editionId) return '请输入年级学科版本';
  if (!form.printingDateStr) return '请输入印刷版次';
  return pictureCount === 0 ? '请上传教辅封面' : undefined;
}

export const doneStatus = 3;

const waiting = { color: '#FF8D1A', backgroundColor: '#FFF3E6' };
const states = new Map([
  [1, { title: '申请中', ...waiting }],
  [2, { title: '加工中', ...waiting }],
  [doneStatus, { title: '已完成', color: '#14A56F', backgroundColor: '#E6F8F0' }],
]);

export const applicationState = (status: number) =>
  states.get(status) ?? { title: '不通过', color: '#E60000', backgroundColor: '#FDECEC' };
