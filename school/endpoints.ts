import { accounts } from './entities/account/accounts';
import { logins } from './entities/account/logins';
import { memberships } from './entities/account/memberships';
import { organs } from './entities/account/organs';
import { qrcodes } from './entities/account/qrcodes';
import { classes } from './entities/classes/classes';
import { classStudents } from './entities/classes/classStudents';
import { courseTeachers } from './entities/classes/courseTeachers';
import { joining } from './entities/classes/joining';
import { staff } from './entities/classes/staff';
import { students, studentSocket } from './entities/classes/students';
import { calendar } from './entities/evaluation/calendar';
import { classroomReports } from './entities/evaluation/classroom';
import { evalForms } from './entities/evaluation/forms';
import { studentScores } from './entities/evaluation/studentScores';
import { evalTables } from './entities/evaluation/tables';
import { games } from './entities/games';
import { formDocuments } from './entities/laying/formDocuments';
import { laidFiles } from './entities/laying/laidFiles';
import { layingTasks } from './entities/laying/tasks';
import { classRecords } from './entities/lessons/classRecords';
import { microLessons } from './entities/lessons/microLessons';
import { screenSocket } from './entities/lessons/screenChanges';
import { screens } from './entities/lessons/screens';
import { cleanRecords } from './entities/notebooks/cleanRecords';
import { folders } from './entities/notebooks/folders';
import { ownBooks } from './entities/notebooks/ownBooks';
import { bindings } from './entities/pens/bindings';
import { pages } from './entities/pens/pages';
import { pens } from './entities/pens/pens';
import { strokes, strokeSocket } from './entities/pens/strokes';
import { baskets } from './entities/questions/baskets';
import { classPapers } from './entities/questions/classPapers';
import { questionEditing } from './entities/questions/editing';
import { papers } from './entities/questions/papers';
import { screening } from './entities/questions/screening';
import { topics } from './entities/questions/topics';
import { workQuestions } from './entities/questions/workQuestions';
import { appraisals } from './entities/research/appraisals';
import { archiving } from './entities/research/archiving';
import { board } from './entities/research/board';
import { managerSets } from './entities/research/managerSets';
import { recordLinks } from './entities/research/recordLinks';
import { recordLists } from './entities/research/recordLists';
import { recordPages } from './entities/research/recordPages';
import { researchRecords } from './entities/research/records';
import { researchNotebooks } from './entities/research/researchNotebooks';
import { spotChecks } from './entities/research/spotChecks';
import { tiles } from './entities/research/tiles';
import { appServices } from './entities/shell/appServices';
import { files } from './entities/shell/files';
import { lookups } from './entities/shell/lookups';
import { photos } from './entities/student/photos';
import { wrongBook } from './entities/student/wrongBook';
import { banks } from './entities/textbooks/banks';
import { chapters } from './entities/textbooks/chapters';
import { ownBanks } from './entities/textbooks/ownBanks';
import { cards } from './entities/works/cards';
import { workLists } from './entities/works/lists';
import { marks } from './entities/works/marks';
import { ownWorks } from './entities/works/ownWorks';
import { publications } from './entities/works/publications';
import { reports } from './entities/works/reports';
import { weeklyPapers } from './entities/works/weeklyPapers';
import type { Endpoints, SocketMethod } from './server/endpoint';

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
  ...cleanRecords,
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
