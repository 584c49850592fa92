/*
 * Shows the marking that runs in the child's class, or an empty state. Two sources must agree: the
 * live record says which class is being marked and who is in it, while the monitor query supplies
 * the class's details. Changes in the record cause the query to be read again, and an emptied
 * record closes an open marking screen after a message.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { monitorPath } from '@/api/lessons/screens';
import { isOfClass } from '@/domain/lessons/screen';
import { includeRouteNames, removeRoute } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { useLiveRecord } from '@/service/sharedScreen/liveRecord';
import { useScreenDataListener } from '@/service/sharedScreen/useScreenDataListener';
import { invalidate, readChanged } from '@/store/queryClient';
import { cardListStyles } from '@/ui/cards/CardList';
import { ListState } from '@/ui/lists/ListState';
import { SurfaceBatchItem } from './SurfaceBatchItem';

/**
 * Kept outside the component because useFocusEffect runs again whenever its callback changes; an
 * inline function would ask anew at each render.
 */
const readAgain = () => invalidate(monitorPath());

async function tellOfEnd() {
  await confirm({ title: '当前面批已结束！', submitTitle: '返回', force: true });
  removeRoute('SurfaceBatch');
}

/** The face-to-face marking that runs in the current child's class. */
export default function StuSurfaceBatchList() {
  const monitor = useScreenDataListener();
  const { classId, screenStrokeDomains } = useLiveRecord();
  const count = screenStrokeDomains.length;
  // Also true before any marking has begun, so the effect below speaks up only if the marking
  // screen is open.
  const hasEnded = count === 0;
  // The echoes don't name the class, and the school may know more of it only after a moment.
  useEffect(() => {
    if (count > 0) readChanged([monitorPath()]);
  }, [classId, count]);
  useFocusEffect(readAgain);
  useEffect(() => {
    if (hasEnded && includeRouteNames(['SurfaceBatch'])) void tellOfEnd();
  }, [hasEnded]);

  // The card needs the queried class to be the one in the live record, so an older answer about
  // another class is not shown. With 3 entries and a known head teacher it gets two facts,
  // otherwise just the number online.
  const { organClass, course } = monitor.data ?? {};
  const head = organClass?.headTeacher?.name;
  return (
    <ScrollView style={cardListStyles.list} contentContainerStyle={cardListStyles.content}>
      {organClass && isOfClass({ classId }, organClass.id) && !hasEnded ? (
        <SurfaceBatchItem
          item={{ ...organClass, courses: course && [course] }}
          isRunning
          facts={[`${count}人在线`, ...(head ? [`${head}老师`] : [])]}
        />
      ) : (
        <ListState query={monitor} emptyTitle="当前没有正在面批的班级" />
      )}
    </ScrollView>
  );
}
