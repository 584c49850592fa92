import type { QuestionBankTopicDomain } from '@/domain/works/question';

export const questionLabel = ({ questionNumber = '' }: Pick<QuestionBankTopicDomain, 'questionNumber'>) =>
  `${String(questionNumber).replace('.', '').replace('．', '')}题`;

const longestBase = 26;

/** Of a spreadsheet and its one sheet: the `fuller` name where there is one and it fits, else the plain one, cut. */
export const reportFileName = (ending: '答题报告' | '用时报告', plain: string, fuller?: string) =>
  (fuller && fuller.length <= longestBase ? fuller : plain).slice(0, longestBase) + ending;
