/*
 * Serves the fixed catalogues of grades, subjects, editions, areas and question types, the same
 * for every caller.
 */
import { editorTypes } from '@/domain/works/questionTypes';
import { areas, editions, grades, subjects } from '../../catalogues/lookups';
import { open, signedIn, type Endpoints } from '../endpoint';

/**
 * In subjectGradeList each subject carries the whole list of grades, whatever the subject.
 */
export const lookups: Endpoints = {
  '/osmdb/gradeRest/queryGradeDetails': signedIn(() => grades),
  '/osmdb/subjectRest/querySubjects': signedIn(() => subjects),
  '/osmdb/editionRest/queryEditions': signedIn(() => editions),
  '/osmdb/subjectGrade/subjectGradeList': open(() => subjects.map((subject) => ({ ...subject, grades }))),
  '/osmdb/latestAreaRest/queryAreaTree': signedIn(() => areas),
  '/qbms/qbTypeRest/queryQbTypeDetails': signedIn(() => editorTypes),
};
