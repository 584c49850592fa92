/*
 * Fixed choice lists and input patterns shared across the app, plus the build's own list of server
 * hosts. Several of the lists are read by position, so their order matters.
 */
import { settings } from './build';

export enum WorkItemType {
  teaching = 0,
  work = 1,
  exam = 2,
  handout = 3,
}

export const clientData = ['学生端', '老师端'];
export const clientTypes = ['xq', 'xqteacher'];

export const rel_random_apis = settings.builtInHosts;

/**
 * Counts down from 2023: index 0 gives '2023' and index 9 gives '2014'.
 */
export const yearList = Array.from({ length: 10 }, (_, i) => String(2023 - i)).map((year) => ({
  name: year,
  id: year,
}));
export const semesterList = [
  { name: '上学期', id: '1' },
  { name: '下学期', id: '2' },
  { name: '中考', id: '3' },
  { name: '全学年', id: '0' },
];
/** `semester` as sent for first term, second term, whole year and the senior-school entrance exam. */
export const semesters = [1, 2, null, 3];

export const answerOptions = [...'ABCDEFGHIJ'];
export const numbTitles = [...'一二三四五六七八九十ⅠⅡⅢⅣⅤⅥⅦⅧⅨⅩ'];

export const penWidths = [0.1, 0.5, 1, 2];
/**
 * Runs parallel to penWidths: '标准' at index 2 names width 1.
 */
export const penWidthTitles = ['小号', '中号', '标准', '大号'];

export const regMobile = /^1[3-9]\d{9}$/;
export const regPassword = /^.{6,20}$/;
export const regEmail = /^[A-Za-z0-9][A-Za-z0-9_-]+@[A-Za-z0-9]+\.[A-Za-z]{2,4}$/;
