/*
 * Draws a lesson query as cards and gives each lesson the same `RowForm`, so a screen shapes its
 * rows through the form and needs no row of its own.
 */
import type { MicroLesson } from '@/domain/lessons/microLesson';
import { CardList } from '@/ui/cards/CardList';
import type { ListQuery } from '@/ui/lists/PagedList';
import { LessonRow, type RowForm } from './LessonRow';

interface LessonListProps {
  query: ListQuery<MicroLesson>;
  form: RowForm;
  emptyTitle?: string;
}

export const LessonList = ({ query, form, emptyTitle = '暂无微课视频' }: LessonListProps) => (
  <CardList query={query} card={(lesson) => <LessonRow lesson={lesson} form={form} />} emptyTitle={emptyTitle} />
);
