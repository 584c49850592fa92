/*
 * Shows the student's works under a subject filter, with one tab per kind. The subject starts from
 * the stored one, which also sets the filter's first choice, and then lives in state. A choice in
 * the filter passes through that state to the tab bodies and is stored for the next time the
 * screen mounts.
 */
import { useState } from 'react';
import { WorkItemType } from '@/config/constants';
import { save_stu_work_subject } from '@/config/storageKeys';
import { kindNames, ownKinds } from '@/domain/works/work';
import { storage } from '@/platform/storage/storage';
import { cardListStyles } from '@/ui/cards/CardList';
import { TabView } from '@/ui/layout/TabView';
import { SubjectFilterView } from '@/view/handwriting/lists/SubjectFilterView';
import { StuTeachingChild, StuWorkChild } from './workBodies';

/**
 * Tab titles and scenes are both looked up here by index, so this order is the tab order and
 * teaching stands at index 0.
 */
const kinds = [WorkItemType.teaching, ...ownKinds];

/** The current child's works, by subject and kind. */
export default function StuWork() {
  const [initialSubject] = useState(() => storage.getString(save_stu_work_subject));
  const [subjectId, setSubjectId] = useState(initialSubject);

  function choose(id?: string) {
    setSubjectId(id);
    // Without an id only the state is cleared: the stored subject stays and is used again at the
    // next mount.
    if (id) storage.set(save_stu_work_subject, id);
  }
  // The key mounts the teaching list afresh for another subject and drops the state it held; the
  // other lists stay mounted and just get new props.
  const body = (type: WorkItemType) =>
    type === WorkItemType.teaching ? (
      <StuTeachingChild key={subjectId} subjectId={subjectId} />
    ) : (
      <StuWorkChild type={type} subjectId={subjectId} />
    );

  return (
    <>
      <SubjectFilterView
        withDefault={false}
        useHwcSubject={false}
        initSubject={initialSubject}
        subjectCallback={choose}
      />
      <TabView
        data={kinds.map((kind) => kindNames[kind])}
        renderScene={(index) => body(kinds[index]!)}
        tabbarContainerStyle={cardListStyles.tabs}
      />
    </>
  );
}
