/** @jest-environment node */
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { sectionId } from '../../seed/textbooks';
import { workId } from '../../seed/works/workId';
import { day, seededSchool, worksOf } from '../cycleFixture';

const { teacher } = seededSchool();
const all = { ctchClassIds: [classId(organIds.first, 35)] };

interface Row {
  topicId: string;
  questionBankId: string;
  correctRate: number;
}

test("a class's wrong questions are listed once, the easiest first, and every condition narrows them", async () => {
  const device = await teacher();
  const find = async (conditions: object) =>
    (await device.get<{ detailList: Row[] }>('/qbms/qbRest/queryClassStudentsSfses', { ...all, ...conditions }))
      .detailList;
  const rows = await find({});
  const rates = rows.map(({ correctRate }) => correctRate);
  expect(new Set(rows.map(({ topicId }) => topicId)).size).toBe(rows.length);
  expect(rates).toEqual(rates.toSorted((a, b) => b - a));
  expect(await device.get('/qbms/qbRest/checkAndGetReelCounts', all)).toBe(rows.length);

  for (const conditions of [
    { beginTime: Date.now() - day },
    { endTime: Date.now() - 6 * day },
    { beginCorrectRate: rates[1], endCorrectRate: rates[1] },
    { questionBankIds: [workId('九年级数学阶段检测')] },
    { sectionIds: [sectionId('21.2 解一元二次方程')] },
  ]) {
    const { length } = await find(conditions);
    expect([conditions, length > 0 && length < rows.length]).toEqual([conditions, true]);
  }
});

test('the rate of a wrong question is that of the screened work, though its topic was asked in others too', async () => {
  const device = await teacher();
  const rowsAt = async (path: string, body: object) =>
    (await device.get<{ detailList: Row[] }>(path, { ...all, ...body })).detailList;
  const rateOf = ({ topicId, correctRate }: Row) => ({ topicId, correctRate });
for (const { id: qbId } of await worksOf(device, { classId: all.ctchClassIds[0] })) {
const report = await rowsAt('/qbms/qbRest/queryOneQbQbtsReport', { qbId });
const wrong = await rowsAt('/qbms/qbRest/queryClassStudentsSfses', { questionBankIds: [qbId] });
expect(report.map(rateOf)).toEqual(expect.arrayContaining(wrong.map(rateOf)));
}
});

test('a class that is not open to the caller is left out', async () => {
  expect(await (await teacher('黄建国')).get('/qbms/qbRest/checkAndGetReelCounts', all)).toBe(0);
});
