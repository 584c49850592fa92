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
    addClassStudentsIdiReels({ startTime, finishTime }) {
      papers.push({ startTime, finishTime } as QbrClassSet);
      throw new Error('No reply');
    },
  });
  const options = { makeType: MakeType.individual, ctchClassIds: ['35', '24'], startTime: 0, finishTime: 60_000 };
  const make = () => useClassStudentsReelsMutation.send(options as PaperOptions);
  await expect(make()).rejects.toBeDefined();
  expect(await make()).toMatchObject([{ qbrId: '0' }]);
  expect(posted('addClassStudentsIdiReels')).toHaveLength(1);
});
