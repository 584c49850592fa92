/*
 * Maps route names to the components that the navigators draw, for the root stack and for the
 * flows inside it. hasScreen tells the root which routes to register, and screenOf gives the
 * component when a navigator needs it: frames are ready from the start, and other names have their
 * loader picked for the current client and wrapped by framed. Results are kept in made, so a name
 * has one component for as long as the app runs. The flows are handed screenOf itself and call it
 * only while drawing, when the maps below are filled.
 */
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

/**
 * Shared by three rows below. They still get a framed component each, because screenOf keeps those
 * by route name, while the module itself is evaluated once.
 */
const board = () => import('@/view/air_classroom/board/AirClassroom');

/** Steps of the add-student flow that are root cards too, by the name that they have in the flow. */
type TwinName = `${(typeof addStudentFlowRouteNames)[number]}Login`;
/**
 * What is left after the frames and the twins must have a row in screens, so a route name added
 * without one fails to compile.
 */
type LoadedName = Exclude<RouteName, keyof typeof frames | TwinName>;

/**
 * Where each screen is loaded from when it is first opened, in the order of `routes`. A client that lacks the screen has no
 * such route.
 */
const screens: Record<LoadedName, LoadScreen | ByClient<LoadScreen | undefined>> = {
  // app-wide
  VolumeSuccess: () => import('@/view/preview/VolumeSuccess'),
  // The path is written out in the rows because Metro can only bundle an import whose path is a
  // literal; a path put together from the route name would not resolve.
  PreviewPdf: () => import('@/view/preview/PreviewPdf'),

  // account
  Me: () => import('@/view/tab/Tab2'),
  // Each module must export its screen as default, since a loader has to resolve to an object with
  // that field.
  Setting: () => import('@/view/setting/Setting'),
  ModifyUserInfo: () => import('@/view/setting/ModifyUserInfo'),
  ModifyUserName: () => import('@/view/setting/ModifyUserName'),
  BindEmail: () => import('@/view/setting/BindEmail'),
  ModifyPassword: () => import('@/view/setting/ModifyPassword'),
  VerifyCode: () => import('@/view/login/VerifyCode'),
  NewPassword: () => import('@/view/setting/NewPassword'),
  // Loaded by ChooseOrganFirst too; framed looks up the row by route name, so the two may differ
  // in header and edges while sharing the screen.
  ChooseOrgan: () => import('@/view/setting/ChooseOrgan'),
  MoreFunction: () => import('@/view/tab/MoreFunction'),
  About: () => import('@/view/setting/About'),
  FeedBack: () => import('@/view/setting/FeedBack'),
  Report: () => import('@/view/setting/Report'),
  WxPublish: () => import('@/view/setting/WxPublish'),
  Service: () => import('@/view/setting/Service'),
  Client: () => import('@/view/setting/Client'),
  WebView: () => import('@/view/login/WebView'),
  Log: () => import('@/view/setting/Log'),
  LogList: () => import('@/view/setting/LogList'),
  NetworkLogger: () => import('@/view/setting/NetworkLogger'),
  PageIdList: () => import('@/view/setting/PageIdList'),
  NativeLog: () => import('@/view/setting/NativeLog'),
  TeacherRegister: () => import('@/view/login/TeacherRegister'),
  SetUserMobile: () => import('@/view/login/SetUserMobile'),
  Memory: () => import('@/view/setting/Memory'),

  // pen
  NewClassManagerDetail: () => import('@/view/pen/administration/NewClassManagerDetail'),
  PenList: () => import('@/view/pen/own/PenList'),
  AddPen: () => import('@/view/pen/own/AddPen'),
  UnBindPenPage: () => import('@/view/pen/administration/UnBindPenPage'),
  PenExplain: () => import('@/view/pen/own/PenExplain'),
  UploadStrokes: () => import('@/view/pen/own/UploadStrokes'),
  // An empty module rather than undefined: without a loader hasScreen would answer false and the
  // route would not be registered, whereas this one opens and draws nothing.
  StrokesManagers: () => import('./EmptyScreen'),
  WorkCollect: () => import('@/view/pen/collecting/WorkCollect'),
  PenUpdate: () => import('@/view/pen/own/PenUpdate'),

  // pen pages and live classroom
  TeaPenStrokes: { xq: () => import('@/view/tea_pen/TeaPenStrokes'), xqteacher: board },
  RealTimeStrokes: { xq: () => import('@/view/tea_pen/RealTimeStrokes'), xqteacher: board },
  AirClassroom: { xq: undefined, xqteacher: board },
  // A plain loader, as here and in the next five rows, makes the route exist in both clients;
  // undefined under a client, as in AirClassroom above, removes it from that one alone.
  CourseVideo: () => import('@/view/air_classroom/CourseVideo'),
  WithScreenTopic: () => import('@/view/with_screen/WithScreenTopic'),
  WithScreen: () => import('@/view/with_screen/WithScreen'),
  SurfaceBatchList: () => import('@/view/surface_batch/SurfaceBatchList'),
  SurfaceBatch: () => import('@/view/surface_batch/SurfaceBatch'),
  StuSurfaceBatchList: () => import('@/view/surface_batch/StuSurfaceBatchList'),

  // classes and staff
  ClassManager: { xq: undefined, xqteacher: () => import('@/view/class_new/ClassManagerNew') },
  // Both clients have this route, though ClassManager above is registered in xqteacher alone, so
  // the detail can't count on that list lying beneath it.
  ClassManagerDetail: () => import('@/view/class_new/ClassManagerDetail'),
  InvitationList: () => import('@/view/teacher_manage/InvitationList'),
  InvitationCode: () => import('@/view/teacher_manage/InvitationCode'),
  TeacherManage: () => import('@/view/teacher_manage/TeacherManage'),
  ClassAffairsManage: () => import('@/view/teacher_manage/ClassAffairsManage'),
  CreateStudentSuccess: () => import('@/view/class_new/CreateStudentSuccess'),

  // handwriting notebooks
  TeaPenWork: () => import('@/view/tea_pen/home/TeaPenWork'),
  HandWriting: () => import('@/view/handwriting/folders/HandWriting'),
  SystemBookList: () => import('@/view/handwriting/folders/SystemBookList'),
  BookList: () => import('@/view/handwriting/folders/BookList'),
  BookDetail: () => import('@/view/handwriting/viewer/BookDetail'),
  SyncStudentDetail: () => import('@/view/handwriting/folders/SyncStudentDetail'),
  BookCollection: () => import('@/view/handwriting/folders/BookCollection'),
  StudentBookList: () => import('@/view/handwriting/folders/StudentBookList'),
  CleanRecord: () => import('@/view/handwriting/history/CleanRecord'),
  HistoryDetail: () => import('@/view/handwriting/history/HistoryDetail'),
  ClassifyManager: () => import('@/view/handwriting/folders/ClassifyManager'),

  // dot paper
  LayingCode: () => import('@/view/laying_code/forms/LayingCode'),
  LayCodeList: () => import('@/view/laying_code/LayCodeList'),
  MaskTask: () => import('@/view/laying_code/MaskTask'),
  MaskList: () => import('@/view/laying_code/MaskList'),
  MaskZipList: () => import('@/view/laying_code/MaskZipList'),
  DownloadZip: () => import('@/view/laying_code/DownloadZip'),

  // homework
  ScreeningExercises: () => import('@/view/work/screening/ScreeningExercises'),
  Work: () => import('@/view/work/Work'),
  WorkCount: () => import('@/view/work/count/WorkCount'),

  // marking
  CorrectByPage: () => import('@/view/correct/byPage/CorrectByPage'),
  CorrectBySingle: () => import('@/view/correct/byQuestion/CorrectBySingle'),
  SwitchTopics: () => import('@/view/correct/byQuestion/SwitchTopics'),
  MultiTopiFlow: () => import('@/view/correct/byQuestion/MultiTopiFlow'),

  // answer cards and questions
  SinglePhoto: { xq: undefined, xqteacher: () => import('@/view/topic/lists/SinglePhoto') },
  Nofile: { xq: undefined, xqteacher: () => import('@/view/topic/import/Nofile') },
  WordList: { xq: undefined, xqteacher: () => import('@/view/topic/lists/WordList') },
  WordListMovie: { xq: undefined, xqteacher: () => import('@/view/topic/lists/WordListMovie') },
  WorkEditList: { xq: undefined, xqteacher: () => import('@/view/topic/lists/WorkEditList') },
  TopicStyle: { xq: undefined, xqteacher: () => import('@/view/topic/import/TopicStyle') },
  TopicStyleCard: { xq: undefined, xqteacher: () => import('@/view/topic/import/TopicStyleCard') },
  TopicStyleMovie: { xq: undefined, xqteacher: () => import('@/view/topic/import/TopicStyleMovie') },
  MovieRecordSingle: { xq: undefined, xqteacher: () => import('@/view/topic/lists/MovieRecordSingle') },
  MovieRecordSingleV2: { xq: undefined, xqteacher: () => import('@/view/topic/lists/MovieRecordSingleV2') },
  FilterTopicList: () => import('@/view/topic/FilterTopicList'),
  Card: () => import('@/view/card/Card'),
  CardTempList: () => import('@/view/card/CardTempList'),
  PublishSuccess: () => import('@/view/card/PublishSuccess'),
  MyCard: () => import('@/view/card/MyCard'),

  // papers
  Combination: () => import('@/view/papers/picking/Combination'),
  WorkManager: () => import('@/view/papers/WorkManager'),
  UserTeachingList: () => import('@/view/papers/banks/UserTeachingList'),
  ChooseTeachingTopic: () => import('@/view/papers/picking/ChooseTeachingTopic'),
  TotalTeaching: () => import('@/view/papers/banks/TotalTeaching'),
  CreateSuccess: () => import('@/view/papers/CreateSuccess'),
  PaperList: () => import('@/view/papers/banks/PaperList'),
  PaperTopic: () => import('@/view/papers/picking/PaperTopic'),
  ApplyForTeaching: () => import('@/view/papers/application/ApplyForTeaching'),
  ApplySuccess: () => import('@/view/papers/application/ApplySuccess'),
  ApplyList: () => import('@/view/papers/application/ApplyList'),
  ApplyTip: () => import('@/view/papers/application/ApplyTip'),
  PaperPageLayout: () => import('@/view/papers/PaperPageLayout'),

  // reports
  ClassReport: { xq: undefined, xqteacher: () => import('@/view/reports/class/ClassReport') },
  WeeklyReport: { xq: undefined, xqteacher: () => import('@/view/reports/brief/WeeklyReport') },
  StudentDetail: { xq: undefined, xqteacher: () => import('@/view/reports/learning/StudentDetail') },
  LearnReport: { xq: undefined, xqteacher: () => import('@/view/reports/learning/LearnReport') },
  TimeSummary: { xq: undefined, xqteacher: () => import('@/view/reports/time/TimeSummary') },
  WrongQuestionsReport: { xq: undefined, xqteacher: () => import('@/view/reports/brief/WrongQuestionsReport') },
  WrongQuestionsReportDetail: {
    xq: undefined,
    // The arrow matters: a bare import() would start loading while this table is built, in either
    // client, and would give loaderOf a promise in place of a loader.
    xqteacher: () => import('@/view/reports/brief/WrongQuestionsReportDetail'),
  },

  // micro-lessons
  MiniClass: { xq: undefined, xqteacher: () => import('@/view/mediarecord/entry/MiniClass') },
  // From here to the end of the table the rows are plain loaders, so loaderOf gives the same one
  // in both clients.
  ProgressCircle: () => import('@/view/mediarecord/ProgressCircle'),
  UploadSuccess: () => import('@/view/mediarecord/UploadSuccess'),
  SubjectList: () => import('@/view/mediarecord/entry/SubjectList'),
  // The same module as SubjectList under a second route name. framed passes the screen no props,
  // so it would have to ask for its route to tell the two apart.
  SubjectListV2: () => import('@/view/mediarecord/entry/SubjectList'),
  MovieRecord: () => import('@/view/mediarecord/recorder/MovieRecord'),
  VideoPlayList: () => import('@/view/mediarecord/lists/VideoPlayList'),
  StuVideoPlayList: () => import('@/view/mediarecord/lists/StuVideoPlayList'),
  VideoPlayListClassfy: () => import('@/view/mediarecord/lists/VideoPlayListClassfy'),
  RecordDescription: () => import('@/view/mediarecord/recorder/RecordDescription'),
  Miclessons: () => import('@/view/mediarecord/lists/Miclessons'),
  StuMiclessons: () => import('@/view/mediarecord/lists/StuMiclessons'),
  VideoPlayer: () => import('@/view/mediarecord/player/VideoPlayer2'),
  MicroList: () => import('@/view/mediarecord/lists/MicroList'),

  // student side
  ChooseStudent: () => import('@/view/student/children/ChooseStudent'),
  CreateStudent: () => import('@/view/student/children/CreateStudent'),
  ModifyStudentInfo: () => import('@/view/student/children/ModifyStudentInfo'),
  StuWork: () => import('@/view/student/works/StuWork'),
  // Loads the strokes screen in both clients, unlike the route TeaPenStrokes, which gives the
  // board in xqteacher.
  StuPenStrokes: () => import('@/view/tea_pen/TeaPenStrokes'),
  StuWorkReport: () => import('@/view/student/report/StuWorkReport'),
  SubmitWork: () => import('@/view/student/submit/SubmitWork'),
  WrongBook: () => import('@/view/student/wrong/WrongBook'),
  WrongMoreFilter: () => import('@/view/student/wrong/WrongMoreFilter'),
  AssociatedStudent: () => import('@/view/student/children/AssociatedStudent'),
  AssociatedStudentList: () => import('@/view/student/children/AssociatedStudentList'),
  // One of three rows that load ChooseStudent. made holds a component for each of the three names,
  // so the navigator sees different screens although the module is the same.
  ChooseStudentDelete: () => import('@/view/student/children/ChooseStudent'),
  Scan: () => import('@/view/student/children/Scan'),
  AddStudentToClass: () => import('@/view/student/children/AddStudentToClass'),

  // evaluation
  Evaluation: () => import('@/view/evaluation/Evaluation'),
  Comprehensive: () => import('@/view/evaluation/sections/Comprehensive'),
  StudentList: () => import('@/view/evaluation/StudentList'),
  SmartClassroom: () => import('@/view/evaluation/classroom/SmartClassroom'),
  PreviousReports: () => import('@/view/evaluation/sections/PreviousReports'),
  PreviousSmartReports: () => import('@/view/evaluation/classroom/PreviousSmartReports'),
  ReportDetail: () => import('@/view/evaluation/tables/ReportDetail'),
  ReportByGroupTeam: () => import('@/view/evaluation/tables/ReportByGroupTeam'),
  ComparisonChart: () => import('@/view/evaluation/tables/ComparisonChart'),
  GenerateEvaluation: () => import('@/view/evaluation/forms/GenerateEvaluation'),
  EvaluationHistory: () => import('@/view/evaluation/forms/EvaluationHistory'),

  // research records
  SmartTeaching: () => import('@/view/smart_teaching/SmartTeaching'),
  ChapterDetail: () => import('@/view/smart_teaching/pages/ChapterDetail'),
  NoteBookList: () => import('@/view/smart_teaching/notebooks/NoteBookList'),
  SinglBookList: () => import('@/view/smart_teaching/lists/SinglBookList'),
  CleanStrokerPage: () => import('@/view/smart_teaching/notebooks/CleanStrokerPage'),
  WorkRelatedList: () => import('@/view/smart_teaching/links/WorkRelatedList'),
  ATtachFileList: () => import('@/view/smart_teaching/links/ATtachFileList'),
  HighQualityBookList: () => import('@/view/smart_teaching/lists/HighQualityBookList'),
  CleanTask: () => import('@/view/smart_teaching/notebooks/CleanTask'),
  AllOpenCourseList: () => import('@/view/smart_teaching/lists/AllOpenCourseList'),
  ViewCommentManager: () => import('@/view/smart_teaching/appraisal/ViewCommentManager'),

  // research management
  FavoriteListSet: () => import('@/view/teaching_management/teachers/FavoriteListSet'),
  TeachingManagement: () => import('@/view/teaching_management/TeachingManagement'),
  DataBoard: () => import('@/view/teaching_management/DataBoard'),
  TeacherSetGradeSubject: () => import('@/view/teaching_management/tasks/TeacherSetGradeSubject'),
  TeacherSet: () => import('@/view/teaching_management/tasks/TeacherSet'),
  CheckEvaluation: () => import('@/view/teaching_management/review/CheckEvaluation'),
  PublicClass: () => import('@/view/teaching_management/review/PublicClass'),
  EvaluationStrokes: () => import('@/view/teaching_management/review/EvaluationStrokes'),

  // games
  Intellignce: () => import('@/view/intelligence/home/Intellignce'),
  BugPensPage: () => import('@/view/intelligence/paper/BugPensPage'),
  GameOne: () => import('@/view/intelligence/play/GameScreen'),
  // GameOne and GameTwo draw the same module, so whatever it keeps at module level is common to
  // both.
  GameTwo: () => import('@/view/intelligence/play/GameScreen'),
  // Like StrokesManagers, a route that exists and draws nothing; the table would not compile
  // without the row, and undefined for a client would drop the route there.
  GameThree: () => import('./EmptyScreen'),
  GameFour: () => import('./EmptyScreen'),
  RankingPage: () => import('@/view/intelligence/ranking/RankingPage'),
  RankingDetailPage: () => import('@/view/intelligence/ranking/RankingDetailPage'),
  ReportDetailPage: () => import('@/view/intelligence/report/ReportDetailPage'),
  TrainOnBook: () => import('@/view/intelligence/paper/TrainOnBook'),

  // flows of their own, above the rest
  ChooseOrganFirst: () => import('@/view/setting/ChooseOrgan'),
  ImageViewer: () => import('@/view/preview/ImageViewer'),
  AddPenAlert: () => import('@/view/pen/own/AddPenAlert'),

  // steps inside the flows
  LoginScreen: () => import('@/view/login/Login'),
  // The step that Login opens with in xqteacher; xq starts with LoginScreen. A flow's first step
  // is named in frames, so renaming either of them has to be done there too.
  LoginByPassword: () => import('@/view/login/LoginByPassword'),
  MacRegister: () => import('@/view/login/MacRegister'),
  MacMobileVerify: () => import('@/view/login/MacMobileVerify'),
  LoginWebView: () => import('@/view/login/WebView'),
  ChooseStudentScreen: () => import('@/view/student/children/ChooseStudent'),
  AddStudentScreen: () => import('@/view/student/children/AddStudent'),
  ScanRegister: () => import('@/view/student/children/Scan'),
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

/**
 * Points a flow name at the root name: for a step X the entry leads from XLogin to X. screenOf
 * looks here before anything else, so both places draw one component from one row in screens.
 */
const twins = new Map<string, LoadedName>(addStudentFlowRouteNames.map((name) => [`${name}Login`, name]));

/**
 * Gives the loader for this client, or undefined when the client lacks the screen or the name has
 * no row. Twin names are not resolved here: they have no row, so screenOf has to turn them into
 * the root name first.
 */
function loaderOf(name: RouteName): LoadScreen | undefined {
  // The cast hides that a frame such as Tab has no row; the lookup then gives undefined, and
  // hasScreen is right about frames because it asks made first.
  const row = screens[name as LoadedName];
  // A split row is an object and a plain loader a function, which is how the two are told apart.
  // AirClassroom is split: xqteacher gets board, xq gets undefined, and hasScreen turns that into
  // false. Setting is plain and passes through as it is.
  return typeof row === 'object' ? AppType(row) : row;
}

/** Whether this client has the route. */
export const hasScreen = (name: RootRouteName) => made.has(name) || !!loaderOf(name);

/**
 * Called from getComponent, while a navigator draws, so it has to give the same answer when it is
 * called again. It is a function declaration so that frames can hand it to flowOf before this
 * point; calling it that early would fail, as made is not initialised yet.
 */
export function screenOf(given: RouteName): ComponentType {
  // A name that is no twin stands for itself. Resolving first also means that made gets no entry
  // under a twin's name.
  const name = twins.get(given) ?? given;
  // Setting, on its first call, is missing from made, so its loader is framed and stored; the
  // second call goes straight to the lookup below. Tab is there from the start and is not framed.
  // The assertion needs a name with a loader in this client: the root stack sees to that by
  // filtering with hasScreen, and a flow's rows must each have one.
  if (!made.has(name)) made.set(name, framed(loaderOf(name)!));
  return made.get(name)!;
}
