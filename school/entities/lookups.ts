/*
 * Serves fixed lists to choose from: grades, subjects, editions, areas and question types. None of
 * them depends on stored records or on who is asking.
 */
import { editions, grades, subjects } from '../lookups';
import { open, signedIn, type Endpoints } from '../server/endpoint';

const areas = [
  {
    id: '330000',
    name: '浙江省',
    children: [{ id: '330100', name: '杭州市', children: [{ id: '330106', name: '西湖区' }] }],
  },
  {
    id: '320000',
    name: '江苏省',
    children: [{ id: '320100', name: '南京市', children: [{ id: '320106', name: '鼓楼区' }] }],
  },
];

/**
 * The order matters, since ids come from the position: with useTypes "2" the third name gets
 * "2303". Add new names at the end, or the ids of those behind them shift.
 */
const questionTypes = ['单选题', '多选题', '判断题', '填空题', '计算题', '解答题', '阅读理解', '作文'];

export const lookups: Endpoints = {
  '/osmdb/gradeRest/queryGradeDetails': signedIn(() => grades),
  '/osmdb/subjectRest/querySubjects': signedIn(() => subjects),
  '/osmdb/editionRest/queryEditions': signedIn(() => editions),
  '/osmdb/subjectGrade/subjectGradeList': open(() => subjects.map((subject) => ({ ...subject, grades }))),
  '/osmdb/latestAreaRest/queryAreaTree': signedIn(() => areas),
  '/qbms/qbTypeRest/queryQbTypeDetails': signedIn<{ useTypes?: string }>(({ useTypes = '' }) =>
    questionTypes.map((name, index) => ({ id: `${useTypes}${301 + index}`, name, useTypes })),
  ),
};
