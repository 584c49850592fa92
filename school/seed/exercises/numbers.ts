/*
 * Builds the questions on probability and on first algebra with signed numbers. The fractions are
 * typed into the rows, since nothing here reduces them, while sums and solutions are calculated in
 * the patterns.
 */
import { blank, brackets, family } from './exercise';

export const coins = family(
  (event: string, ...choices: string[]) => ({
    text: `同时抛掷两枚质地均匀的硬币，${event}的概率是${brackets}`,
    choices,
    key: 'C',
    analysis: '共有正正、正反、反正、反反四种等可能的结果。',
    points: ['列举法求概率'],
  }),
  ['两枚都正面朝上', '1/2', '1/3', '1/4', '3/4'],
  ['恰有一枚正面朝上', '1/4', '1/3', '1/2', '3/4'],
  ['至少一枚正面朝上', '1/4', '1/2', '3/4', '2/3'],
);

export const balls = family(
  (red: number, white: number, chance: string, ofRed: string) => {
    // Ordered draws without putting back, so n balls make n × (n - 1) pairs. With 2 red and 3
    // white that is 20, 2 and 6, hence 8/20; the row's `chance` and `ofRed` must be the reduced
    // forms, 2/5 and 1/10.
    const [all, reds, whites] = [red + white, red, white].map((count) => count * (count - 1)) as [
      number,
      number,
      number,
    ];
    const start = `解：列表可知，共有${all}种等可能的结果`;
    return {
      text: `在一个不透明的袋子中装有${red}个红球和${white}个白球，它们除颜色外都相同。从中任意摸出两个球，请用列表或画树状图的方法求摸出的两个球颜色相同的概率。`,
      lines: 8,
      key: `${start}\n两个都是红球的有${reds}种，都是白球的有${whites}种\n所以 P = ${reds + whites}/${all} = ${chance}\n答：颜色相同的概率是 ${chance}。`,
      wrong: `${start}\n两个都是红球的有${reds}种\n所以 P = ${reds}/${all} = ${ofRed}\n答：颜色相同的概率是 ${ofRed}。`,
      analysis: '“颜色相同”包括都是红球和都是白球两种情况。',
      points: ['列举法求概率'],
    };
  },
  [2, 3, '2/5', '1/10'],
  [2, 2, '1/3', '1/6'],
  [3, 3, '2/5', '1/5'],
);

export const opposite = family(
  (n: number) => ({
    text: `-${n} 的相反数是${brackets}`,
    choices: [`${n}`, `-${n}`, `1/${n}`, `-1/${n}`],
    key: 'A',
    analysis: '只有符号不同的两个数互为相反数。',
    points: ['相反数与绝对值'],
  }),
  [3],
  [8],
  [5],
);

export const signedSum = family(
  (a: number, b: number) => ({
    text: `计算：(-${a}) + ${b} = ${blank}。`,
    key: `${b - a}`,
    wrong: `${a - b}`,
    analysis: '异号两数相加，取绝对值较大的加数的符号。',
    points: ['有理数的加法'],
  }),
  [7, 4],
  [5, 9],
  [12, 3],
);

export const likeTerms = family(
  (a: number, b: number) => ({
    text: `合并同类项：${a}x - ${b}x = ${blank}。`,
    key: `${a - b}x`,
    wrong: `${a - b}`,
    analysis: '系数相加减，字母和指数不变。',
    points: ['合并同类项'],
  }),
  [7, 3],
  [9, 4],
  [2, 8],
);

/**
 * The wrong answer moves b across without changing its sign: 2x + 5 = 13 becomes 2x = 18 and x = 9
 * instead of 4. It stays a whole number only while a divides 2b.
 */
export const linear = family(
  (a: number, b: number, x: number) => ({
    text: `解方程：${a}x + ${b} = ${a * x + b}。`,
    lines: 4,
    type: 106,
    key: `解：${a}x = ${a * x}\nx = ${x}`,
    wrong: `解：${a}x = ${a * x + 2 * b}\nx = ${(a * x + 2 * b) / a}`,
    analysis: '移项要变号。',
    points: ['解一元一次方程'],
  }),
  [2, 5, 4],
  [3, 6, 5],
  [4, 2, 3],
);
