import type { Database } from '../../records/database';
import type { Topic } from '../../records/questions';

/** Any other topic is its work's alone. */
export const isOffered = ({ knowledgeIds, isOwn }: Topic) => knowledgeIds.length > 0 && !isOwn;

/** The other topics of the same type that share a knowledge point. */
export const similarTopics = (db: Database, topic: Topic) =>
  db.topics.where(
    (other) =>
      other !== topic &&
      isOffered(other) &&
      other.qbTypeId === topic.qbTypeId &&
      other.knowledgeIds.some((id) => topic.knowledgeIds.includes(id)),
  );
