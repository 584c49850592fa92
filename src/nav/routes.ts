/** One row a route of the root stack: what the app knows of it before its screen is loaded. */
export interface RouteRow {
  /** None: the screen sets its own. */
  title?: string | ByClient<string>;
  /** false: the screen draws its own top bar. */
  header?: boolean | ByClient<boolean>;
  /** A close cross in place of the back arrow. */
  close?: true;
  swipeBack?: false;
  /**
   * What fills the window lies also under the phone's own keys, at its lower end or at its sides too; its controls keep
   * clear of them by themselves.
   */
  fills?: 'end' | 'all';
  /** Reachable while signed out. */
  open?: true;
  /** Whom `navigate` lets in; others stay where they are. */
  right?: 'administrator';
  /** Card when absent; a flow fades in from below, a still page appears without movement. */
  as?: 'flow' | 'still';
}

export type ByClient<T> = { xq: T; xqteacher: T };

export const loginStackRouteName = 'Login';
export const addStudentRouteName = 'AddStudent';

const table = {
  Tab: { header: false },

  // app-wide
  VolumeSuccess: { title: ' ' },
  PreviewPdf: {},

  // account
  Me: { title: '我的', open: true },
  Setting: { title: '设置', open: true },
  ModifyUserInfo: { title: { xq: '家长资料', xqteacher: '个人资料' } },
  ModifyUserName: {},
  BindEmail: { title: '绑定邮箱' },
  ModifyPassword: { title: '' },
  VerifyCode: { title: '', open: true },
  NewPassword: { title: '' },
  ChooseOrgan: { title: '切换学校' },
  MoreFunction: {},
  About: { title: '关于我们', open: true },
  FeedBack: { title: '意见反馈' },
  Report: { title: '举报' },
  WxPublish: { title: '企业微信客服' },
  Service: { title: '服务器设置', open: true },
  Client: { title: '客户端设置', open: true },
  WebView: { open: true },
  Log: { title: '查看log', open: true },
  LogList: { title: '查看log', open: true },
  NetworkLogger: { title: '请求日志', open: true },
  PageIdList: { title: '所有页码' },
  NativeLog: { title: '原生log', open: true },
  TeacherRegister: { open: true },
  SetUserMobile: { title: ' ' },
  Memory: { title: '设备信息' },

  // pen
  NewClassManagerDetail: { title: '班级管理', right: 'administrator' },
  PenList: {},
  AddPen: { title: { xq: '学伴笔', xqteacher: '禾川笔' } },
  UnBindPenPage: { title: '智笔管理', right: 'administrator' },
  PenExplain: { title: '链接设备说明' },
  UploadStrokes: { title: '上传离线笔迹' },
  StrokesManagers: { title: '笔迹上传' },
  WorkCollect: { title: '收作业' },
  PenUpdate: { title: '固件升级' },

  // pen pages and live classroom
  TeaPenStrokes: { header: { xq: true, xqteacher: false }, fills: 'end' },
  RealTimeStrokes: { header: false, fills: 'end' },
  AirClassroom: { header: false, swipeBack: false, fills: 'end' },
  CourseVideo: { title: '板书笔迹' },
  WithScreenTopic: { title: '同屏讲题' },
  WithScreen: { title: '同屏讲题' },
  SurfaceBatchList: { title: '在线面批' },
  SurfaceBatch: { header: false, swipeBack: false, fills: 'end' },
  StuSurfaceBatchList: { title: '智能面批' },

  // classes and staff
  ClassManager: { title: '班级管理' },
  ClassManagerDetail: { title: '班级管理' },
  InvitationList: { title: '邀请码', right: 'administrator' },
  InvitationCode: { right: 'administrator' },
  TeacherManage: { title: '教师管理', right: 'administrator' },
  ClassAffairsManage: { title: '班务管理', right: 'administrator' },
  CreateStudentSuccess: {},

  // handwriting notebooks
  TeaPenWork: { title: '禾川纸笔' },
  HandWriting: { title: '笔迹管理' },
  SystemBookList: {},
  BookList: {},
  BookDetail: { header: false, fills: 'end' },
  SyncStudentDetail: {},
  BookCollection: { title: '我的收藏' },
  StudentBookList: {},
  CleanRecord: {},
  HistoryDetail: {},
  ClassifyManager: { title: '笔迹管理' },

  // dot paper
  LayingCode: { title: '自助铺码' },
  LayCodeList: { title: '自助铺码' },
  MaskTask: { title: ' ' },
  MaskList: { title: '铺码列表' },
  MaskZipList: { title: '铺码文件列表' },
  DownloadZip: { title: '文件下载' },

  // homework
  ScreeningExercises: { title: '筛选习题' },
  Work: { title: '作业管理' },
  WorkCount: {},

  // marking
  CorrectByPage: { header: false, swipeBack: false, fills: 'all' },
  CorrectBySingle: { header: false, fills: 'all' },
  SwitchTopics: { title: '切换题目' },
  MultiTopiFlow: { title: '多题流水' },

  // answer cards and questions
  SinglePhoto: {},
  Nofile: { title: '' },
  WordList: {},
  WordListMovie: {},
  WorkEditList: {},
  TopicStyle: { title: '题号样式' },
  TopicStyleCard: { title: '题号样式' },
  TopicStyleMovie: { title: '题号样式' },
  MovieRecordSingle: { title: '录制微课' },
  MovieRecordSingleV2: { title: '录制微课' },
  FilterTopicList: { title: '统一卷' },
  Card: {},
  CardTempList: { title: '通用题卡' },
  PublishSuccess: { title: '' },
  MyCard: { title: '我的题卡' },

  // papers
  Combination: {},
  WorkManager: { title: '作业列表' },
  UserTeachingList: { title: '教辅选题' },
  ChooseTeachingTopic: { title: '教辅选题' },
  TotalTeaching: { title: '校本教辅' },
  CreateSuccess: { title: ' ' },
  PaperList: { title: '试卷选题' },
  PaperTopic: { title: '试卷选题' },
  ApplyForTeaching: { title: '申请教辅' },
  ApplySuccess: { title: ' ' },
  ApplyList: { title: '申请列表' },
  ApplyTip: { title: '申请列表' },
  PaperPageLayout: { title: '页面版式', close: true },

  // reports
  ClassReport: {},
  WeeklyReport: { title: '历次错题周报' },
  StudentDetail: { title: '综合测评' },
  LearnReport: { title: '学情报告' },
  TimeSummary: {},
  WrongQuestionsReport: { title: '错题简报' },
  WrongQuestionsReportDetail: {},

  // micro-lessons
  MiniClass: { title: '录制微课' },
  ProgressCircle: { title: '上传' },
  UploadSuccess: { title: '上传成功' },
  SubjectList: { title: '录制微课' },
  SubjectListV2: { title: '录制微课' },
  MovieRecord: { title: '录制微课' },
  VideoPlayList: { title: '录制微课' },
  StuVideoPlayList: { title: '播放微课' },
  VideoPlayListClassfy: { title: '录制微课' },
  RecordDescription: { title: '录屏说明' },
  Miclessons: { title: '微课视频' },
  StuMiclessons: { title: '助学微课' },
  VideoPlayer: { header: false, fills: 'all' },
  MicroList: {},

  // student side
  ChooseStudent: { title: '切换学生' },
  CreateStudent: { title: '新建学生', open: true },
  ModifyStudentInfo: { title: '学生资料' },
  StuWork: { title: '作业列表' },
  StuPenStrokes: {},
  StuWorkReport: { header: false },
  SubmitWork: {},
  WrongBook: { title: '错题管理' },
  WrongMoreFilter: { title: '更多条件' },
  AssociatedStudent: { title: '关联学生' },
  AssociatedStudentList: { title: '选择学生' },
  ChooseStudentDelete: { title: '删除学生' },
  Scan: { title: '扫描二维码', open: true },
  AddStudentToClass: { title: '扫码进班' },

  // evaluation
  Evaluation: { header: false },
  Comprehensive: { header: false },
  StudentList: { title: '数据画像' },
  SmartClassroom: { header: false },
  PreviousReports: { title: '历次报告' },
  PreviousSmartReports: { title: '历次报告' },
  ReportDetail: {},
  ReportByGroupTeam: {},
  ComparisonChart: {},
  GenerateEvaluation: {},
  EvaluationHistory: { title: '铺码历史' },

  // research records
  SmartTeaching: { title: '我的教研' },
  ChapterDetail: { title: '笔迹详情' },
  NoteBookList: { title: '本子列表' },
  SinglBookList: { title: '查看详情' },
  CleanStrokerPage: { title: '查看笔迹' },
  WorkRelatedList: {},
  ATtachFileList: {},
  HighQualityBookList: { title: '优质备课' },
  CleanTask: { title: '清除笔迹' },
  AllOpenCourseList: { title: '全校公开课' },
  ViewCommentManager: {},

  // research management
  FavoriteListSet: { title: '设置抽查老师' },
  TeachingManagement: {},
  DataBoard: { title: '数据看板' },
  TeacherSetGradeSubject: { title: '分配任务' },
  TeacherSet: {},
  CheckEvaluation: {},
  PublicClass: {},
  EvaluationStrokes: {},

  // games
  Intellignce: { title: '数趣坊' },
  BugPensPage: { title: '购买数趣坊纸笔' },
  GameOne: { title: '标准舒尔特' },
  GameTwo: { title: '找数舒尔特' },
  GameThree: { title: '百变舒尔特' },
  GameFour: { title: '单词舒尔特' },
  RankingPage: { header: false },
  RankingDetailPage: { header: false },
  ReportDetailPage: { header: false },
  TrainOnBook: { header: false },

  // flows of their own, above the rest
  Login: { as: 'flow', header: false },
  ChooseOrganFirst: { as: 'flow', header: false, open: true },
  ChooseStudentFirst: { as: 'flow', header: false, open: true },
  AddStudent: { as: 'flow', header: false, open: true },
  ImageViewer: { as: 'still', header: false, fills: 'all' },
  PermissionDescription: { as: 'still', header: false, open: true },
  AddPenAlert: { as: 'still', header: false },
} satisfies Record<string, RouteRow>;

export type RootRouteName = keyof typeof table;
export const routes: Record<RootRouteName, RouteRow> = table;

/** A screen inside a flow, in the flow's order; the first one opens it. */
export interface FlowRow {
  name: string;
  title?: string | ByClient<string>;
  /** false: no header at all. */
  header?: false;
  /** A close cross in place of the back arrow. */
  close?: boolean | ByClient<boolean>;
}
