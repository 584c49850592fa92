/*
 * Makes maths exercises on quadratic equations from a few numbers each. Every call gives `family`
 * a function and three sets of arguments, and the function works out question, key, wrong answer
 * and explanation from the same numbers, so they agree with one another. Nothing checks the
 * arguments: the sets are chosen so that the results read well, and a new set must keep to the
 * conditions noted below.
 */
import { blank, brackets, family } from './exercise';

/**
 * The key is a fixed letter, so the full pair of roots must stay third among the choices.
 */
export const commonFactor = family(
  (n: number) => ({
    text: `一元二次方程 x² - ${n}x = 0 的解是${brackets}`,
    choices: [`x = ${n}`, 'x = 0', `x₁ = 0, x₂ = ${n}`, `x₁ = 0, x₂ = -${n}`],
    key: 'C',
    analysis: `提公因式得 x(x - ${n}) = 0；两边不能同除以 x。`,
    points: ['因式分解法'],
  }),
  [3],
  [5],
  [7],
);

/**
 * The linear term is 2h, so the discriminant is 4h² - 4k and the bound is h²: h = 1 gives k < 1.
 * The sign < must stay first to match key A.
 */
export const discriminant = family(
  (h: number) => ({
    text: `关于 x 的方程 x² + ${2 * h}x + k = 0 有两个不相等的实数根，则 k 的取值范围是${brackets}`,
    choices: [...'<>≤≥'].map((sign) => `k ${sign} ${h * h}`),
    key: 'A',
    analysis: `由 \\(\\Delta=${4 * h * h}-4k>0\\) 得 k < ${h * h}。`,
    points: ['根的判别式'],
  }),
  [1],
  [2],
  [3],
);

/**
 * The arguments are the roots: 1 and 5 give x² - 6x + 5. The wrong answer has both signs turned.
 */
export const factorise = family(
  (p: number, q: number) => ({
    text: `解方程：x² - ${p + q}x + ${p * q} = 0。`,
    lines: 4,
    type: 106,
    key: `解：(x - ${p})(x - ${q}) = 0\nx - ${p} = 0 或 x - ${q} = 0\n所以 x₁ = ${p}，x₂ = ${q}`,
    wrong: `解：(x + ${p})(x + ${q}) = 0\n所以 x₁ = -${p}，x₂ = -${q}`,
    analysis: `找两个数，积是${p * q}，和是 -${p + q}。`,
    points: ['因式分解法'],
  }),
  [1, 5],
  [2, 7],
  [3, 4],
);

export const simplify = family(
  (n: number, a: number) => {
    // Chosen so that the terms in a leave exactly one a: 2na - (2n - 1)a = a. With n = 2 and a =
    // 5, the result is a + 4 = 9.
    const m = 2 * n - 1;
    return {
      text: `先化简，再求值：(a + ${n})² - a(a + ${m})。`,
      lines: 4,
      type: 106,
      key: '',
      parts: [
        {
          text: '化简这个式子；',
          key: `解：原式 = a² + ${2 * n}a + ${n * n} - a² - ${m}a\n= a + ${n * n}`,
          wrong: `解：原式 = a² + ${n * n} - a² - ${m}a\n= ${n * n} - ${m}a`,
        },
        {
          text: `当 a = ${a} 时，求它的值。`,
          key: `原式 = ${a} + ${n * n} = ${a + n * n}`,
          wrong: `原式 = ${n * n} - ${m * a} = ${n * n - m * a}`,
        },
      ],
      analysis: '用完全平方公式展开，不要漏掉中间项。',
      points: ['整式的化简求值'],
    };
  },
  [2, 5],
  [3, 4],
  [4, 2],
);

export const paths = family(
  (long: number, wide: number, x: number) => {
    // With 20, 16 and 1 the lawn is 19 × 15 = 285, and the equation becomes x² - 36x + 35 = 0. The
    // other root is long + wide - x = 35; it is wider than the plot as long as x is less than
    // `long`, which the key relies on to reject it.
    const lawn = (long - x) * (wide - x);
    const start = '解：设小路的宽为 x 米，根据题意得';
    return {
      text: `某小区有一块长${long}米、宽${wide}米的矩形空地，计划在中间修建两条同样宽的互相垂直的小路，其余部分种草。若草坪面积为${lawn}平方米，求小路的宽。`,
      lines: 8,
      key: `${start}\n(${long} - x)(${wide} - x) = ${lawn}\n整理得 x² - ${long + wide}x + ${long * wide - lawn} = 0\n解得 x₁ = ${x}，x₂ = ${long + wide - x}\n因为 ${long + wide - x} > ${wide}，不合题意，舍去\n答：小路的宽为${x}米。`,
      wrong: `${start}\n${long}x + ${wide}x = ${long * wide - lawn}\n解得 x = ${long * wide - lawn}/${long + wide}\n答：小路的宽约为${x - 0.1}米。`,
      analysis: '把两条小路平移到边上，草坪拼成一个矩形。',
      points: ['面积问题'],
    };
  },
  [20, 16, 1],
  [32, 20, 2],
  [18, 12, 2],
);

/**
 * 1 and 2 give the roots 3 and -1; the wrong answer forgets the negative square root.
 */
export const squareRoot = family(
  (h: number, r: number) => ({
    text: `方程 (x - ${h})² = ${r * r} 的解是 ${blank}。`,
    key: `x₁=${h + r}, x₂=${h - r}`,
    wrong: `x = ${h + r}`,
    analysis: `两边开平方得 x - ${h} = ±${r}。`,
    points: ['直接开平方法'],
  }),
  [1, 2],
  [2, 3],
  [5, 4],
);

/**
 * The key has one line for each blank. 3 and 7 give 3 and 9 + 7 = 16, while the wrong answer
 * leaves the right side at 7.
 */
export const completeSquare = family(
  (h: number, c: number) => ({
    text: `用配方法解方程 x² + ${2 * h}x - ${c} = 0 时，应变形为 (x + ______)² = ______。`,
    key: `${h}\n${h * h + c}`,
    wrong: `${h}\n${c}`,
    analysis: '两边都加上一次项系数一半的平方。',
    points: ['配方法'],
  }),
  [3, 7],
  [2, 5],
  [4, 9],
);

/**
 * Takes the sum and product, not the roots: 5 and 6 belong to the roots 2 and 3.
 */
export const sumOfRoots = family(
  (sum: number, product: number) => ({
    text: `方程 x² - ${sum}x + ${product} = 0 的两根之和是 ______，两根之积是 ______。`,
    key: `${sum}\n${product}`,
    wrong: `-${sum}\n${product}`,
    analysis: '\\(x_1+x_2=-\\frac{b}{a}\\)，\\(x_1x_2=\\frac{c}{a}\\)。',
    points: ['根与系数的关系'],
  }),
  [5, 6],
  [7, 10],
  [9, 14],
);

/**
 * The constant is a × r², so dividing by a leaves a perfect square: 2 and 2 give 2x² - 8 = 0 and
 * x² = 4.
 */
export const pureSquare = family(
  (a: number, r: number) => ({
    text: `${a}x² - ${a * r * r} = 0`,
    lines: 3,
    type: 106,
    key: `解：x² = ${r * r}\nx₁ = ${r}，x₂ = -${r}`,
    wrong: `解：x² = ${r * r}\nx = ${r}`,
    analysis: '正数有两个平方根。',
    points: ['直接开平方法'],
  }),
  [2, 2],
  [3, 3],
  [2, 5],
);

/**
 * Keep r greater than h, or the constant printed after the minus sign is no longer positive. 2 and
 * 3 give x² + 4x - 5 = 0 with roots 1 and -5.
 */
export const bySquare = family(
  (h: number, r: number) => ({
    text: `x² + ${2 * h}x - ${r * r - h * h} = 0`,
    lines: 4,
    type: 106,
    key: `解：(x + ${h})² = ${r * r}\nx + ${h} = ±${r}\nx₁ = ${r - h}，x₂ = -${r + h}`,
    wrong: `解：(x + ${h})² = ${r * r}\nx₁ = ${h - r}，x₂ = ${r + h}`,
    analysis: '移项，配方，再开平方。',
    points: ['配方法'],
  }),
  [2, 3],
  [3, 5],
  [1, 4],
);

export const byFormula = family(
  (a: number, r: number) => {
    // Comes from multiplying out (ax + 1)(x - r), so the roots are r and -1/a. With a = 3 and r =
    // 2, b is 5.
    const b = a * r - 1;
    // The square root of the discriminant is always a × r + 1, here 7, since 25 + 24 = 49.
    const root = a * r + 1;
    return {
      text: `${a}x² - ${b}x - ${r} = 0`,
      lines: 5,
      type: 106,
      key: `解：b² - 4ac = ${root * root}\nx = (${b} ± ${root}) ÷ ${2 * a}\nx₁ = ${r}，x₂ = -1/${a}`,
      wrong: `解：b² - 4ac = ${root * root}\nx = (-${b} ± ${root}) ÷ ${2 * a}\nx₁ = -${r}，x₂ = 1/${a}`,
      analysis: '代入求根公式 \\(x=\\frac{-b\\pm\\sqrt{b^2-4ac}}{2a}\\)，注意 b 的符号。',
      points: ['公式法'],
    };
  },
  [3, 2],
  [2, 3],
  [4, 2],
);

export const neighbours = family(
  (n: number) => {
    // Shared by both answers, which differ only in what follows: the key rejects the negative
    // root, and the wrong one uses it. For 7 the product is 56 and the roots are 7 and -8.
    const start = `解：设较小的数为 x\nx(x + 1) = ${n * (n + 1)}\n解得 x₁ = ${n}，x₂ = -${n + 1}`;
    return {
      text: `两个连续正整数的积是${n * (n + 1)}，求这两个数。`,
      lines: 7,
      key: `${start}（舍去）\n答：这两个数是${n}和${n + 1}。`,
      wrong: `${start}\n答：这两个数是${n}和 -${n + 1}。`,
      analysis: '列方程求解，舍去不合题意的负根。',
      points: ['数字问题'],
    };
  },
  [7],
  [11],
  [14],
);

export const priceCut = family(
  (price: number, percent: number) => {
    // Works in whole percents and divides last, which keeps the price short: 60 × 90² / 10,000 =
    // 48.6. The wrong answer solves 60(1 - 2x) = 48.6 and so gets 9.5%.
    const after = (price * (100 - percent) ** 2) / 10_000;
    return {
      text: `某种药品经过两次降价，每盒由${price}元降到${after}元，求平均每次降价的百分率。`,
      lines: 9,
      key: `解：设平均每次降价的百分率为 x\n${price}(1 - x)² = ${after}\n解得 x = ${percent / 100}（另一根舍去）\n答：平均每次降价${percent}%。`,
      wrong: `解：设平均每次降价的百分率为 x\n${price}(1 - 2x) = ${after}\n答：平均每次降价${percent - percent ** 2 / 200}%。`,
      analysis: '第二次降价以第一次降价后的价格为基础。',
      points: ['增长率问题'],
    };
  },
  [60, 10],
  [50, 20],
  [200, 30],
);

/**
 * Keep n even so that m is whole: 6 gives 3. The wrong answer doubles where it should halve.
 */
export const withFractions = family(
  (n: number) => ({
    text: `若 \\(x=\\sqrt{${n}}\\) 是方程 \\(\\frac{1}{2}x^2-m=0\\) 的一个根，则 m = ${blank}。`,
    key: `${n / 2}`,
    wrong: `${2 * n}`,
    analysis: `代入得 \\(m=\\frac{1}{2}\\times ${n}\\)。`,
    points: ['方程的根'],
  }),
  [6],
  [10],
  [14],
);

export const ballStem = '从地面竖直向上抛出一个小球，它的高度 h（米）与时间 t（秒）满足 \\(h=20t-5t^2\\)。';

/**
 * The height is reached at t and again at 4 - t, so t must not exceed 2 for the key to be the
 * first time. t = 1 gives 15 metres, and 0.5 gives 8.75.
 */
export const ball = family(
  (t: number) => ({
    text: `由 h = 20t - 5t²，小球抛出 ______ 秒时第一次到达${20 * t - 5 * t * t}米的高度。`,
    key: `${t}`,
    wrong: `${4 + t}`,
    analysis: '把高度代入，解方程，取较小的根。',
    points: ['运动问题'],
  }),
  [1],
  [2],
  [0.5],
);
