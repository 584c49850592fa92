/*
 * Loads the courses already linked to a preparation, lets the user change the ticks and saves the
 * difference between old and new through `saveLinks`. Two queries work side by side: the user's
 * courses fill the list, and the links give the first ticks. The list appears only once those
 * ticks are known.
 */
import { useState } from 'react';
import { saveLinks, useOcSfDetails } from '@/api/research/links';
import { linkedIds } from '@/domain/research/links';
import { chapterOf, LinkKind, RecordKind, type OpenCourse } from '@/domain/research/openCourse';
import { toggled } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ListState } from '@/ui/lists/ListState';
import { createOpenCourse } from '../forms/openers';
import { PickerFrame } from './PickerFrame';
import { TickList } from './TickList';
import { useOwnRecords } from './useOwnRecords';

export const relatedCoursesComponentName = 'RelatedCourses';

/** Sets the courses that a preparation is for. */
function RelatedCourses({ item, hide }: PopupProps & { item: OpenCourse }) {
  const courses = useOwnRecords(RecordKind.course);
  const links = useOcSfDetails(item.id, LinkKind.course);
  // Undefined means that the links aren't known yet, while an empty array means that there are
  // none. Since an empty array is truthy, the ticks are set from the links just once, and a later
  // refetch doesn't overwrite what the user has changed.
  const [ticked, setTicked] = useState<string[]>();
  // Links kept from an earlier opening may be outdated.
  if (!ticked && links.isFetchedAfterMount && links.isSuccess) setTicked(linkedIds(links.list));

  const create = () => createOpenCourse({ title: '创建公开课', chapterKnowledge: chapterOf(item) });
  // The fetched links go along with the ticks as the state to compare with. The sheet closes only
  // when saving succeeds.
  const save = () => saveLinks(item.id, LinkKind.course, links.list, ticked ?? []).then(hide);
  // Until the ticks are set, `isFetching` stands in for `isLoading`, so that a refetch over kept
  // links also shows as loading.
  return (
    <PickerFrame title="关联公开课" hide={hide} create={create} confirm={{ enabled: !!ticked?.length, onPress: save }}>
      {ticked ? (
        <TickList query={courses} ticked={ticked} onToggle={(id) => setTicked(toggled(ticked, id))} />
      ) : (
        <ListState query={{ ...links, isLoading: links.isFetching }} empty={null} />
      )}
    </PickerFrame>
  );
}

export const relateCourses = defineSheet(relatedCoursesComponentName, RelatedCourses);
