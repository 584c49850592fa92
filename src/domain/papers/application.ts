/*
 * Finds the first refusal message for an incomplete application form, and turns a numeric
 * application status into a title and a tone.
 */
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

const states = new Map<number, { title: string; tone: 'orange' | 'green' }>([
  [1, { title: '申请中', tone: 'orange' }],
  [2, { title: '加工中', tone: 'orange' }],
  [doneStatus, { title: '已完成', tone: 'green' }],
]);

/**
 * A status outside the map, 4 for instance, falls through to the refusal in red.
 */
export const applicationState = (status: number) => states.get(status) ?? ({ title: '不通过', tone: 'red' } as const);
