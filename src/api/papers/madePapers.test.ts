/*
 * Orders papers twice for the same two classes, where the first order succeeds at the school but
 * its reply is lost. The second must take up the paper already made and order nothing more. The
 * fake server's answers depend on `papers`, which the first order fills.
 */
import { testServer } from '@/api/core/testServer';
import { MakeType, type PaperOptions } from '@/domain/papers/paperOptions';
import type { QbrClassSet } from '@/domain/works/publishing';
import { useClassStudentsReelsMutation } from './madePapers';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

test('made again after a lost reply, papers are ordered for no class without wrong questions', async () => {
  const papers: QbrClassSet[] = [];
  const posted = testServer({
    queryOwnQuestionRegroupsV2: () => papers.map((_, id) => ({ id: String(id), makeType: MakeType.individual })),
    queryOwnOneQbrClassDetails: ({ qbId }) => [{ classId: '35', qbrClassSet: papers[Number(qbId)] }],
    checkAndGetReelCounts: ({ ctchClassIds }) => ((ctchClassIds as string[]).includes('35') ? 1 : 0),
    // Keeps the paper before it fails, as only the reply is lost.
    addClassStudentsIdiReels({ startTime, finishTime }) {
      papers.push({ startTime, finishTime } as QbrClassSet);
      throw new Error('No reply');
    },
  });
  const options = { makeType: MakeType.individual, ctchClassIds: ['35', '24'], finishTime: 3_600_000 };
  const make = (startTime: number) => useClassStudentsReelsMutation.send({ ...options, startTime } as PaperOptions);
  await expect(make(0)).rejects.toBeDefined();
  // Class 24 alone is left, 1 of 2, so the count is asked first; it is 0, and no second order goes
  // out.
  expect(await make(60_000)).toMatchObject([{ qbrId: '0' }]);
  expect(posted('addClassStudentsIdiReels')).toHaveLength(1);
});
