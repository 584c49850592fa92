/*
 * Builds the questions on symmetry, circles and right triangles. Several families share one list
 * of side lengths, so that roots come out whole, and each reads the three numbers in its own way.
 * Wrong answers come from the same numbers by one typical slip, such as giving the diameter for
 * the radius.
 */
import { blank, brackets, family, type Exercise } from './exercise';
import { triangle } from './figures';

type Sides = [a: number, b: number, c: number];
/**
 * The two legs first, then the hypotenuse; the patterns rely on this order and don't check it.
 */
const rightTriangles: Sides[] = [
  [6, 8, 10],
  [5, 12, 13],
  [9, 12, 15],
];

/**
 * The explanation takes the third shape by its text before the choices are turned, so it stays
 * right whatever letter the key becomes.
 */
export const symmetry = family(
  (...choices: string[]) => ({
    text: `下列图形中，既是轴对称图形又是中心对称图形的是${brackets}`,
    choices,
    key: 'C',
    analysis: `${choices[2]}沿对称轴对折、绕中心旋转180°都能与自身重合。`,
    points: ['中心对称图形'],
  }),
  ['等边三角形', '平行四边形', '矩形', '正五边形'],
  ['等腰梯形', '直角三角形', '菱形', '平行四边形'],
  ['扇形', '等腰三角形', '圆', '正五边形'],
);

export const inscribedAngle = family(
  (arc: number) => ({
    text: `在同圆中，${arc}°的弧所对的圆周角是 ________°。`,
    key: `${arc / 2}`,
    wrong: `${arc}`,
    analysis: '圆周角等于同弧所对圆心角的一半。',
    points: ['圆周角定理'],
  }),
  [90],
  [70],
  [120],
);

/**
 * A row is distance, half the chord, radius: 6, 8, 10 asks about a chord of 16 in a circle of
 * radius 10, and the key is 6.
 */
export const chord = family(
  (distance: number, half: number, radius: number) => ({
    text: `⊙O 的半径为${radius} cm，弦 AB 长${2 * half} cm，则圆心 O 到 AB 的距离是 ________ cm。`,
    key: `${distance}`,
    wrong: `${half}`,
    analysis: '半径、半弦和弦心距组成直角三角形。',
    points: ['垂径定理'],
  }),
  [3, 4, 5],
  ...rightTriangles.slice(0, 2),
);

export const diameter = family(
  (a: number, b: number, c: number) => {
    const start = `解：因为 AB 是直径，所以 ∠C = 90°\nAB² = ${a}² + ${b}² = ${c * c}，AB = ${c}`;
    return {
      text: `已知 AB 是 ⊙O 的直径，点 C 在 ⊙O 上，AC = ${a}，BC = ${b}，求 ⊙O 的半径。`,
      lines: 10,
      key: `${start}\n答：半径是${c / 2}。`,
      wrong: `${start}\n答：半径是${c}。`,
      analysis: '直径所对的圆周角是直角。',
      points: ['圆周角定理'],
    };
  },
  ...rightTriangles,
);

export const hypotenuse = family(
  (a: number, b: number, c: number) => ({
    text: `如图，在 Rt△ABC 中，∠C = 90°，AC = ${a}，BC = ${b}，则 AB = ${blank}。`,
    figure: triangle,
    key: `${c}`,
    wrong: `${a + b}`,
    analysis: `\\(AB=\\sqrt{${a}^2+${b}^2}=${c}\\)。`,
    points: ['勾股定理'],
  }),
  ...rightTriangles,
);

/**
 * The other three sets must not fit the theorem: 4 + 9 isn't 16, 16 + 25 isn't 49, 36 + 49 isn't
 * 64.
 */
export const triple = family(
  (a: number, b: number, c: number) => ({
    text: `下列各组数中，能作为直角三角形三边长的是${brackets}`,
    choices: ['2, 3, 4', `${a}, ${b}, ${c}`, '4, 5, 7', '6, 7, 8'],
    key: 'B',
    analysis: `${a}² + ${b}² = ${c}²。`,
    points: ['勾股定理的逆定理'],
  }),
  [5, 12, 13],
  [8, 15, 17],
  [7, 24, 25],
);

/**
 * With 4 as a leg the third side is √(9 + 16) = 5, with 4 as the hypotenuse √(16 - 9) = √7. The
 * wrong answer stops at the first case.
 */
export const thirdSide: Exercise = {
  text: `一个直角三角形的两条边长分别为3和4，则第三条边长为 ${blank}。`,
  key: '5或√7',
  wrong: '5',
  analysis: '4可以是直角边，也可以是斜边。',
  points: ['勾股定理'],
};

/**
 * Both positions must give the same length: 0.7² + 2.4² and 1.5² + 2² are both 2.5².
 */
export const ladder = family(
  (length: number, foot: number, top: number, newFoot: number, newTop: number) => {
    // 2.4 - 2 isn't exactly 0.4 in floating point and would be printed with a long tail. `Number`
    // drops the zero again, so that 1.0 reads 1.
    const rounded = (metres: number) => Number(metres.toFixed(1));
    const start = `解：顶端原来高${top}米，下滑后高${newTop}米`;
    return {
      text: `一架长${length}米的梯子斜靠在墙上，梯脚离墙${foot}米。如果梯子的顶端下滑${rounded(top - newTop)}米，那么梯脚将滑出多少米？`,
      lines: 7,
      key: `${start}\n这时梯脚离墙${newFoot}米\n答：梯脚将滑出${rounded(newFoot - foot)}米。`,
      wrong: `${start}\n答：梯脚将滑出${newFoot}米。`,
      analysis: '梯子的长度不变，两次使用勾股定理。',
      points: ['勾股定理的应用'],
    };
  },
  [2.5, 0.7, 2.4, 1.5, 2],
  [5, 3, 4, 4, 3],
  [13, 5, 12, 12, 5],
);

export const folding: Exercise = {
  text: '如图，将直角三角形 ABC 的直角边 AC 沿直线 AD 折叠，使点 C 落在斜边 AB 上的点 E 处。已知 AC = 6，BC = 8，求 CD 的长。',
  figure: triangle,
  lines: 10,
  key: '解：AB = 10，BE = 10 - 6 = 4\n设 CD = x，则 x² + 4² = (8 - x)²\n解得 x = 3，即 CD = 3',
  wrong: '解：D 是 BC 的中点\n所以 CD = 4',
  analysis: '折叠前后对应的边相等，在 Rt△BDE 中列方程。',
  points: ['勾股定理的应用'],
};
