/*
 * Shows lessons that arrive as route parameters, on two tabs and without a request. The array of
 * the chosen tab is dressed up as a query, because that is what `LessonList` takes.
 */
import { useState } from 'react';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { LessonList } from './LessonList';
import type { RowForm } from './LessonRow';
import { MicroFilterView } from './MicroFilterView';

const form: RowForm = { datePattern: 'yyyy-MM-dd HH:mm:ss', buttons: ['download', 'play'] };
/**
 * The constant part of that query: neither loading nor failed, with a `refetch` that fetches
 * nothing.
 */
const handedOver = { isLoading: false, isFetching: false, isError: false, refetch: async () => undefined };

/** The lessons of one question, as the child's report has them. */
export default function MicroList() {
  useNavHeader('微课');
  const { ownMicroLessons, microLessons } = useParams('MicroList');
  const tabs = [
    { name: '我的微课', list: ownMicroLessons },
    { name: '公共微课', list: microLessons },
  ];
  // Selects the list as well as the tab; a list that is missing from the parameters counts as
  // empty.
  const [index, setIndex] = useState(0);
  return (
    <>
      <MicroFilterView data={tabs} index={index} tabCallback={setIndex} />
      <LessonList key={index} query={{ ...handedOver, list: tabs[index]?.list ?? [] }} form={form} />
    </>
  );
}
