/*
 * Adds the recorded lessons of several teachers, each tied to one question of a work or to the
 * work as a whole. The rows hold only what differs; `seedLessons` looks up the question, fills in
 * the rest and lets a row's last entry override it. All lessons share one clip, which is read once
 * and kept.
 */
import { readFileSync } from 'node:fs';
import { CommentScope, Review, Scope } from '@/domain/lessons/microLesson';
import { idOf } from '../records/database';
import type { Lesson } from '../records/lessons';
import type { FileStores } from '../rules/laying/laidFiles';
import { questionsOf } from '../rules/questions/rows';
import { studentId } from './classes';
import { organIds } from './organs';
import { teacherId } from './teachers';
import { past } from './times';
import { workId } from './works/workId';

let video: Buffer | undefined;

/** A few seconds of writing with sound, which stand behind every seeded lesson. */
export const seededVideo = () => (video ??= readFileSync(`${__dirname}/lesson.mp4`));
/**
 * Written to every lesson as its length. Nothing here measures the clip, so another `lesson.mp4`
 * needs another number.
 */
const seconds = 4;

/** A question by its number; 0 is the whole work. */
type Row = [teacher: string, work: string, question: number, name: string | undefined, more?: Partial<Lesson>];

const parabolas = '二次函数的图象与性质';
const test = '九年级数学阶段检测';
/**
 * Replaces the school as well as the scope when it is spread over a lesson.
 */
const everybody = { isPublish: Scope.everybody, organId: organIds.second };

/** The newest first. */
const rows: Row[] = [
  ['王芳', parabolas, 4, '用图象求最值', { status: Review.pending }],
  ['王芳', parabolas, 4, '最值问题（试录）', { status: Review.rejected, remark: '声音不清晰，请重新录制' }],
  ['王芳', parabolas, 4, '配方法求最小值'],
  ['王芳', test, 8, '第8题点评视频', { isPublish: CommentScope.student, studentId: studentId(organIds.first, 35, 7) }],
  ['王芳', test, 0, '阶段检测试卷讲评'],
  ['王芳', parabolas, 3, '从图象看系数的符号'],
  ['王芳', test, 8, '用列表法求概率'],
  ['王芳', '勾股定理及其应用', 1, '已知两边求第三边'],
  ['黄建国', parabolas, 5, '对称轴公式的由来'],
  ['黄建国', parabolas, 6, '比较函数值的大小'],
  ['黄建国', '勾股定理及其应用', 4, undefined],
  ['刘洋', '《岳阳楼记》阅读练习', 1, '《岳阳楼记》字词精讲'],
  ['刘洋', '《岳阳楼记》阅读练习', 2, '文言句子的翻译'],
  ['刘洋', '《岳阳楼记》阅读练习', 3, '《岳阳楼记》文意梳理'],
  ['高翔', '《背影》随堂检测', 1, '《背影》字音字形', everybody],
  ['高翔', '《背影》课后练习', 1, '《背影》课后讲解', everybody],
];

export function seedLessons({ db, files }: FileStores) {
  rows.forEach(([teacher, work, number, name, more], place) => {
    const qbId = workId(work);
    // Number 0 looks at index -1 and finds nothing, and a number past the last question does the
    // same. The lesson then counts as one on the whole work, with the work's id for topic and
    // question.
    const question = questionsOf(db, qbId)[number - 1];
    // The id is made from the name, so names must differ and only one row can go without. Each row
    // is dated ten minutes before the one above it, which keeps the list newest first.
    db.lessons.add({
      id: idOf(`lesson ${name}`),
      name,
      teacherId: teacherId(teacher),
      organId: organIds.first,
      seconds,
      qbId,
      isQbOrQbr: 2,
      topicId: question?.topicId ?? qbId,
      qbtId: question?.id ?? qbId,
      isQbt: question ? 0 : 1,
      chapterKnowledgeId: db.topics.find(question?.topicId)?.knowledgeIds[0],
      isPublish: Scope.school,
      status: Review.passed,
      createTime: past(1, 21) - place * 600_000,
      path: files.addLater('video/mp4', 'mp4', seededVideo),
      size: seededVideo().length,
      ...more,
    });
  });
}
