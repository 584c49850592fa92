/*
 * Holds two ready-made papers, one on buoyancy and one on the English present perfect, and a
 * family of questions on chemical changes. The papers are lists of sections with a score for each
 * question, and their exercises don't pass through `family`, so choices and keys stay exactly as
 * typed. The chemistry family is turned like the others.
 */
import { blank, brackets, family, type Exercise, type Section } from './exercise';
import { beaker } from './figures';

/**
 * Two questions of 5 and one of 15 make 25 in all. In the last, the cube displaces 0.001 m³, so it
 * is lifted by 10 N and weighs 10 + 17 = 27 N; the wrong answer subtracts and gets 7 N.
 */
export const buoyancy: Section[] = [
  [
    '一、填空题',
    5,
    [
      {
        text: '重10 N的物体浸没在水中时，弹簧测力计的示数为6 N，则物体受到的浮力为 ________ N。',
        key: '4',
        wrong: '16',
        analysis: '浮力等于重力减去示数。',
      },
      {
        text: '体积为 2 × 10⁻⁴ m³ 的铁块浸没在水中，受到的浮力为 ________ N（g 取 10 N/kg）。',
        key: '2',
        wrong: '0.2',
        analysis: '浮力等于排开的水的重力。',
      },
    ],
  ],
  [
    '二、计算题',
    15,
    [
      {
        text: '如图，用细线吊着边长为0.1 m的正方体 A 浸没在水中，细线的拉力为17 N。求：(1) 物体受到的浮力；(2) 物体的重力；(3) 物体的密度。',
        figure: beaker,
        lines: 9,
        type: 106,
        key: '解：(1) F = 1000 × 10 × 0.001 = 10 N\n(2) G = 10 + 17 = 27 N\n(3) 密度是 2700 kg/m³',
        wrong: '解：(1) F = 10 N\n(2) G = 17 - 10 = 7 N\n(3) 密度是 700 kg/m³',
        analysis: '物体静止，重力等于浮力与拉力之和。',
      },
    ],
  ],
];

/**
 * The key is the letter of the right choice by its place in the call, so reordering the choices
 * means changing the key too.
 */
const chosen = (text: string, key: string, analysis: string, ...choices: string[]): Exercise => ({
  text,
  key,
  analysis,
  choices,
});

/**
 * Adds up to 25 as well: 3 × 2, 2 × 2 and 15. A key with a line break answers two blanks, the
 * first line for the first blank.
 */
export const perfect: Section[] = [
  [
    'I. Choose the best answer',
    2,
    [
      chosen(
        'My father ______ in this factory since 2005.',
        'C',
        'since 与现在完成时连用。',
        'works',
        'worked',
        'has worked',
        'is working',
      ),
      chosen(
        '— Have you ever ______ to the Great Wall?  — Yes, twice.',
        'A',
        'have been to 表示去过。',
        'been',
        'gone',
        'went',
        'go',
      ),
      chosen('They have ______ finished their homework.', 'B', '肯定句用 already。', 'yet', 'already', 'ever', 'ago'),
    ],
  ],
  [
    'II. Fill in the blanks',
    2,
    [
      {
        text: `I ${blank} (not see) the film yet.`,
        key: "haven't seen",
        wrong: "didn't see",
        analysis: 'yet 提示现在完成时。',
      },
      {
        text: `How long ${blank} you ${blank} (know) each other?`,
        key: 'have\nknown',
        wrong: 'did\nknow',
        analysis: 'how long 问持续到现在的时间。',
      },
    ],
  ],
  [
    'III. Writing',
    15,
    [
      {
        text: 'Write about a place you have visited. (60-80 words)',
        lines: 9,
        key: 'I have been to Hangzhou twice.\nLast spring I went boating on the West Lake.\nIt is the most beautiful place I have ever seen.',
        wrong: 'I have went to Hangzhou last year.\nIt is very beautiful.',
        analysis: '经历用现在完成时，具体的时间用一般过去时。',
      },
    ],
  ],
];

/**
 * The second choice must be the chemical change, as both the key and the explanation take it from
 * there. Turning then makes the keys B, C and D.
 */
export const changes = family(
  (...choices: string[]) => ({
    text: `下列变化中，属于化学变化的是${brackets}`,
    choices,
    key: 'B',
    analysis: `${choices[1]}生成了新的物质。`,
    points: ['物理变化和化学变化'],
  }),
  ['冰雪融化', '铁钉生锈', '玻璃破碎', '酒精挥发'],
  ['水的蒸发', '木炭燃烧', '纸张折叠', '食盐溶解'],
  ['蜡烛熔化', '粮食酿酒', '石块粉碎', '干冰升华'],
);
