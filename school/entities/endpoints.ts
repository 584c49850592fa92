import { accounts } from './account/accounts';
import { logins } from './account/logins';
import { memberships } from './account/memberships';
import { organs } from './account/organs';
import { qrcodes } from './account/qrcodes';
import { classes } from './classes/classes';
import { classStudents } from './classes/classStudents';
import { courseTeachers } from './classes/courseTeachers';
import { joining } from './classes/joining';
import { staff } from './classes/staff';
import { students, studentSocket } from './classes/students';
import type { Endpoints, SocketMethod } from './endpoint';
import { calendar } from './evaluation/calendar';
import { classroomReports } from './evaluation/classroom';
import { evalForms } from './evaluation/forms';
import { studentScores } from './evaluation/studentScores';
import { evalTables } from './evaluation/tables';
import { games } from './games';
import { formDocuments } from './laying/formDocuments';
import { laidFiles } from './laying/laidFiles';
import { layingTasks } from './laying/tasks';
import { classRecords } from './lessons/classRecords';
import { microLessons } from './lessons/microLessons';
import { screenSocket } from './lessons/screenChanges';
import { screens } from './lessons/screens';
import { clearRecords } from './notebooks/clearRecords';
import { folders } from './notebooks/folders';
import { ownBooks } from './notebooks/ownBooks';
import { bindings } from './pens/bindings';
import { pages } from './pens/pages';
import { pens } from './pens/pens';
import { strokes, strokeSocket } from './pens/strokes';
import { baskets } from './questions/baskets';
import { classPapers } from './questions/classPapers';
import { questionEditing } from './questions/editing';
import { papers } from './questions/papers';
import { screening } from './questions/screening';
import { topics } from './questions/topics';
import { workQuestions } from './questions/workQuestions';
import { appraisals } from './research/appraisals';
import { archiving } from './research/archiving';
import { board } from './research/board';
import { managerSets } from './research/managerSets';
import { recordLinks } from './research/recordLinks';
import { recordLists } from './research/recordLists';
import { recordPages } from './research/recordPages';
import { researchRecords } from './research/records';
import { researchNotebooks } from './research/researchNotebooks';
import { spotChecks } from './research/spotChecks';
import { tiles } from './research/tiles';
import { appServices } from './shell/appServices';
import { files } from './shell/files';
import { lookups } from './shell/lookups';
import { photos } from './student/photos';
import { wrongBook } from './student/wrongBook';
import { banks } from './textbooks/banks';
import { chapters } from './textbooks/chapters';
import { ownBanks } from './textbooks/ownBanks';
import { cards } from './works/cards';
import { workLists } from './works/lists';
import { marks } from './works/marks';
import { ownWorks } from './works/ownWorks';
import { publications } from './works/publications';
import { reports } from './works/reports';
import { weeklyPapers } from './works/weeklyPapers';

/** Every path of the REST interface, each with what answers it. */
export const endpoints: Endpoints = {
  ...accounts,
  ...memberships,
  ...appServices,
  ...banks,
  ...baskets,
  ...bindings,
  ...cards,
  ...chapters,
  ...classes,
  ...courseTeachers,
  ...classStudents,
  ...classRecords,
  ...calendar,
  ...classroomReports,
  ...evalForms,
  ...evalTables,
  ...studentScores,
  ...clearRecords,
  ...files,
  ...folders,
  ...formDocuments,
  ...games,
  ...laidFiles,
  ...layingTasks,
  ...logins,
  ...lookups,
  ...marks,
  ...microLessons,
  ...organs,
  ...ownBooks,
  ...classPapers,
  ...ownBanks,
  ...ownWorks,
  ...pages,
  ...papers,
  ...pens,
  ...photos,
  ...publications,
  ...qrcodes,
  ...reports,
  ...appraisals,
  ...archiving,
  ...board,
  ...managerSets,
  ...spotChecks,
  ...tiles,
  ...recordLinks,
  ...recordLists,
  ...recordPages,
  ...researchRecords,
  ...researchNotebooks,
  ...screening,
  ...screens,
  ...staff,
  ...strokes,
  ...students,
  ...joining,
  ...topics,
  ...weeklyPapers,
  ...workLists,
  ...workQuestions,
  ...questionEditing,
  ...wrongBook,
};

/** Every method that the apps send over their websocket. */
export const socketMethods: Record<string, SocketMethod> = {
  ...screenSocket,
  ...strokeSocket,
  ...studentSocket,
};
