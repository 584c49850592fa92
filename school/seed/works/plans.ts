/*
 * Describes the works of the seeded school as plain data: which exercises they hold, when they
 * were made, which classes got them and how far hand-ins and marking have come. Exercises come in
 * families of variants, and the plans pick different variants so that related works need not
 * repeat a question. Common fields are spread in first and overridden by what follows them. The
 * lists are joined at the end into one, whose order matters because page ids are given out along
 * it.
 */
import { QbType } from '@/domain/works/questionTypes';
import { beiying, beiyingQuiz, fujino, yueyang } from '../exercises/chinese';
import * as equations from '../exercises/equations';
import type { Exercise, Section } from '../exercises/exercise';
import * as functions from '../exercises/functions';
import * as geometry from '../exercises/geometry';
import * as numbers from '../exercises/numbers';
import { buoyancy, perfect } from '../exercises/otherSubjects';
import { weeklyTests } from '../exercises/weekly';
import { periodOf } from './banks';
import type { WorkPlan } from './plan';

/** The first, second or third question of each of these families. */
const nth = (place: 0 | 1 | 2, ...families: Exercise[][]) => families.map((family) => family[place]!);

/**
 * The names unpacked here and below are lists of exercises, to be picked from by nth, by index or
 * by slice. Single exercises and stems are reached through their module instead, like
 * functions.profit and equations.ballStem.
 */
const { vertex, shift, coefficients, minimum, axis, comparison, touching, throughPoints, triangleArea } = functions;
const { commonFactor, discriminant, factorise, simplify, paths, squareRoot, completeSquare, sumOfRoots } = equations;
const { pureSquare, bySquare, byFormula, neighbours, priceCut, withFractions, ball } = equations;
const { symmetry, inscribedAngle, chord, diameter, hypotenuse, triple, ladder } = geometry;
const { coins, balls, opposite, signedSum, likeTerms, linear } = numbers;

/**
 * Bases to spread at the top of a plan. A key repeated after the spread wins, which is how one
 * plan changes just the teacher or the grade.
 */
const ninth = { teacher: '王芳', subject: '数学', grade: '九年级' };
const eighth = { ...ninth, grade: '八年级' };
const seventh = { ...ninth, teacher: '黄建国', grade: '七年级' };
const reading = { teacher: '高翔', subject: '语文', grade: '八年级' };
/**
 * Passed as a plan's work, these replace what exported homework would have.
 */
const exam = { qrType: 2 };
const handout = { qrType: 3 };
/**
 * The card flags apply at 0, not at 1. A template is a card too, so it carries both.
 */
const card = { isCard: 0, isCreate: 1 };
const template = { ...card, isCardTemplate: 0 };

/**
 * Four choices at 3 points, two calculations at 14 and two problems at 15 make eight questions and
 * 70 points. Keep their order: the test in firstLaid fixes a student's answers by place and flags
 * questions 7 and 8, and seedMarkedTest puts its remarks on the last boxes.
 */
const stageTest = (place: 0 | 1 | 2): Section[] => [
  ['一、选择题', 3, nth(place, commonFactor, symmetry, discriminant, coins)],
  ['二、计算与解答', 14, nth(place, factorise, simplify)],
  ['三、应用题', 15, nth(place, paths, balls)],
];

/**
 * Two blanks at 5 points and one worked answer at 10. Variant 0 goes into the bank's period on
 * circles, variant 1 into the handout, so the two share no pick.
 */
const circle = (place: 0 | 1): Section[] => [
  ['一、填空', 5, nth(place, inscribedAngle, chord)],
  ['二、解答', 10, nth(place, diameter)],
];

/**
 * One question per key, so the length of the list decides how many there are, even where the keys
 * themselves say nothing.
 */
const onCard = (type: number, keys: string[]): Exercise[] => keys.map((key) => ({ type, key, text: '', analysis: '' }));
/**
 * Spreading a string gives one key per character: eight letters make eight single choices. The
 * whole card has 16 questions and 24 + 6 + 12 + 18 = 60 points. The weekly card takes the first
 * two sections only, which leaves 11 questions and 30 points.
 */
const writtenCard: Section[] = [
  ['一、单选题', 3, onCard(QbType.single, [...'BDACCABD'])],
  ['二、判断题', 2, onCard(QbType.judge, [...'对错对'])],
  ['三、填空题', 4, onCard(QbType.fillIn, ['', '', ''])],
  ['四、解答题', 9, onCard(QbType.worked, ['', ''])],
];

/** These have the first page ids, in this order. */
const firstLaid: WorkPlan[] = [
  {
    ...ninth,
    name: '二次函数的图象与性质',
    chapter: '22.1 二次函数的图象和性质',
    sections: [
      ['一、选择题', 4, nth(0, vertex, shift, coefficients, minimum)],
      ['二、填空题', 5, nth(0, axis, comparison, touching)],
      ['三、解答题', 15, [throughPoints[0], functions.profit]],
      ['四、拓展题', 20, [triangleArea[0]]],
    ],
    made: 1,
    due: -2,
    classes: [35, 34],
    handedIn: 0.7,
    missing: [3507, 3512, 3513],
    marked: [0, 25],
    pupils: { 3501: 'unread', 3502: ['B', 'A', 'C', 'B'], 3530: ['A', 'A'], 3531: ['A', 'B'] },
    models: [
      [2, 'perfect', 3530],
      [2, 'misexplain', 3531],
    ],
  },
  {
    ...eighth,
    name: '勾股定理及其应用',
    chapter: '13.2 勾股定理的应用',
    made: 2,
    due: -1,
    classes: [24],
    sections: [
      ['一、基础练习', 5, [hypotenuse[0], triple[0], geometry.thirdSide]],
      ['二、解答题', 10, [ladder[0]]],
      ['三、综合题', 15, [geometry.folding]],
    ],
  },
  {
    ...ninth,
    name: '九年级数学阶段检测',
    chapter: '21.2 解一元二次方程',
    sections: stageTest(0),
    work: exam,
    made: 2,
    classes: [35],
    handedIn: 1,
    missing: [3513],
    marked: [0],
    pupils: { 3507: ['A', 'C', 'A', 'A', 14, 14, 15, 8] },
    models: [
      [7, 'perfect', 3507],
      [8, 'misexplain', 3507],
    ],
  },
  {
    name: '《岳阳楼记》阅读练习',
    teacher: '刘洋',
    subject: '语文',
    grade: '九年级',
    chapter: '岳阳楼记',
    sections: yueyang,
    made: 1,
    due: -2,
    classes: [35, 34],
    handedIn: 0.4,
  },
  {
    name: '浮力计算专项',
    teacher: '陈立新',
    subject: '物理',
    grade: '九年级',
    sections: buoyancy,
    made: 3,
    due: 0,
    classes: [35, 34],
    handedIn: 0.8,
    marked: [1, 20],
  },
  {
    name: '现在完成时专项练习',
    teacher: '赵雪梅',
    subject: '英语',
    grade: '九年级',
    sections: perfect,
    made: 4,
    classes: [35, 33],
    handedIn: 0.9,
    marked: [2],
    pupils: { 3507: [] },
  },
  {
    ...reading,
    name: '《背影》课后练习',
    chapter: '背影',
    sections: beiying,
    made: 1,
    due: -1,
    classes: [21],
    handedIn: 0.8,
    missing: [2106],
    marked: [0],
    pupils: { 2105: [0, 8, 4, 8] },
  },
  {
    ...ninth,
    name: '21.2 解一元二次方程',
    chapter: '21.2 解一元二次方程',
    work: periodOf('九年级数学同步练习', 1),
    sections: [
      ['一、填空', 4, nth(0, squareRoot, completeSquare, sumOfRoots)],
      ['二、解下列方程', 6, nth(0, pureSquare, bySquare, byFormula)],
      ['三、应用', 10, nth(0, neighbours, priceCut)],
    ],
    made: 9,
    classes: [35],
    handedIn: 0.95,
    missing: [3513],
    marked: [7],
    pupils: { 3507: [4, 0, 4, 6, 6, 3] },
  },
  {
    ...ninth,
    name: '24.1 圆的有关性质',
    chapter: '24.1 圆的有关性质',
    work: periodOf('九年级数学同步练习', 2),
    sections: circle(0),
    made: 7,
    classes: [35],
    handedIn: 0.6,
  },
];

/**
 * These are all periods of banks, and only 13.1 has been given to a class; the others are there to
 * be browsed. The periods of 九年级数学同步练习 start at 3 because firstLaid holds 1 and 2. Where a
 * family's first exercise serves as homework in firstLaid, slice(1) leaves it out here. The two
 * exam papers take variants 2 and 1 of stageTest, as 0 is the class test, and their names must
 * equal those of the banks, since periodOf derives the bank's id from them.
 */
const laterLaid: WorkPlan[] = [
  {
    ...ninth,
    name: '25.2 用列举法求概率',
    chapter: '25.2 用列举法求概率',
    work: periodOf('九年级数学同步练习', 3),
    sections: [
      ['一、选择', 4, coins.slice(1)],
      ['二、解答', 10, balls.slice(1)],
    ],
    made: 30,
  },
  {
    ...eighth,
    name: '13.1 勾股定理',
    chapter: '13.1 勾股定理',
    work: periodOf('八年级数学同步练习', 1),
    sections: [
      ['一、填空', 5, hypotenuse.slice(1)],
      ['二、选择', 5, triple.slice(1)],
    ],
    made: 11,
    classes: [24],
    handedIn: 0.9,
    marked: [9],
  },
  {
    ...eighth,
    name: '13.2 勾股定理的应用',
    chapter: '13.2 勾股定理的应用',
    work: periodOf('八年级数学同步练习', 2),
    sections: [['一、解答', 10, ladder.slice(1)]],
    made: 30,
  },
  {
    ...seventh,
    name: '1.2 有理数',
    chapter: '1.2 有理数',
    work: periodOf('七年级数学同步练习', 1),
    made: 60,
    sections: [
      ['一、选择', 4, opposite],
      ['二、填空', 4, signedSum],
    ],
  },
  {
    ...seventh,
    name: '2.2 整式的加减',
    chapter: '2.2 整式的加减',
    work: periodOf('七年级数学同步练习', 2),
    sections: [['一、填空', 4, likeTerms]],
    made: 60,
  },
  {
    ...seventh,
    name: '3.2 解一元一次方程',
    chapter: '3.2 解一元一次方程',
    work: periodOf('七年级数学同步练习', 3),
    sections: [['一、解方程', 8, linear]],
    made: 60,
  },
  {
    ...reading,
    name: '藤野先生',
    chapter: '藤野先生',
    work: periodOf('八年级语文同步练习', 1),
    sections: fujino,
    made: 60,
  },
  {
    ...reading,
    grade: '九年级',
    name: '岳阳楼记',
    chapter: '岳阳楼记',
    work: periodOf('九年级语文同步练习', 1),
    sections: yueyang,
    made: 60,
  },
  ...['2023年杭州市中考数学模拟卷', '2022年南京市九年级数学期末卷'].map((name, place) => ({
    ...ninth,
    name,
    sections: stageTest(place ? 1 : 2),
    made: 60,
    work: { ...exam, ...periodOf(name, 1) },
  })),
];

/**
 * Works that are not flagged as laid: drafts not yet exported, handouts, answer cards and their
 * templates, weekly tests and some homework. Many are handed in all the same; where a work has no
 * pages, addHandIns records that as done in the app and writes no ink. Such a work can't have
 * models, because flagModel looks for the question's box on a page. A negative day lies ahead:
 * 概率初步预习 was made 3 days ago, opens in 2 days and, with no due of its own, closes the day after,
 * at -3.
 */
const notLaid: WorkPlan[] = [
  {
    ...ninth,
    name: '一元二次方程巩固练习',
    chapter: '21.2 解一元二次方程',
    made: 0,
    sections: [
      ['一、选择题', 4, nth(1, commonFactor, discriminant)],
      ['二、填空题', 4, [withFractions[0], ...nth(1, squareRoot, sumOfRoots)]],
      ['三、阅读与应用', 5, ball.slice(0, 2), equations.ballStem],
      ['四、解答题', 10, nth(1, byFormula, priceCut)],
    ],
  },
  {
    ...ninth,
    name: '概率初步预习',
    chapter: '25.2 用列举法求概率',
    made: 3,
    opens: -2,
    classes: [34],
    sections: [
      ['一、选择题', 5, coins],
      ['二、解答题', 10, [balls[2]]],
    ],
  },
  { ...ninth, name: '圆的切线课后作业', sections: [], made: 4, work: { exportTime: undefined } },
  {
    ...ninth,
    name: '中心对称专题练习',
    chapter: '23.2 中心对称',
    made: 5,
    work: { exportTime: undefined },
    sections: [['一、选择题', 5, symmetry]],
  },
  {
    ...ninth,
    name: '九年级数学期中模拟',
    chapter: '22.1 二次函数的图象和性质',
    work: exam,
    made: 18,
    classes: [35, 34],
    sections: [
      ['一、选择题', 5, nth(1, vertex, shift, coefficients, minimum)],
      ['二、填空题', 5, nth(1, axis, comparison, touching, completeSquare)],
      ['三、解答题', 20, nth(1, throughPoints, neighbours, triangleArea)],
    ],
    settings: { isShowScore: 1 },
    handedIn: 1,
    marked: [16],
  },
  {
    ...ninth,
    name: '二次函数复习讲义',
    chapter: '22.1 二次函数的图象和性质',
    work: handout,
    made: 10,
    classes: [35],
    sections: [
      ['一、图象与性质', 4, nth(2, vertex, shift, axis)],
      ['二、典型例题', 10, nth(2, throughPoints, triangleArea)],
    ],
    settings: { isShowAnswer: 5 },
  },
  { ...ninth, name: '圆的知识梳理', chapter: '24.1 圆的有关性质', work: handout, sections: circle(1), made: 15 },
  {
    ...ninth,
    name: '第二十一章测验答题卡',
    work: card,
    sections: writtenCard,
    made: 12,
    classes: [35],
    handedIn: 0.95,
    marked: [11],
  },
  {
    ...eighth,
    name: '八年级周练答题卡',
    work: card,
    sections: writtenCard.slice(0, 2),
    made: 13,
    classes: [24],
    handedIn: 0.85,
  },
  {
    ...ninth,
    teacher: '陈立新',
    name: '20题选择题卡',
    work: template,
    made: 90,
    sections: [['一、不定项', 1, onCard(QbType.multiple, Array<string>(20).fill(''))]],
  },
  {
    ...ninth,
    teacher: '陈立新',
    name: '单元测验题卡',
    work: template,
    made: 90,
    sections: writtenCard.map(([name, score, exercises]) => [
      name,
      score,
      exercises.map((each) => ({ ...each, key: '' })),
    ]),
  },
  ...weeklyTests.map(({ chapter, sections }, week): WorkPlan => {
    // Counts down to one week ago: of four tests the first would be 28 days old and the last 7.
    // Using the same day for made, due and marked works out because same-day work is handed in by
    // 16 and marked at 18. The empty list for 3507 makes sure that this student takes part every
    // week while his results stay a matter of ability.
    const made = 7 * (weeklyTests.length - week);
    return {
      ...ninth,
      name: `数学周测${week + 1}`,
      chapter,
      sections,
      made,
      due: made,
      classes: [35, 34],
      handedIn: 0.97,
      marked: [made],
      pupils: { 3507: [] },
    };
  }),
  {
    ...reading,
    name: '《背影》随堂检测',
    chapter: '背影',
    sections: beiyingQuiz,
    made: 0,
    due: -3,
    classes: [21],
    settings: { isPhoto: 0, isShowAnswer: 3 },
  },
  {
    ...reading,
    name: '《藤野先生》阅读练习',
    chapter: '藤野先生',
    sections: fujino,
    made: 10,
    classes: [21],
    settings: { isShowScore: 1 },
    handedIn: 0.9,
    marked: [8],
    pupils: { 2105: [4, 0, 4, 8] },
  },
];

/**
 * The laid plans come first, with firstLaid at their head, so a new laid plan belongs in laterLaid
 * if the existing page ids are to stay. The flag is added to copies, and the lists themselves
 * remain without it.
 */
export const plans = [...[...firstLaid, ...laterLaid].map((plan) => ({ ...plan, isLaid: true })), ...notLaid];
