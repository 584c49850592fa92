import type { QuestionBankTopicDomain } from '@/domain/works/question';

/** The question of a comment video. `qbTypeId` is no type: it carries the question's id. */
export interface TopicInfo {
  topicId: string;
  pageId: string;
  qbTypeId: string;
}

export const topicInfoOf = ({ topicId, pageId = '', id }: QuestionBankTopicDomain) =>
  JSON.stringify({ topicId, pageId, qbTypeId: id } satisfies TopicInfo);

/** A text that can't be read names no question. */
export function readTopicInfo(text: string): TopicInfo {
  const none = { topicId: '', pageId: '', qbTypeId: '' };
  try {
    return { ...none, ...(JSON.parse(text) as Partial<TopicInfo>) };
  } catch {
    return none;
  }
}
