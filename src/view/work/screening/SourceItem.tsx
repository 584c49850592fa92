import { useMemo } from 'react';
import { useClassPublishData } from '@/api/works/publishClasses';
import { sourcesOf } from '@/domain/works/screening';
import { ListItem, type SourceKind } from '@/view/work/filter/sections';
import { actions, useVolume } from './volume';

/** The teaching aids, homework or exams that the chosen classes have been given. */
export function SourceItem({ kind }: { kind: SourceKind }) {
  const filter = useVolume();
  const query = useClassPublishData(filter.classIds);
  const items = useMemo(() => sourcesOf(query.data ?? [], kind), [query.data, kind]);
  return <ListItem filter={filter} actions={actions} kind={kind} items={items} query={query} />;
}
