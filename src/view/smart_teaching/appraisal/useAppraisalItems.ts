import { useEffect, useEffectEvent, useState } from 'react';
import { useOneOcUserScoreItemDetails, useOwnToTeacherScoreItemDetails } from '@/api/research/appraisals';
import {
  Classify,
  editable,
  ItemKind,
  ofKind,
  withItems,
  type Appraisal,
  type EditedItem,
} from '@/domain/research/appraisal';
import { isArchived, type OpenCourse, type RecordPage } from '@/domain/research/openCourse';
import { isUnsaved, pageWithBoxes } from '@/domain/research/paperComments';
import { useLoginUserInfo } from '@/store/loginState';
import { commentsFromPaper, pickUpComments } from './paperComments';

export interface AppraisalSubject {
  item: OpenCourse;
  pageList: RecordPage[];
  classify?: number;
  /** Of a manager; none: a listener appraises the course that `item` observed. */
  appraiserId?: string;
  /** Of a district's manager. */
  organId?: string;
  /** A course that has just been chosen for the observation. */
  courseId?: string;
}

/** The table as it is being filled in: none until the answer of this opening and its pictures are there. */
export function useAppraisalItems(subject: AppraisalSubject) {
  const { item, pageList, classify = Classify.listener, appraiserId, organId, courseId } = subject;
  const publicOpenCourseId = appraiserId ? item.openCourseId : (courseId ?? item.openCourseRelaDomain?.id);
  const question = { openCourseId: item.id, publicOpenCourseId, classify };
  const asListener = useOwnToTeacherScoreItemDetails(question, !appraiserId);
  const asManager = useOneOcUserScoreItemDetails({ openCourseId: item.id, appraiserId, classify, organId });
  const query = appraiserId ? asManager : asListener;

  // A later answer would wipe what was typed.
  const [answer, setAnswer] = useState<Appraisal>();
  if (!answer && query.isFetchedAfterMount && query.isSuccess) setAnswer(query.data ?? {});

  const [items, setItems] = useState<EditedItem[]>();
  const [isChanged, setChanged] = useState(false);
  function change(...changed: EditedItem[]) {
    setChanged(true);
    setItems((current) => current && withItems(current, changed));
  }

  const userId = useLoginUserInfo()?.id ?? '';
  // The pages of an archived record hold other writing by now.
  const page = isArchived(item) ? undefined : pageWithBoxes(pageList);
  const writerId = page?.userId || item.userId;

  const fill = useEffectEvent(async ({ scoreItemDomains = [] }: Appraisal) => {
    const table = scoreItemDomains.map(editable);
    const unsaved = ofKind(table, ItemKind.comment).filter(isUnsaved);
    const extracts = page && writerId === userId && unsaved.length > 0;
    setItems(withItems(table, extracts ? await commentsFromPaper(unsaved, page, userId) : []));
  });
  useEffect(() => {
    if (answer) fill(answer);
  }, [answer]);

  const pickup =
    page &&
    (() => void pickUpComments(ofKind(items ?? [], ItemKind.comment), page, writerId).then((cut) => change(...cut)));
  return { items, isChanged, change, pickup, question, query: { ...query, isLoading: !query.isError } };
}
