/*
 * Builds the weekly tests, four for each theme. Each theme has six patterns, and a pattern becomes
 * a family of four similar questions by taking 2, 3, 4 and 5 for n. A week then picks the question
 * at its own place from every family, so all questions of one test share the same n and the same
 * turn of their choices. The last pattern of a theme is the worked question and gets a section to
 * itself.
 */
import { brackets, family, type Exercise, type Section } from './exercise';

/**
 * Leaves out what `weeklyTests` fills in itself: the point stands beside the pattern, and the type
 * follows from its place.
 */
type Pattern = (n: number) => Omit<Exercise, 'points' | 'type'>;

const asked = (text: string, key: string, choices: (string | number)[], analysis: string) => ({
  text: text + brackets,
  key,
  choices: choices.map(String),
  analysis,
});
/**
 * Has no choices, so `family` leaves the key alone. Whether the statement holds may depend on n:
 * `n <= 4` is true for three weeks and false in the last.
 */
const judged = (text: string, isTrue: boolean, analysis: string) => ({
  text: text + brackets,
  key: isTrue ? '对' : '错',
  analysis,
});
/**
 * Seven values, as many as there are `letters`. The patterns choose `first` so that the right
 * value falls on their key: for n = 2, `sevenFrom(n - 1)` runs from 1 to 7 and its C is 3, which
 * is n + 1.
 */
const sevenFrom = (first: number, step = 1) => Array.from({ length: 7 }, (_, place) => first + place * step);

/**
 * Matched to the patterns of a theme by place, so each theme must list its patterns in this order:
 * one key, several keys, true or false, several keys, seven choices, worked question.
 */
const types = [102, 103, 104, 117, 120, 107];

/** Each is tested four weeks running, by one question of each of `types`. */
const themes: [section: string, patterns: [point: string, Pattern][]][] = [
  [
    '21.1 一元二次方程',
    [
      [
        '一元二次方程的概念',
        (n) =>
          asked(`方程 ${n}x² - ${n + 3}x + 1 = 0 的一次项系数是`, 'A', [-n - 3, n + 3, n, 1], '系数包括它前面的符号。'),
      ],
      [
        '一元二次方程的概念',
        (n) =>
          asked(
            '下列方程中，是一元二次方程的有',
            'ABD',
            [`x² = ${n}`, `x(x - ${n}) = 0`, `x + y = ${n}`, `${n}x² + x = 1`],
            '只含一个未知数，最高次数是2。',
          ),
      ],
      ['根的判别式', (n) => judged(`方程 x² + 4x + ${n} = 0 有实数根。`, n <= 4, `判别式等于 ${16 - 4 * n}。`)],
      ['方程的根', (n) => asked(`方程 x² = ${n * n} 的两个根是`, 'AC', [n, 0, -n, n * n + 1], '正数有两个平方根。')],
      [
        '方程的根',
        (n) => asked(`x = 1 是方程 x² + ${n}x - c = 0 的根，则 c 等于`, 'C', sevenFrom(n - 1), '把 x = 1 代入方程。'),
      ],
      [
        '因式分解法',
        (n) => ({
          text: `一个数的平方等于它的${n}倍，求这个数。`,
          key: `解：x² = ${n}x\nx(x - ${n}) = 0\n答：这个数是0或${n}。`,
          wrong: `解：x² = ${n}x\n答：这个数是${n}。`,
          analysis: '两边同除以 x 会丢掉一个根。',
        }),
      ],
    ],
  ],
  [
    '22.1 二次函数的图象和性质',
    [
      [
        '对称轴',
        (n) =>
          asked(
            `抛物线 y = (x + ${n})² 的对称轴是直线`,
            'B',
            [`x = ${n}`, `x = -${n}`, `y = ${n}`, 'x = 0'],
            '对称轴经过顶点。',
          ),
      ],
      [
        '图象与系数的关系',
        (n) =>
          asked(
            '下列抛物线中，开口向下的有',
            'BC',
            [`y = ${n}x²`, `y = -${n}x²`, `y = ${n} - x²`, `y = x² - ${n}`],
            '二次项系数为负时开口向下。',
          ),
      ],
      [
        '二次函数的增减性',
        (n) =>
          judged(
            `对于 y = (x - ${n})²，当 x > 3 时，y 随 x 的增大而增大。`,
            n <= 3,
            `在对称轴 x = ${n} 的右侧才是这样。`,
          ),
      ],
      [
        '抛物线与x轴的交点',
        (n) =>
          asked(
            `抛物线 y = (x + 1)(x - ${n}) 与 x 轴的两个交点是`,
            'AD',
            ['(-1, 0)', '(1, 0)', `(-${n}, 0)`, `(${n}, 0)`],
            '令 y = 0。',
          ),
      ],
      [
        '二次函数的最值',
        (n) =>
          asked(`二次函数 y = -x² + 2x + ${n} 的最大值是`, 'D', sevenFrom(n - 2), `配方得 y = -(x - 1)² + ${n + 1}。`),
      ],
      [
        '二次函数的最值',
        (n) => ({
          text: `用${4 * n + 8}米长的篱笆围一个矩形菜园，菜园的最大面积是多少？`,
          key: `解：S = x(${2 * n + 4} - x)\n答：最大面积是${(n + 2) ** 2}平方米。`,
          wrong: `解：S = x(${4 * n + 8} - x)\n答：最大面积是${(2 * n + 4) ** 2}平方米。`,
          analysis: '长与宽的和是周长的一半。',
        }),
      ],
    ],
  ],
  [
    '24.2 点和圆、直线和圆的位置关系',
    [
      [
        '关于原点对称的点',
        (n) =>
          asked(
            `点 (${n}, -1) 关于原点对称的点是`,
            'D',
            [`(${n}, 1)`, `(-${n}, -1)`, `(-1, ${n})`, `(-${n}, 1)`],
            '两个坐标都变成相反数。',
          ),
      ],
      [
        '点和圆的位置关系',
        (n) =>
          asked(
            `⊙O 的半径为${n + 2}，点 P 在圆内，OP 的长可以是`,
            'AB',
            [n, n + 1, n + 2, n + 3],
            '点在圆内，到圆心的距离小于半径。',
          ),
      ],
      [
        '切线',
        (n) => judged(`⊙O 的半径为4，圆心到直线 l 的距离为${n}，则 l 与 ⊙O 相切。`, n === 4, '距离等于半径时才相切。'),
      ],
      [
        '切线',
        (n) =>
          asked(
            `半径为${n}的圆与 y 轴相切，圆心在 x 轴上，圆心可以是`,
            'BD',
            [`(0, ${n})`, `(${n}, 0)`, '(0, 0)', `(-${n}, 0)`],
            '圆心可以在 y 轴的任意一侧。',
          ),
      ],
      [
        '弧长和扇形面积',
        (n) =>
          asked(
            `半径为${3 * n}、圆心角为60°的弧的长是`,
            'A',
            sevenFrom(n).map((times) => `${times}π`),
            '\\(l=\\frac{n\\pi r}{180}\\)。',
          ),
      ],
      [
        '弧长和扇形面积',
        (n) => ({
          text: `一个扇形的半径为${2 * n}，圆心角为90°，求它的面积。`,
          key: `解：S = π × ${2 * n}² ÷ 4 = ${n * n}π`,
          wrong: `解：S = π × ${2 * n}² ÷ 2 = ${2 * n * n}π`,
          analysis: '这个扇形是圆的四分之一。',
        }),
      ],
    ],
  ],
];

/** Twelve weeks, the first one first. */
export const weeklyTests = themes.flatMap(([chapter, patterns]) => {
  const families = patterns.map(([point, pattern], place) => {
    const type = types[place];
    // The spread comes first, so that type, points and lines set here win over anything the
    // pattern returns. Only the worked question gets ruled lines.
    const make = (n: number) => ({ ...pattern(n), type, points: [point], lines: type === 107 ? 5 : 0 });
    // The row's place is also how far the choices turn. In the fourth week n is 5 and the turn is
    // 3, so a key C among seven becomes F, and AC among four becomes BD.
    return family(make, [2], [3], [4], [5]);
  });
  // Four weeks for the four rows above; a longer list here would reach past the end of each
  // family.
  return [0, 1, 2, 3].map((week) => {
    const exercises = families.map((similar) => similar[week]!);
    // Five questions of 6 and one of 20 make 50. The split relies on the worked question being
    // last.
    const sections: Section[] = [
      ['一、客观题', 6, exercises.slice(0, -1)],
      ['二、解答题', 20, exercises.slice(-1)],
    ];
    return { chapter, sections };
  });
});
