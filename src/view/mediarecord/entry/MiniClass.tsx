/*
 * Joins a list of classes to the tabs with the works of the chosen class, each work drawn as a
 * card to record on. The class list reports its choice through the callback, and `classId` is
 * undefined until it does. The header button leads to recording without a work from the list.
 */
import { useState } from 'react';
import { save_stu_work_teaching } from '@/config/storageKeys';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { chooseType } from '@/view/mediarecord/ChoosType';
import { WorkClassList } from '@/view/work/lists/WorkClassList';
import { WorkTabs } from '@/view/work/lists/WorkTabs';
import { MicroLessonWorkItem } from './MicroLessonWorkItem';

/**
 * Choice 1 opens `MovieRecordSingle`, and whatever else is chosen opens `TopicStyleMovie`.
 */
const addQuestions = () =>
  chooseType({ submit: (choice) => (choice === 1 ? navigate('MovieRecordSingle') : navigate('TopicStyleMovie')) });

/** What a teacher can record a lesson on. */
export default function MiniClass() {
  const [classId, setClassId] = useState<string>();
  useHeaderButton('新增', addQuestions);
  return (
    <>
      <WorkClassList callback={({ id }) => setClassId(id)} />
      <WorkTabs
        classId={classId}
        storageKey={save_stu_work_teaching}
        card={(work) => <MicroLessonWorkItem {...work} />}
      />
    </>
  );
}
