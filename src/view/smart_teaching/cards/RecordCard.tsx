/*
 * Picks the card layout by the record's type, and skips redrawing while the props stay shallowly
 * equal, so a changed record must arrive as a new object.
 */
import { memo } from 'react';
import { RecordKind } from '@/domain/research/openCourse';
import { BookItem } from './BookItem';
import { BookItemOpenCourse } from './BookItemOpenCourse';
import type { RecordCardProps } from './TagView';

/** The card of a record of any kind. */
export const RecordCard = memo(function RecordCard(props: RecordCardProps) {
  return props.item.type === RecordKind.course ? <BookItemOpenCourse {...props} /> : <BookItem {...props} />;
});
