import type { Database } from '../../records/database';
import type { Topic } from '../../records/questions';

/** The other topics of the same type that share a knowledge point. */
export const similarTopics = (db: Database, topic: Topic) =>
  db.topics.where(
    (other) =>
      other !== topic &&
      other.qbTypeId === topic.qbTypeId &&
      other.knowledgeIds.some((id) => topic.knowledgeIds.includes(id)),
  );
