/*
 * Shows the periods of teaching aids through `AidList`, with a card that depends on who is using
 * the app. Teachers get a card that also knows the aid and the class, others one that needs the
 * period alone.
 */
import { WorkItemType } from '@/config/constants';
import { SaveTeachingWorkIdKey } from '@/config/storageKeys';
import { isTeacher } from '@/platform/appType';
import StuTeachingListItem from '@/view/work/cards/StuTeachingListItem';
import { WorkListItem } from '@/view/work/cards/WorkListItem';
import { AidList } from './AidList';

/** The teaching aids of a teacher or of the current child. */
export default function WorkTeachingList({ classId, subjectId }: { classId?: string; subjectId?: string }) {
  // `isQueryOwnAll` is 0 only when no class narrows the list; with a `classId` it is left
  // undefined.
  return (
    <AidList
      filter={{ classId, subjectId, isQueryOwnAll: classId ? undefined : 0, type: 1 }}
      storageKey={SaveTeachingWorkIdKey}
      card={(period, aid) =>
        isTeacher() ? (
          <WorkListItem
            type={WorkItemType.teaching}
            item={period}
            teachingData={aid.questionBankDomain}
            name={period.periodDomain?.name ?? ''}
            classId={classId}
          />
        ) : (
          <StuTeachingListItem type={WorkItemType.teaching} item={period} />
        )
      }
    />
  );
}
