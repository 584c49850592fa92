import type { QueryKey } from '@tanstack/react-query';
import { userMarkCanvasDatasKey } from '@/api/core/keys';
import type { BoxesByPage } from '@/domain/marking/boxes';
import { asSaved } from '@/domain/marking/canvasData';
import type { SavedMark } from '@/domain/marking/savedMark';
import { boxesAfter, type Submission } from '@/domain/marking/submission';
import type { SavedBox, UserMarkDomain } from '@/domain/marking/userMark';
import { queryClient } from '@/store/queryClient';
import { boxesKey, updateStudentFlawSweeperModel, useAddAndUpdateUserMarksV2, type MarksQuestion } from './userMarks';

/** The reads of the marks on a record's page. */
function marksOnPage({ pageId, paperType, userOrStudentId }: UserMarkDomain) {
  const queryKey: QueryKey = [userMarkCanvasDatasKey];
  const predicate = (query: { queryKey: QueryKey }) => {
    const { params } = query.queryKey.at(-1) as { params: Partial<UserMarkDomain> };
    return params.pageId === pageId && params.paperType === paperType && params.userOrStudentId === userOrStudentId;
  };
  return { queryKey, predicate };
}

/** Puts a save's result in place of what was read before it; a reply still on its way would bring that back. */
async function takeIn(asked: MarksQuestion, records: UserMarkDomain[], reply: SavedBox[]) {
  const boxes = { queryKey: boxesKey(asked) };
  await Promise.all([boxes, ...records.map(marksOnPage)].map((reads) => queryClient.cancelQueries(reads)));
  // They are no newer for it: what others have saved in the meantime isn't among them.
  const updatedAt = queryClient.getQueryState(boxes.queryKey)?.dataUpdatedAt;
  const after = (before?: BoxesByPage) => before && boxesAfter(before, records, reply);
  queryClient.setQueriesData<BoxesByPage>(boxes, after, { updatedAt });
  for (const record of records) {
    queryClient.setQueriesData<SavedMark[]>(marksOnPage(record), (before) => [
      ...(before ?? []).filter(({ id }) => id !== record.markId),
      ...record.canvasDatas.map((mark) => asSaved(mark)),
    ]);
  }
}

/** Saves one student's marks with their model flags; rejects, after the user has been told, if the marks aren't saved. */
export async function postSubmission({ totalData, earlyData, sfsData }: Submission, asked: MarksQuestion) {
  for (const flag of earlyData) await updateStudentFlawSweeperModel.send(flag);
  const reply = (await useAddAndUpdateUserMarksV2.send(totalData)) ?? [];
  await takeIn(asked, totalData, reply);
  for (const flag of sfsData) {
    for (const { markId, sfsId } of reply)
      if (markId === flag.id) updateStudentFlawSweeperModel.start({ ...flag, sfsId });
  }
}
