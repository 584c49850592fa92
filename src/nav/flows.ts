import type { FlowRow } from './routes';

/** Reached only through `navigate` with a plain name: see `addStudentFlowRouteNames`. */
const studentSteps = [
  { name: 'AssociatedStudentLogin', title: '关联学生' },
  { name: 'AssociatedStudentListLogin', title: '选择学生' },
  { name: 'ChooseStudentDeleteLogin', title: '删除学生' },
  { name: 'ScanLogin', title: '扫描二维码' },
  { name: 'AddStudentToClassLogin', title: '扫码进班' },
] as const satisfies FlowRow[];

export const loginFlow = [
  { name: 'LoginByPassword', title: { xq: '', xqteacher: '立即登录' }, close: { xq: false, xqteacher: true } },
  { name: 'LoginScreen', close: true },
  { name: 'VerifyCode' },
  { name: 'LoginWebView' },
  { name: 'ScanRegister', title: '扫描二维码' },
  { name: 'TeacherRegister' },
  { name: 'MacRegister' },
  { name: 'MacMobileVerify', title: '输入手机号' },
] as const satisfies FlowRow[];

export const addStudentFlow = [
  { name: 'AddStudentScreen', title: '添加学生', close: true },
  { name: 'CreateStudent', title: '新建学生' },
  ...studentSteps,
] as const satisfies FlowRow[];

export const chooseStudentFlow = [
  { name: 'ChooseStudentScreen', header: false },
  { name: 'CreateStudent', title: '新建学生' },
] as const satisfies FlowRow[];

export type FlowRouteName = (
  (typeof loginFlow)[number] | (typeof addStudentFlow)[number] | (typeof chooseStudentFlow)[number]
)['name'];

/** Root cards that also stand in the add-student flow, there with "Login" after their name. */
export const addStudentFlowRouteNames = [
  'AssociatedStudent',
  'AssociatedStudentList',
  'ChooseStudentDelete',
  'Scan',
  'AddStudentToClass',
] as const;

/** Steps inside the flows that open while signed out. */
export const openFlowRouteNames: readonly string[] = [...loginFlow, ...studentSteps].map(({ name }) => name);
