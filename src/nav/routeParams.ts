import type { FlowRouteName } from './flows';
import type { AccountParams } from './params/account';
import type { ClassesParams } from './params/classes';
import type { ClassroomParams } from './params/classroom';
import type { EvaluationParams } from './params/evaluation';
import type { GamesParams } from './params/games';
import type { HomeworkParams } from './params/homework';
import type { LayingParams } from './params/laying';
import type { MarkingParams } from './params/marking';
import type { MicroLessonsParams } from './params/microLessons';
import type { NotebooksParams } from './params/notebooks';
import type { PapersParams } from './params/papers';
import type { PensParams } from './params/pens';
import type { QuestionsParams } from './params/questions';
import type { ReportsParams } from './params/reports';
import type { ResearchParams } from './params/research';
import type { ShellParams } from './params/shell';
import type { StudentParams } from './params/student';
import type { RootRouteName } from './routes';

export type RouteName = RootRouteName | FlowRouteName;

/** What each route is opened with. One that isn't named takes nothing. */
export type RouteParams = AccountParams &
  ClassesParams &
  ClassroomParams &
  EvaluationParams &
  GamesParams &
  HomeworkParams &
  LayingParams &
  MarkingParams &
  MicroLessonsParams &
  NotebooksParams &
  PapersParams &
  PensParams &
  QuestionsParams &
  ReportsParams &
  ResearchParams &
  ShellParams &
  StudentParams;

/** What follows the route's name in a call: parameters may be left out where none of them is required. */
export type ParamsArgument<Name extends RouteName> = Name extends keyof RouteParams
  ? object extends RouteParams[Name]
    ? [params?: RouteParams[Name]]
    : [params: RouteParams[Name]]
  : [];

/** The routes that open by their name alone, as from a menu. */
export type PlainRouteName = { [Name in RouteName]: [] extends ParamsArgument<Name> ? Name : never }[RouteName];
