/*
 * Builds the questions on quadratic functions, nearly all as families that feed short rows to one
 * pattern. Where a pattern takes numbers, it works out question, key and explanation from them, so
 * a new row must suit the signs and options the pattern prints. Keys of choice questions are
 * written for the unturned order; `family` then moves choices and key on together by the row's
 * place.
 */
import { blank, brackets, family, type Exercise } from './exercise';
import { parabola } from './figures';

export const vertex = family(
  (a: number, h: number, k: number) => ({
    text: `抛物线 y = ${a}(x - ${h})² + ${k} 的顶点坐标是${brackets}`,
    choices: [`(${h}, ${k})`, `(-${h}, ${k})`, `(${h}, -${k})`, `(-${h}, -${k})`],
    key: 'A',
    analysis: '抛物线 y = a(x - h)² + k 的顶点是 (h, k)。',
    points: ['顶点式'],
  }),
  [2, 3, 1],
  [3, 2, 5],
  [4, 1, 2],
);

/**
 * Each two-character string splits into the sign inside the bracket and the one behind it: '+-'
 * with 2 and 3 gives y = (x + 2)² - 3.
 */
export const shift = family(
  (left: number, down: number) => ({
    text: `将抛物线 y = x² 向左平移${left}个单位，再向下平移${down}个单位，所得抛物线的解析式为${brackets}`,
    choices: ['+-', '--', '++', '-+'].map(([inner, outer]) => `y = (x ${inner} ${left})² ${outer} ${down}`),
    key: 'A',
    analysis: '平移的规律是“左加右减，上加下减”。',
    points: ['图象的平移', '二次函数的解析式'],
  }),
  [2, 3],
  [1, 4],
  [5, 2],
);

/**
 * The third option of each row has to be the one that the drawing bears out. After turning, the
 * keys are C, D and A.
 */
export const coefficients = family(
  (...choices: string[]) => ({
    text: `二次函数 y = ax² + bx + c 的图象如图所示，下列结论正确的是${brackets}`,
    figure: parabola,
    choices,
    key: 'C',
    analysis: '开口向上，a > 0；与 y 轴交于负半轴，c < 0；与 x 轴有两个交点，b² - 4ac > 0。',
    points: ['图象与系数的关系'],
  }),
  ['a < 0', 'c > 0', 'b² - 4ac > 0', 'a + b + c = 0'],
  ['ac > 0', 'b² = 4ac', 'a > 0', 'c = 0'],
  ['b² < 4ac', 'a < 0', 'c < 0', 'b = 0'],
);

/**
 * Expanded from (x - h)² + k: 2 and 1 give x² - 4x + 5 and the options 0, 1, 2, 5. Equal h and k
 * would print one option twice.
 */
export const minimum = family(
  (h: number, k: number) => ({
    text: `二次函数 y = x² - ${2 * h}x + ${h * h + k} 的最小值是${brackets}`,
    choices: [0, k, h, h * h + k].map(String),
    key: 'B',
    analysis: `配方得 y = (x - ${h})² + ${k}，当 x = ${h} 时 y 最小。`,
    points: ['二次函数的最值'],
  }),
  [2, 1],
  [3, 2],
  [4, 3],
);

export const axis = family(
  (h: number, c: number) => ({
    text: `抛物线 y = -x² + ${2 * h}x + ${c} 的对称轴是直线 ${blank}。`,
    key: `x = ${h}`,
    wrong: `x = -${h}`,
    analysis: '对称轴是直线 \\(x=-\\frac{b}{2a}\\)。',
    points: ['对称轴'],
  }),
  [1, 3],
  [2, 5],
  [3, 1],
);

/**
 * The squares decide, not the signs: -3 and 1 give 9 > 1. A row needs two different numbers, as
 * there is no case here for “=”.
 */
export const comparison = family(
  (a: number, b: number) => ({
    text: `若点 A(-${a}, y₁)、B(${b}, y₂) 在抛物线 y = x² 上，则 y₁ ______ y₂（填“>”“<”或“=”）。`,
    key: a < b ? '<' : '>',
    wrong: a < b ? '>' : '<',
    analysis: `y₁ = ${a * a}，y₂ = ${b * b}。`,
    points: ['二次函数的增减性'],
  }),
  [1, 2],
  [3, 1],
  [2, 4],
);

export const touching = family(
  (root: number) => ({
    text: `二次函数 y = x² + bx + ${root * root} 的图象与 x 轴只有一个交点，则 b = ${blank}。`,
    key: `±${2 * root}`,
    wrong: `${2 * root}`,
    analysis: `由 b² - ${4 * root * root} = 0 得两个值，不要漏掉负值。`,
    points: ['抛物线与x轴的交点'],
  }),
  [2],
  [3],
  [4],
);

export const throughPoints = family(
  (p: number, q: number) => {
    const start = `解：设 y = a(x - ${p})(x - ${q})\n把 (0, ${p * q}) 代入，得 a = 1`;
    // Halfway between the roots, and whole only if p + q is even. For 1 and 5 it is 3, with the
    // vertex at -(3 - 1)² = -4.
    const h = (p + q) / 2;
    return {
      text: `已知二次函数的图象经过点 (0, ${p * q})、(${p}, 0)、(${q}, 0)，求这个二次函数的解析式，并写出它的顶点坐标。`,
      lines: 6,
      key: `${start}\n所以 y = x² - ${p + q}x + ${p * q}\n顶点坐标是 (${h}, -${(h - p) ** 2})`,
      wrong: `${start}\n所以 y = x² + ${p + q}x + ${p * q}\n顶点坐标是 (-${h}, -${(h - p) ** 2})`,
      analysis: '已知与 x 轴的两个交点，设交点式最简便。',
      points: ['待定系数法', '顶点式'],
    };
  },
  [1, 3],
  [2, 4],
  [1, 5],
);

/**
 * The wrong answer takes the price 60 + x for the profit on one piece, which gives 60 × 300 =
 * 18000 at x = 0.
 */
export const profit: Exercise = {
  text: '某商品每件进价40元，当售价为60元时每星期可卖出300件。市场调查反映：每涨价1元，每星期少卖10件。如何定价才能使每星期的利润最大？最大利润是多少？',
  lines: 8,
  key: '解：设每件涨价 x 元，利润为 y 元\ny = (20 + x)(300 - 10x)\n= -10(x - 5)² + 6250\n答：定价65元时利润最大，是6250元。',
  wrong: '解：设每件涨价 x 元，利润为 y 元\ny = (60 + x)(300 - 10x)\n答：定价60元时利润最大，是18000元。',
  analysis: '利润 = 每件的利润 × 件数，配方求最大值。',
};

export const triangleArea = family(
  (a: number, b: number) => {
    // The curve is (x + a)(x - b), so C lies a × b below the origin. The text prints a minus
    // before b - a, so b must be the larger.
    const height = a * b;
    // P is where the line BC, y = a(x - b), meets the axis of symmetry: for 1 and 3, h is 1 and P
    // is (1, -2).
    const h = (b - a) / 2;
    const corners = `A(-${a}, 0)，B(${b}, 0)，C(0, -${height})`;
    return {
      text: `如图，抛物线 y = x² - ${b - a}x - ${height} 与 x 轴交于 A、B 两点，与 y 轴交于点 C。`,
      figure: parabola,
      lines: 13,
      key: '',
      parts: [
        {
          text: '求 △ABC 的面积；',
          key: `解：${corners}\nS = ${a + b} × ${height} ÷ 2 = ${((a + b) * height) / 2}`,
          wrong: `解：${corners}\nS = ${a + b} × ${height} = ${(a + b) * height}`,
        },
        {
          text: '抛物线的对称轴上是否存在点 P，使 PA + PC 最小？若存在，求出点 P 的坐标。',
          key: `存在。A、B 关于直线 x = ${h} 对称\n连接 BC，与对称轴的交点就是 P\n所以 P(${h}, -${a * (b - h)})`,
          wrong: `存在。P 是对称轴与 x 轴的交点\n所以 P(${h}, 0)`,
        },
      ],
      analysis: '先求三个交点；利用对称把 PA 换成 PB，两点之间线段最短。',
      points: ['抛物线与x轴的交点'],
    };
  },
  [1, 3],
  [1, 5],
  [2, 4],
);
