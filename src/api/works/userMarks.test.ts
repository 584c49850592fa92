/*
 * Plays a save of marks against a slow server whose answers do not yet contain it. The stored
 * marks are changed by hand between reads, and each read shows what the screen would get. The
 * saved mark must survive at first, and must give way later.
 */
import { testServer } from '@/api/core/testServer';
import { allBoxes } from '@/domain/marking/boxes';
import { boxOf } from '@/domain/marking/testBoxes';
import type { UserMarkCanvasData } from '@/domain/marking/userMark';
import { delay } from '@/domain/time/time';
import { fetchedBoxes, useAddAndUpdateUserMarksV2 } from './userMarks';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');

const cross = { id: 'box', className: 'Mark', type: 'error1' };
const comment = { id: 'box', className: 'Text', content: '很好' };

test('a save holds against answers that may not know of it, and hides nothing that others have added', async () => {
  jest.useFakeTimers();
  // Stays empty during the save: the server below never stores what it is sent.
  let stored: UserMarkCanvasData[] = [];
  testServer({
    async queryOneStudentQbMarks() {
      // Taken before the delay, so an answer shows what was stored when it was asked for, not when
      // it arrives.
      const userMarkCanvasDatas = stored;
      await delay(1000);
      return { page: [boxOf('box', 'question', { userMarkCanvasDatas })] };
    },
    addAndUpdateUserMarkV2s: () => [{ markId: 'box', sfsId: 'answer' }],
  });
  async function read() {
    const reading = fetchedBoxes({ qbId: 'work', studentId: 'student', classId: 'class' });
    await jest.advanceTimersByTimeAsync(1000);
    const [box] = allBoxes(await reading);
    return box!.userMarkDomain!;
  }
  // Not awaited, so that it is asked before the save goes out.
  const before = read();
  const record = { userOrStudentId: 'student', userType: 4, markId: 'box', isCorrect: 1, userScore: 0 };
  await useAddAndUpdateUserMarksV2.send([{ ...record, canvasDatas: [cross] }]);
  for (const reading of [before, read()])
    expect(await reading).toMatchObject({
      userMarkCanvasDatas: [cross],
      studentFlawSweeperDomain: { id: 'answer', isCorrect: 1, userScore: 0 },
    });
  // Now the server knows the mark and a comment from elsewhere; the read must neither double the
  // first nor drop the second.
  stored = [cross, comment];
  expect((await read()).userMarkCanvasDatas).toEqual([cross, comment]);
  // By now the save is too old to be laid over answers, so an empty one counts as it is.
  await jest.advanceTimersByTimeAsync(4000);
  stored = [];
  expect((await read()).userMarkCanvasDatas).toEqual([]);
  jest.useRealTimers();
});
