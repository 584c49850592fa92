/*
 * Lists the works as cards whose button starts a lecture, and moves on to the `WithScreen` route.
 * A lecture is begun only if the live record names a different one. The listener feeds the live
 * record while this is mounted, so a lecture started elsewhere also leads there.
 */
import { useEffect } from 'react';
import { WorkItemType } from '@/config/constants';
import type { ScreenDomain } from '@/domain/lessons/screen';
import { kindNames } from '@/domain/works/work';
import { includeRouteNames, navigate } from '@/nav/navigation';
import { openLecture } from '@/service/sharedScreen/changes';
import { latestRecord, useLiveRecord } from '@/service/sharedScreen/liveRecord';
import { useScreenDataListener } from '@/service/sharedScreen/useScreenDataListener';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import type { NamedCardWork } from '@/view/work/cards/cardWork';
import { WorkTabs } from '@/view/work/lists/WorkTabs';

/** The lecture that is running goes on where it is. */
function open({ type, item }: NamedCardWork) {
  // A teaching item is identified by its question bank and period, another work by its own id with
  // a null period. Both fields are needed to tell lectures apart, as two periods can share one
  // bank.
  const lecture: ScreenDomain =
    type === WorkItemType.teaching
      ? { qbId: item.questionBankId, periodId: item.periodId, isQbOrQbr: 1 }
      : { qbId: item.id, periodId: null, isQbOrQbr: 2, qrType: item.qrType ?? type };
  // A record may lack `periodId`, while a work outside teaching has null. With the default, a
  // running record of only `qbId` 'a' equals the work 'a', and its class and question aren't
  // reset.
  const { qbId, periodId = null } = latestRecord();
  // A new lecture starts with no class and no question; `WithScreen` then chooses the first
  // question itself.
  if (qbId !== lecture.qbId || periodId !== lecture.periodId) openLecture({ ...lecture, classId: null, qbtId: null });
  navigate('WithScreen');
}

const WithScreenTeachingItem = (work: NamedCardWork) => (
  <Card name={work.name}>
    <CardTitle>{work.name}</CardTitle>
    <SmallButton
      title={`打开${work.type === WorkItemType.teaching ? '课时' : kindNames[work.type]}`}
      onPress={() => open(work)}
      containStyle={cardStyles.end}
    />
  </Card>
);

/** What the teacher can lecture on the shared screen; a lecture that runs there opens by itself. */
export default function WithScreenTopic() {
  useScreenDataListener();
  const live = useLiveRecord();
  useEffect(() => {
    // Checked for each new record, not just the first, so the route has to be tested as well as
    // the lecture.
    if (live.qbId && includeRouteNames(['WithScreenTopic'])) navigate('WithScreen');
  }, [live]);
  return <WorkTabs card={(work) => <WithScreenTeachingItem {...work} />} />;
}
