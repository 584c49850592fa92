import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { addStudentFlow, addStudentFlowRouteNames, chooseStudentFlow, loginFlow } from '@/nav/flows';
import { PermissionDescription } from '@/nav/PermissionDescription';
import type { RouteName } from '@/nav/routeParams';
import type { ByClient, RootRouteName } from '@/nav/routes';
import { AppType } from '@/platform/appType';
import { MeHeaderRight } from '@/view/tab/MeHeaderRight';
import { flowOf } from './flowOf';
import { framed, type LoadScreen } from './framed';
import { TabScreen } from './TabScreen';

const board = () => import('@/view/air_classroom/board/AirClassroom');

/** Steps of the add-student flow that are root cards too, by the name that they have in the flow. */
type TwinName = `${(typeof addStudentFlowRouteNames)[number]}Login`;
type LoadedName = Exclude<RouteName, keyof typeof frames | TwinName>;

/** Where each screen is loaded from when it is first opened. A client that lacks the screen has no such route. */
const screens: Record<LoadedName, LoadScreen | ByClient<LoadScreen | undefined>> = {
  // signing in
  LoginScreen: () => import('@/view/login/Login'),
  LoginByPassword: () => import('@/view/login/LoginByPassword'),
  VerifyCode: () => import('@/view/login/VerifyCode'),
  TeacherRegister: () => import('@/view/login/TeacherRegister'),
  MacRegister: () => import('@/view/login/MacRegister'),
  MacMobileVerify: () => import('@/view/login/MacMobileVerify'),
  SetUserMobile: () => import('@/view/login/SetUserMobile'),
  LoginWebView: () => import('@/view/login/WebView'),
  WebView: () => import('@/view/login/WebView'),

  // account
  BindEmail: () => import('@/view/setting/BindEmail'),
  ModifyPassword: () => import('@/view/setting/ModifyPassword'),
  NewPassword: () => import('@/view/setting/NewPassword'),

  ChooseOrgan: () => import('@/view/setting/ChooseOrgan'),
  ChooseOrganFirst: () => import('@/view/setting/ChooseOrgan'),
  ModifyUserInfo: () => import('@/view/setting/ModifyUserInfo'),
  ModifyUserName: () => import('@/view/setting/ModifyUserName'),

  // evaluation
  Evaluation: () => import('@/view/evaluation/Evaluation'),
  ReportDetail: () => import('@/view/evaluation/tables/ReportDetail'),
  ComparisonChart: () => import('@/view/evaluation/tables/ComparisonChart'),
  ReportByGroupTeam: () => import('@/view/evaluation/tables/ReportByGroupTeam'),
  GenerateEvaluation: () => import('@/view/evaluation/forms/GenerateEvaluation'),
  EvaluationHistory: () => import('@/view/evaluation/forms/EvaluationHistory'),
  StudentList: () => import('@/view/evaluation/StudentList'),
  SmartClassroom: () => import('@/view/evaluation/classroom/SmartClassroom'),
  PreviousSmartReports: () => import('@/view/evaluation/classroom/PreviousSmartReports'),
  Comprehensive: () => import('@/view/evaluation/sections/Comprehensive'),
  PreviousReports: () => import('@/view/evaluation/sections/PreviousReports'),

  // games
  Intellignce: () => import('@/view/intelligence/home/Intellignce'),
  GameOne: () => import('@/view/intelligence/play/GameScreen'),
  GameTwo: () => import('@/view/intelligence/play/GameScreen'),
  GameThree: () => import('./EmptyScreen'),
  GameFour: () => import('./EmptyScreen'),
  RankingPage: () => import('@/view/intelligence/ranking/RankingPage'),
  RankingDetailPage: () => import('@/view/intelligence/ranking/RankingDetailPage'),
  ReportDetailPage: () => import('@/view/intelligence/report/ReportDetailPage'),
  TrainOnBook: () => import('@/view/intelligence/paper/TrainOnBook'),
  BugPensPage: () => import('@/view/intelligence/paper/BugPensPage'),

  // home, Me and settings
  MoreFunction: () => import('@/view/tab/MoreFunction'),
  Me: () => import('@/view/tab/Tab2'),
  Setting: () => import('@/view/setting/Setting'),
  About: () => import('@/view/setting/About'),
  WxPublish: () => import('@/view/setting/WxPublish'),
  FeedBack: () => import('@/view/setting/FeedBack'),
  Report: () => import('@/view/setting/Report'),

  // for developers
  Service: () => import('@/view/setting/Service'),
  Client: () => import('@/view/setting/Client'),
  Memory: () => import('@/view/setting/Memory'),
  LogList: () => import('@/view/setting/LogList'),
  Log: () => import('@/view/setting/Log'),
  NativeLog: () => import('@/view/setting/NativeLog'),
  PageIdList: () => import('@/view/setting/PageIdList'),
  NetworkLogger: () => import('@/view/setting/NetworkLogger'),

  // a parent's children
  ChooseStudent: () => import('@/view/student/children/ChooseStudent'),
  ChooseStudentScreen: () => import('@/view/student/children/ChooseStudent'),
  ChooseStudentDelete: () => import('@/view/student/children/ChooseStudent'),
  AddStudentScreen: () => import('@/view/student/children/AddStudent'),
  CreateStudent: () => import('@/view/student/children/CreateStudent'),
  AssociatedStudent: () => import('@/view/student/children/AssociatedStudent'),
  AssociatedStudentList: () => import('@/view/student/children/AssociatedStudentList'),
  AddStudentToClass: () => import('@/view/student/children/AddStudentToClass'),
  ModifyStudentInfo: () => import('@/view/student/children/ModifyStudentInfo'),
  Scan: () => import('@/view/student/children/Scan'),
  ScanRegister: () => import('@/view/student/children/Scan'),

  // a child's works
  StuWork: () => import('@/view/student/works/StuWork'),
  StuWorkReport: () => import('@/view/student/report/StuWorkReport'),
  SubmitWork: () => import('@/view/student/submit/SubmitWork'),
  WrongBook: () => import('@/view/student/wrong/WrongBook'),
  WrongMoreFilter: () => import('@/view/student/wrong/WrongMoreFilter'),
  StuPenStrokes: () => import('@/view/tea_pen/TeaPenStrokes'),

  // staff
  TeacherManage: () => import('@/view/teacher_manage/TeacherManage'),
  ClassAffairsManage: () => import('@/view/teacher_manage/ClassAffairsManage'),
  InvitationList: () => import('@/view/teacher_manage/InvitationList'),
  InvitationCode: () => import('@/view/teacher_manage/InvitationCode'),

  // classes
  ClassManager: { xq: undefined, xqteacher: () => import('@/view/class_new/ClassManagerNew') },
  ClassManagerDetail: () => import('@/view/class_new/ClassManagerDetail'),
  CreateStudentSuccess: () => import('@/view/class_new/CreateStudentSuccess'),

  // pens
  AddPenAlert: () => import('@/view/pen/own/AddPenAlert'),
  PenList: () => import('@/view/pen/own/PenList'),
  AddPen: () => import('@/view/pen/own/AddPen'),
  UploadStrokes: () => import('@/view/pen/own/UploadStrokes'),
  UnBindPenPage: () => import('@/view/pen/administration/UnBindPenPage'),
  NewClassManagerDetail: () => import('@/view/pen/administration/NewClassManagerDetail'),
  PenExplain: () => import('@/view/pen/own/PenExplain'),
  PenUpdate: () => import('@/view/pen/own/PenUpdate'),
  WorkCollect: () => import('@/view/pen/collecting/WorkCollect'),

  // printed pages
  TeaPenStrokes: { xq: () => import('@/view/tea_pen/TeaPenStrokes'), xqteacher: board },
  RealTimeStrokes: { xq: () => import('@/view/tea_pen/RealTimeStrokes'), xqteacher: board },
  AirClassroom: { xq: undefined, xqteacher: board },
  CourseVideo: () => import('@/view/air_classroom/CourseVideo'),
  WithScreenTopic: () => import('@/view/with_screen/WithScreenTopic'),
  WithScreen: () => import('@/view/with_screen/WithScreen'),
  SurfaceBatchList: () => import('@/view/surface_batch/SurfaceBatchList'),
  StuSurfaceBatchList: () => import('@/view/surface_batch/StuSurfaceBatchList'),
  SurfaceBatch: () => import('@/view/surface_batch/SurfaceBatch'),

  // handwriting notebooks
  TeaPenWork: () => import('@/view/tea_pen/home/TeaPenWork'),
  HandWriting: () => import('@/view/handwriting/folders/HandWriting'),
  SystemBookList: () => import('@/view/handwriting/folders/SystemBookList'),
  BookList: () => import('@/view/handwriting/folders/BookList'),
  SyncStudentDetail: () => import('@/view/handwriting/folders/SyncStudentDetail'),
  StudentBookList: () => import('@/view/handwriting/folders/StudentBookList'),
  BookCollection: () => import('@/view/handwriting/folders/BookCollection'),
  ClassifyManager: () => import('@/view/handwriting/folders/ClassifyManager'),
  BookDetail: () => import('@/view/handwriting/viewer/BookDetail'),
  CleanRecord: () => import('@/view/handwriting/history/CleanRecord'),
  HistoryDetail: () => import('@/view/handwriting/history/HistoryDetail'),

  // homework
  Work: () => import('@/view/work/Work'),
  ScreeningExercises: () => import('@/view/work/screening/ScreeningExercises'),
  WorkCount: () => import('@/view/work/count/WorkCount'),

  // micro-lessons
  MiniClass: { xq: undefined, xqteacher: () => import('@/view/mediarecord/entry/MiniClass') },
  SubjectList: () => import('@/view/mediarecord/entry/SubjectList'),
  SinglePhoto: { xq: undefined, xqteacher: () => import('@/view/topic/lists/SinglePhoto') },
  WordList: { xq: undefined, xqteacher: () => import('@/view/topic/lists/WordList') },
  WordListMovie: { xq: undefined, xqteacher: () => import('@/view/topic/lists/WordListMovie') },
  WorkEditList: { xq: undefined, xqteacher: () => import('@/view/topic/lists/WorkEditList') },
  MovieRecordSingle: { xq: undefined, xqteacher: () => import('@/view/topic/lists/MovieRecordSingle') },
  MovieRecordSingleV2: { xq: undefined, xqteacher: () => import('@/view/topic/lists/MovieRecordSingleV2') },
  TopicStyle: { xq: undefined, xqteacher: () => import('@/view/topic/import/TopicStyle') },
  TopicStyleCard: { xq: undefined, xqteacher: () => import('@/view/topic/import/TopicStyleCard') },
  TopicStyleMovie: { xq: undefined, xqteacher: () => import('@/view/topic/import/TopicStyleMovie') },
  Nofile: { xq: undefined, xqteacher: () => import('@/view/topic/import/Nofile') },
  SubjectListV2: () => import('@/view/mediarecord/entry/SubjectList'),
  MovieRecord: () => import('@/view/mediarecord/recorder/MovieRecord'),
  RecordDescription: () => import('@/view/mediarecord/recorder/RecordDescription'),
  UploadSuccess: () => import('@/view/mediarecord/UploadSuccess'),
  VideoPlayList: () => import('@/view/mediarecord/lists/VideoPlayList'),
  VideoPlayListClassfy: () => import('@/view/mediarecord/lists/VideoPlayListClassfy'),
  Miclessons: () => import('@/view/mediarecord/lists/Miclessons'),
  MicroList: () => import('@/view/mediarecord/lists/MicroList'),
  StuVideoPlayList: () => import('@/view/mediarecord/lists/StuVideoPlayList'),
  StuMiclessons: () => import('@/view/mediarecord/lists/StuMiclessons'),
  ProgressCircle: () => import('@/view/mediarecord/ProgressCircle'),
  VideoPlayer: () => import('@/view/mediarecord/player/VideoPlayer2'),

  // marking
  CorrectByPage: () => import('@/view/correct/byPage/CorrectByPage'),
  CorrectBySingle: () => import('@/view/correct/byQuestion/CorrectBySingle'),
  SwitchTopics: () => import('@/view/correct/byQuestion/SwitchTopics'),
  MultiTopiFlow: () => import('@/view/correct/byQuestion/MultiTopiFlow'),

  // laying code
  SmartTeaching: () => import('@/view/smart_teaching/SmartTeaching'),
  ChapterDetail: () => import('@/view/smart_teaching/pages/ChapterDetail'),
  NoteBookList: () => import('@/view/smart_teaching/notebooks/NoteBookList'),
  CleanStrokerPage: () => import('@/view/smart_teaching/notebooks/CleanStrokerPage'),
  CleanTask: () => import('@/view/smart_teaching/notebooks/CleanTask'),
  WorkRelatedList: () => import('@/view/smart_teaching/links/WorkRelatedList'),
  ATtachFileList: () => import('@/view/smart_teaching/links/ATtachFileList'),
  HighQualityBookList: () => import('@/view/smart_teaching/lists/HighQualityBookList'),
  AllOpenCourseList: () => import('@/view/smart_teaching/lists/AllOpenCourseList'),
  SinglBookList: () => import('@/view/smart_teaching/lists/SinglBookList'),
  ViewCommentManager: () => import('@/view/smart_teaching/appraisal/ViewCommentManager'),
  TeachingManagement: () => import('@/view/teaching_management/TeachingManagement'),
  DataBoard: () => import('@/view/teaching_management/DataBoard'),
  PublicClass: () => import('@/view/teaching_management/review/PublicClass'),
  CheckEvaluation: () => import('@/view/teaching_management/review/CheckEvaluation'),
  EvaluationStrokes: () => import('@/view/teaching_management/review/EvaluationStrokes'),
  FavoriteListSet: () => import('@/view/teaching_management/teachers/FavoriteListSet'),
  TeacherSetGradeSubject: () => import('@/view/teaching_management/tasks/TeacherSetGradeSubject'),
  TeacherSet: () => import('@/view/teaching_management/tasks/TeacherSet'),
  LayingCode: () => import('@/view/laying_code/forms/LayingCode'),
  LayCodeList: () => import('@/view/laying_code/LayCodeList'),
  MaskList: () => import('@/view/laying_code/MaskList'),
  MaskZipList: () => import('@/view/laying_code/MaskZipList'),
  DownloadZip: () => import('@/view/laying_code/DownloadZip'),
  MaskTask: () => import('@/view/laying_code/MaskTask'),

  // reports
  ClassReport: { xq: undefined, xqteacher: () => import('@/view/reports/class/ClassReport') },
  TimeSummary: { xq: undefined, xqteacher: () => import('@/view/reports/time/TimeSummary') },
  WrongQuestionsReport: { xq: undefined, xqteacher: () => import('@/view/reports/brief/WrongQuestionsReport') },
  WrongQuestionsReportDetail: {
    xq: undefined,
    xqteacher: () => import('@/view/reports/brief/WrongQuestionsReportDetail'),
  },
  WeeklyReport: { xq: undefined, xqteacher: () => import('@/view/reports/brief/WeeklyReport') },
  LearnReport: { xq: undefined, xqteacher: () => import('@/view/reports/learning/LearnReport') },
  StudentDetail: { xq: undefined, xqteacher: () => import('@/view/reports/learning/StudentDetail') },

  // answer cards and own questions
  Card: () => import('@/view/card/Card'),
  CardTempList: () => import('@/view/card/CardTempList'),
  MyCard: () => import('@/view/card/MyCard'),
  PublishSuccess: () => import('@/view/card/PublishSuccess'),
  FilterTopicList: () => import('@/view/topic/FilterTopicList'),

  // papers
  Combination: () => import('@/view/papers/picking/Combination'),
  ChooseTeachingTopic: () => import('@/view/papers/picking/ChooseTeachingTopic'),
  PaperTopic: () => import('@/view/papers/picking/PaperTopic'),
  UserTeachingList: () => import('@/view/papers/banks/UserTeachingList'),
  TotalTeaching: () => import('@/view/papers/banks/TotalTeaching'),
  PaperList: () => import('@/view/papers/banks/PaperList'),
  CreateSuccess: () => import('@/view/papers/CreateSuccess'),
  WorkManager: () => import('@/view/papers/WorkManager'),
  ApplyForTeaching: () => import('@/view/papers/application/ApplyForTeaching'),
  ApplySuccess: () => import('@/view/papers/application/ApplySuccess'),
  ApplyList: () => import('@/view/papers/application/ApplyList'),
  ApplyTip: () => import('@/view/papers/application/ApplyTip'),
  PaperPageLayout: () => import('@/view/papers/PaperPageLayout'),

  // app-wide
  StrokesManagers: () => import('./EmptyScreen'),
  VolumeSuccess: () => import('@/view/preview/VolumeSuccess'),
  ImageViewer: () => import('@/view/preview/ImageViewer'),
  PreviewPdf: () => import('@/view/preview/PreviewPdf'),
};

/** Parts of a header that routes bring along. */
export const headerParts: Partial<Record<RootRouteName, NativeStackNavigationOptions>> = {
  Me: { headerRight: MeHeaderRight, headerStyle: { backgroundColor: '#BEE4FF' } },
};

/** The routes that are there from the start. */
const frames = {
  Tab: TabScreen,
  Login: flowOf(loginFlow, screenOf, AppType({ xq: 'LoginScreen', xqteacher: 'LoginByPassword' })),
  AddStudent: flowOf(addStudentFlow, screenOf),
  ChooseStudentFirst: flowOf(chooseStudentFlow, screenOf),
  PermissionDescription,
};

/** By name; the same component at every call, or the navigator would build the screen anew. */
const made = new Map<string, ComponentType>(Object.entries(frames));

const twins = new Map<string, LoadedName>(addStudentFlowRouteNames.map((name) => [`${name}Login`, name]));

function loaderOf(name: RouteName): LoadScreen | undefined {
  const row = screens[name as LoadedName];
  return typeof row === 'object' ? AppType(row) : row;
}

/** Whether this client has the route. */
export const hasScreen = (name: RootRouteName) => made.has(name) || !!loaderOf(name);

export function screenOf(given: RouteName): ComponentType {
  const name = twins.get(given) ?? given;
  if (!made.has(name)) made.set(name, framed(loaderOf(name)!));
  return made.get(name)!;
}
