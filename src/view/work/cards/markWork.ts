/*
 * Takes a teacher from a card to one of two marking screens. The steps build on each other: a work
 * that isn't laid is turned away, the classes are settled, and only then does the sheet ask
 * whether to mark by page or by question. Both screens get the same parameters; marking by page
 * also needs a list that is read after the choice.
 */
import { fetchClassLinks } from '@/api/works/publishClasses';
import { useWorkOrganOnePageQbWriteDetailsMut } from '@/api/works/userMarks';
import { isUnlaid, workKeys } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { currentOrigin } from '@/nav/origin';
import { chooseOnlineTypeComponentName, ChoosOnlineType } from '@/popup/choosers/ChoosOnlineType';
import { defineSheet, type PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { marking_ways } from '@/ui/images/work';
import type { CardWork } from './cardWork';

const byPage = 1;
const byQuestion = 2;
/**
 * `submit` tests for byQuestion alone, so a further way added here would run as marking by page
 * until it gets a branch of its own.
 */
const ways = [
  { name: '按页', icon: marking_ways[0], value: byPage },
  { name: '按题', icon: marking_ways[1], value: byQuestion },
];
const chooseWay = defineSheet(chooseOnlineTypeComponentName, ChoosOnlineType);

/** Opens marking for the list's class, or for all classes that have the work. */
export async function markWork({ item, type, classId, teachingData }: CardWork) {
  if (isUnlaid(item)) return Toast.error('作业未铺智能码，不支持批改点评');
  // Claimed before the first await, so that it stands for the screen where the tap took place.
  const from = currentOrigin().claim();
  const keys = workKeys(item, type);
  // A known class needs no request. A failed one gives undefined, which the next lines tell apart
  // from an empty list: undefined ends silently here, while [] brings the toast about missing
  // submissions.
  const links = classId ? [{ classId }] : await fetchClassLinks(keys).catch(() => undefined);
  if (!links || !from.isAwaited()) return;
  if (links.length === 0) return Toast.error('当前作业未查询到学生提交作业信息');

  const classIds = links.map((link) => link.classId);
  // Despite its singular name, `classId` carries an array here, even for one class: a card with
  // class "7" sends ["7"].
  const params = { ...keys, item, teachingData, classId: classIds };
  function submit(way: number, goOn: PopupProps['hideThen']) {
    if (way === byQuestion) return goOn(() => navigate('CorrectBySingle', params));
    // The page screen opens from the callback, once the details have come; an answer without a
    // list is passed on as [].
    useWorkOrganOnePageQbWriteDetailsMut.start(
      { qbId: keys.qbId, classIds, periodId: keys.periodId },
      { then: (list) => goOn(() => navigate('CorrectByPage', { ...params, detailList: list ?? [] })) },
    );
  }
  // The sheet stays up after a choice because marking by page still has to read; `goOn` is what
  // leads away from it.
  chooseWay({ titles: ways, submit, staysOpen: true });
}
