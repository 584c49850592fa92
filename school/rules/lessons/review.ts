/*
 * Lets a pending lesson pass by itself after 30 seconds. No timer runs: `statusOf` compares the
 * clock with `passesAt` at each reading.
 */
import { Review } from '@/domain/lessons/microLesson';
import type { Database } from '../../records/database';
import type { Lesson } from '../../records/lessons';

export type Verdict = Pick<Lesson, 'id' | 'status' | 'remark'>;

const reviewTime = 30_000;

/** A comment video needs no review. */
export const firstReview = (isComment: boolean) =>
  isComment ? { status: Review.passed } : { status: Review.pending, passesAt: Date.now() + reviewTime };

/**
 * Without `passesAt` the time never comes, and the stored status stands.
 */
export const statusOf = ({ status, passesAt = Infinity }: Lesson) => (Date.now() >= passesAt ? Review.passed : status);

/**
 * Clearing `passesAt` keeps a verdict from turning into passed later.
 */
export const review = (db: Database, { id, status, remark }: Verdict) =>
  void Object.assign(db.lessons.get(id), { status, remark, passesAt: undefined });
