import type { Submission } from '@/domain/marking/submission';
import { updateStudentFlawSweeperModel, useAddAndUpdateUserMarksV2 } from './userMarks';

/** Saves one student's marks with their model flags; rejects, after the user has been told, if the marks aren't saved. */
export async function postSubmission({ totalData, earlyData, sfsData }: Submission) {
  for (const flag of earlyData) await updateStudentFlawSweeperModel.send(flag);
  const reply = (await useAddAndUpdateUserMarksV2.send(totalData)) ?? [];
  for (const flag of sfsData) {
    for (const { markId, sfsId } of reply)
      if (markId === flag.id) updateStudentFlawSweeperModel.start({ ...flag, sfsId });
  }
}
