import { classId, studentId } from '../../school/seed/classes';
import { organIds } from '../../school/seed/organs';

/** A class of 第一中学. */
export const classOf = (number: number) => classId(organIds.first, number);
/** Of its 35班. */
export const pupil = (number: number) => studentId(organIds.first, 35, number);

/** The addresses of people's pens. */
export const penOf = {
  王芳: 'AA:BB:CC:00:12:01',
  刘洋: 'AA:BB:CC:00:12:02',
  陈晨: 'AA:BB:CC:00:12:07',
  李四: 'AA:BB:CC:00:11:22',
  小明: 'AA:BB:CC:00:20:05',
};

/** Works of 王芳: one that waits to be marked, one that is marked, and one that no class has yet. */
export const homework = '二次函数的图象与性质';
export const exam = '九年级数学阶段检测';
export const unpublished = '一元二次方程巩固练习';
