/*
 * Gives the tests a freshly seeded school, devices that are signed in to it, and the bodies of
 * common requests. `seededSchool` registers Jest hooks, so it has to be called at the top level of
 * a test file and not inside a test. One school runs for the whole file and is reset before each
 * test; what depends on it is therefore handed out as functions, to be called once a test runs.
 * The helpers below it take such a device, or only build what a device then sends.
 */
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { Work } from '@/domain/works/work';
import { studentId } from '../seed/classes';
import { organIds } from '../seed/organs';
import { startSchool, type RunningSchool } from '../server/startSchool';
import { TestDevice } from '../testDevice';

export const forbidden = 200403;
export const day = 24 * 3600_000;

/**
 * A number can belong to both realms: the one ending in 02 signs in a teacher here and a parent in
 * `family`. The realm of the device decides which.
 */
const mobiles = {
  王芳: '13800000001',
  刘洋: '13800000002',
  陈立新: '13800000005',
  黄建国: '13800000011',
  赵雪梅: '13800000006',
  孙国平: '13800000007',
  林晓燕: '13800000008',
  高翔: '13800000013',
};

/** A school that is as seeded at the start of each test, and the people of 第一中学 who sign in to it. */
export function seededSchool() {
  // Filled by `beforeAll`, so it is still undefined while the test file is being read.
  let school: RunningSchool;
  beforeAll(async () => void (school = await startSchool()));
  beforeEach(() => fetch(`${school.address}/control/reset`, { method: 'POST' }));
  afterAll(() => school.close());
  async function familyOf(mobile: string, organId: string, classNum: number, studentNum: number) {
    const device = await new TestDevice(school, 'parent').signIn(mobile, organId);
    // A parent's session has to choose its child after the school.
    await device.get('/xqdb/student/addUserUseStudent', { studentId: studentId(organId, classNum, studentNum) });
    return device;
  }
  return {
    // A function, since the address isn't known before the school has started.
    address: () => school.address,
    control: (call: string, body: object) =>
      fetch(`${school.address}/control/${call}`, { method: 'POST', body: JSON.stringify(body) }),
    teacher: (name: keyof typeof mobiles = '王芳') =>
      new TestDevice(school).signIn(mobiles[name], name === '高翔' ? organIds.second : organIds.first),
    /** 陈晨's, of 35班. */
    family: () => familyOf('13800000002', organIds.first, 35, 7),
    /** Of 第二中学's 21班: 小明 is number 5, 小红 number 6. */
    siblings: (studentNum: 5 | 6) => familyOf('13900000001', organIds.second, 21, studentNum),
  };
}

export const worksOf = (device: TestDevice, filter: object = {}) =>
  device.get<Work[]>('/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2', filter);

export const publishPath = '/qbms/qbrClassRest/updateQbAndClassV2s';

/** Open since yesterday, until tomorrow. */
export const classSet = (classId: string, settings: object = {}) => ({
  classId,
  startTime: Date.now() - day,
  finishTime: Date.now() + day,
  isShowAnswer: 4,
  isShowScore: 0,
  isPhoto: 1,
  isPublish: 1,
  ...settings,
});

export async function pagesOf(device: TestDevice, qbId: string) {
  return (await device.get<{ dataList: MaskPageDomain[] }>('/qbms/bbbRest/queryOwnQbMaskPages', { qbId })).dataList;
}

/**
 * Counts on through all tests of a file and isn't set back with the school.
 */
let written = 0;

/** The upload of one short stroke. */
export function strokeOn({ pageId: pi, paperTypeInt: pt }: MaskPageDomain, userOrStudentId: string) {
  // `Strokes` takes a pen's running numbers that it has seen for repeats and drops them, so each
  // stroke starts at fresh ones: 10, then 20, then 30. The step of ten keeps a short stroke from
  // reaching into the numbers of the next.
  const num = (written += 10);
  const run = { mac: 'AA:BB:CC:00:99:01', num, stroke: num, time: Date.now(), pi, pt, pw: 210, ph: 297 };
  return { userOrStudentId, studentStrokes: [{ ...run, points: '3000_9000_50_20', tk: 1, fc: 1, ig: 0 }] };
}

/**
 * Clears the given pages for one writer, named in the same way as in `strokeOn`.
 */
export const clearing = (pages: MaskPageDomain[], userOrStudentId: string) => ({
  userOrStudentDomains: [{ userOrStudentId }],
  maskPageDomains: pages,
});
