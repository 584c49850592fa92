import { classWrongQuestions, type Screening } from '../../rules/questions/classWrongQuestions';
import { questionReply } from '../../rules/questions/questionReply';
import { teacher, type Endpoints } from '../endpoint';

/** The search for the wrong questions of a teacher's classes. */
export const screening: Endpoints = {
  '/qbms/qbRest/queryClassStudentsSfses': teacher<Screening>((request, call) => ({
    detailList: classWrongQuestions(call, request).map(({ question, record }) => ({
      ...questionReply(call.db, question, { keys: true }),
      ...record,
    })),
  })),
  '/qbms/qbRest/checkAndGetReelCounts': teacher<Screening>(
    (request, call) => classWrongQuestions(call, request).length,
  ),
};
