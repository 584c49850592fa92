/*
 * Stores the contents of the textbooks as a tree in a single table: chapters, below them sections,
 * and below those knowledge points. The books are written as nested objects and walked level by
 * level. Each row repeats its book's subject, grade, edition and semester, has its place among its
 * siblings counted from 1, and below the chapters points to its parent.
 */
import { editions, grades, idsOf, subjects } from '../catalogues/lookups';
import { idOf, type Database } from '../records/database';
import type { Textbook } from '../records/textbooks';

/** Chapters, their sections, and the names of the knowledge points with spaces between them. */
type Tree = Record<string, Record<string, string>>;

/**
 * The order of the keys becomes the order of the chapters and sections. That holds as long as no
 * key is a bare whole number, which JavaScript would move to the front.
 */
const books: [subject: string, grade: string, semester: number, Tree][] = [
  [
    '数学',
    '九年级',
    1,
    {
      '第二十一章 一元二次方程': {
        '21.1 一元二次方程': '一元二次方程的概念 方程的根',
        '21.2 解一元二次方程': '直接开平方法 配方法 公式法 因式分解法 根的判别式 根与系数的关系',
        '21.3 实际问题与一元二次方程': '面积问题 增长率问题 数字问题 运动问题',
      },
      '第二十二章 二次函数': {
        '22.1 二次函数的图象和性质':
          '二次函数的解析式 顶点式 图象的平移 图象与系数的关系 对称轴 二次函数的增减性 二次函数的最值 待定系数法',
        '22.2 二次函数与一元二次方程': '抛物线与x轴的交点',
      },
      '第二十三章 旋转': { '23.1 图形的旋转': '旋转的性质', '23.2 中心对称': '中心对称图形 关于原点对称的点' },
      '第二十四章 圆': {
        '24.1 圆的有关性质': '垂径定理 圆周角定理',
        '24.2 点和圆、直线和圆的位置关系': '点和圆的位置关系 切线',
        '24.4 弧长和扇形面积': '弧长和扇形面积',
      },
      '第二十五章 概率初步': { '25.1 随机事件与概率': '随机事件', '25.2 用列举法求概率': '列举法求概率' },
      专题复习: { 数与式: '整式的化简求值' },
    },
  ],
  [
    '数学',
    '九年级',
    2,
    {
      '第二十六章 反比例函数': { '26.1 反比例函数': '反比例函数的图象' },
      '第二十七章 相似': { '27.2 相似三角形': '相似三角形的判定 相似三角形的性质' },
    },
  ],
  [
    '数学',
    '八年级',
    1,
    {
      '第十一章 三角形': { '11.1 与三角形有关的线段': '三边关系', '11.2 与三角形有关的角': '内角和 外角' },
      '第十二章 全等三角形': { '12.2 三角形全等的判定': '边角边 角边角' },
      '第十三章 勾股定理': { '13.1 勾股定理': '勾股定理 勾股定理的逆定理', '13.2 勾股定理的应用': '勾股定理的应用' },
    },
  ],
  ['数学', '八年级', 2, { '第十九章 一次函数': { '19.2 一次函数': '正比例函数 一次函数的图象' } }],
  [
    '数学',
    '七年级',
    1,
    {
      '第一章 有理数': { '1.2 有理数': '相反数与绝对值 有理数的加法' },
      '第二章 整式的加减': { '2.2 整式的加减': '合并同类项' },
      '第三章 一元一次方程': { '3.2 解一元一次方程': '解一元一次方程' },
    },
  ],
  [
    '语文',
    '八年级',
    1,
    {
      第二单元: { 藤野先生: '文学常识 人物描写' },
      第四单元: { 背影: '字音字形 叙事线索' },
    },
  ],
  ['语文', '九年级', 1, { 第三单元: { 岳阳楼记: '文言实词 文言翻译 文意理解' } }],
  [
    '化学',
    '九年级',
    1,
    {
      '第一单元 走进化学世界': { 物质的变化和性质: '物理变化和化学变化' },
      '第二单元 我们周围的空气': { 空气: '空气的成分', 氧气: '氧气的性质' },
    },
  ],
];

/**
 * The first semester is assumed when none is given, and the edition is 人教版 for every book.
 */
export const textbook = (subject: string, grade: string, semester = 1): Textbook => ({
  subjectId: idsOf(subjects, subject)[0]!,
  gradeId: idsOf(grades, grade)[0]!,
  editionId: idsOf(editions, '人教版')[0],
  semester,
});

/**
 * Made from the name without the book, so a section's name must be unique across all books, or two
 * rows would get the same id.
 */
export const sectionId = (name: string) => idOf(`section ${name}`);
/**
 * The same goes for knowledge points; the different prefix keeps a point apart from a section of
 * the same name.
 */
export const knowledgeId = (name: string) => idOf(`knowledge ${name}`);

export function seedTextbooks({ chapters }: Database) {
  for (const [subject, grade, semester, tree] of books) {
    const book = textbook(subject, grade, semester);
    Object.entries(tree).forEach(([name, sections], place) => {
      // The added row is kept because its sections need its id as their parent.
      const chapter = chapters.add({ ...book, id: idOf(`chapter ${name}`), name, level: 'chapter', place: place + 1 });
      Object.entries(sections).forEach(([name, points], place) => {
        const id = sectionId(name);
        chapters.add({ ...book, id, name, level: 'section', parentId: chapter.id, place: place + 1 });
        // A space separates two points, so no name may contain one: '边角边 角边角' gives places 1 and
        // 2. Inside this loop, name and place hide those of the section.
        for (const [place, name] of points.split(' ').entries())
          chapters.add({ ...book, id: knowledgeId(name), name, level: 'knowledge', parentId: id, place: place + 1 });
      });
    });
  }
}
