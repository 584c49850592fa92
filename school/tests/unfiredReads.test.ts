/** @jest-environment node */
import type { BTHwDetail } from '@/domain/research/management';
import { organIds } from '../seed/organs';
import { seededSchool } from './cycleFixture';

/** Reads that the app names, though none of its screens makes them. */

const { teacher } = seededSchool();

it("lists the research records of the caller's school, whichever is asked for", async () => {
  const her = await teacher();
  const list = (body: object) => her.get<object[]>('/qbms/openCourseRest/queryOrganOpenCourseDetails', body);
  const ofSchool = await her.get<object[]>('/qbms/openCourseRest/queryOpenCourseDetailV3s', {
    organId: organIds.first,
  });
  // Two empty lists would be equal too, so the comparison below needs at least one record.
  expect(ofSchool.length).toBeGreaterThan(0);
  // Asking for the second school gives the same list as the first, which is the caller's own.
  expect(await list({ organIds: [organIds.second] })).toEqual(ofSchool);
});

it("tells the progress of the caller's latest archiving without its key", async () => {
  const owner = await teacher('孙国平');
  const progress = () => owner.get('/qbms/strokeFileRest/queryOwnCleanSfProgress');
  // Nothing has been archived yet, so there is no progress to tell.
  expect(await progress()).toBeFalsy();
  const [{ hwId: qbId, userOrStudentId }] = await owner.get<[BTHwDetail]>('/qbms/userHwRest/queryOwnBTHwDetails', {
    hwType: 12,
  });
  const task = await owner.get<object>('/qbms/strokeFileRest/cleanOneUserQbStrokeFiles', { userOrStudentId, qbId });
  // The progress is asked for without naming the task, and must still repeat all fields of the
  // reply that started it.
  expect(await progress()).toMatchObject({ ...task, currentStepString: expect.stringContaining('准备存档') });
});
