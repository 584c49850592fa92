/*
 * Holds the wording of printed worksheets as plain data; nothing is computed or laid out here.
 * Each key of `sheets` leads to a list of sheets, a sheet has titled sections, and a section has
 * exercises. An exercise is a text that may also bring choices, a figure or a number of lines. The
 * drawings are constants shared by reference: the parabola and the triangle each serve two
 * exercises and the beaker one, so changing a drawing or its letters affects every exercise that
 * names it. They stand above `sheets` because a const can't be read before its declaration has
 * run.
 */
import type { Figure, Sheet } from '../drawings/worksheet';

/**
 * Picked from `Sheet` and not written out again, so a change to the type of the title or sections
 * shows up as a type error in the data below. The other fields of a `Sheet` are missing on purpose
 * of the type: code that needs a whole one has to add them itself.
 */
export type SheetContent = Pick<Sheet, 'title' | 'sections'>;

/** Opens upwards and crosses the x axis on both sides of the y axis. */
const parabola: Figure = {
  path: 'M20 230H500M210 390V20M500 230l-22 -10M500 230l-22 10M210 20l-10 22M210 20l10 22M90 40Q270 700 450 40',
  labels: [
    [486, 282, 'x'],
    [232, 50, 'y'],
    [222, 278, 'O'],
  ],
};

/**
 * The path runs from C at (60, 340) to B at (460, 340) and A at (60, 60), with y growing
 * downwards, and the second stroke draws a 40 by 40 square at C to mark the right angle. Both
 * exercises that use it speak of a right angle at C with AC = 6 and BC = 8, so the letters must
 * stay at these corners. The legs are 280 and 400 long, which is near those lengths but not to
 * scale. Labels are placed by their own coordinates and don't follow the path when it moves.
 */
const triangle: Figure = {
  path: 'M60 340H460L60 60ZM60 300H100V340',
  labels: [
    [14, 60, 'A'],
    [14, 376, 'C'],
    [472, 376, 'B'],
  ],
};

/** A block that hangs in water by a thread. */
const beaker: Figure = {
  path: 'M120 60V350H400V60M120 150H400M210 190H310V280H210ZM260 190V20',
  labels: [[244, 252, 'A']],
};

/**
 * `satisfies` checks every entry against `SheetContent[]` but keeps the exact keys, so a misspelt
 * key fails to compile. Several rules live only in the wording. Section numbers run on from one
 * sheet to the next, as in `quadratic`, where the second sheet begins at 三. Totals in section
 * titles are typed by hand: four choices at 4 points give 16, three blanks at 5 give 15, so adding
 * an exercise means changing its title. Choices carry no letters and no mark for the right one, so
 * reordering them can upset an answer key kept elsewhere.
 */
export const sheets = {
  quadratic: [
    {
      title: '二次函数的图象与性质',
      sections: [
        {
          title: '一、选择题（每题4分，共16分）',
          exercises: [
            {
              text: '抛物线 y = 2(x - 3)² + 1 的顶点坐标是（　　）',
              choices: ['(3, 1)', '(-3, 1)', '(3, -1)', '(-3, -1)'],
            },
            {
              text: '将抛物线 y = x² 向左平移2个单位，再向下平移3个单位，所得抛物线的解析式为（　　）',
              choices: ['y = (x + 2)² - 3', 'y = (x - 2)² - 3', 'y = (x + 2)² + 3', 'y = (x - 2)² + 3'],
            },
            {
              text: '二次函数 y = ax² + bx + c 的图象如图所示，下列结论正确的是（　　）',
              choices: ['a < 0', 'c > 0', 'b² - 4ac > 0', 'a + b + c = 0'],
              figure: parabola,
            },
            { text: '二次函数 y = x² - 4x + 5 的最小值是（　　）', choices: ['0', '1', '2', '5'] },
          ],
        },
        {
          title: '二、填空题（每题5分，共15分）',
          exercises: [
            { text: '抛物线 y = -x² + 2x + 3 的对称轴是直线 ______________。' },
            { text: '若点 A(-1, y₁)、B(2, y₂) 在抛物线 y = x² 上，则 y₁ ______ y₂（填“>”“<”或“=”）。' },
            { text: '二次函数 y = x² + bx + 4 的图象与 x 轴只有一个交点，则 b = ______________。' },
          ],
        },
      ],
    },
    {
      title: '二次函数的图象与性质',
      sections: [
        {
          title: '三、解答题（共30分）',
          exercises: [
            {
              text: '已知二次函数的图象经过点 (0, 3)、(1, 0)、(3, 0)，求这个二次函数的解析式，并写出它的顶点坐标。',
              lines: 6,
            },
            {
              text: '某商品每件进价40元，当售价为60元时每星期可卖出300件。市场调查反映：每涨价1元，每星期少卖10件。如何定价才能使每星期的利润最大？最大利润是多少？',
              lines: 8,
            },
          ],
        },
      ],
    },
    {
      title: '二次函数的图象与性质',
      sections: [
        {
          title: '四、拓展题（共20分）',
          exercises: [
            {
              text: '如图，抛物线 y = x² - 2x - 3 与 x 轴交于 A、B 两点，与 y 轴交于点 C。求 △ABC 的面积，并判断抛物线的对称轴上是否存在点 P，使 PA + PC 最小；若存在，求出点 P 的坐标。',
              figure: parabola,
              lines: 14,
            },
          ],
        },
      ],
    },
  ],
  pythagoras: [
    {
      title: '勾股定理及其应用',
      sections: [
        {
          title: '一、基础练习',
          exercises: [
            { text: '如图，在 Rt△ABC 中，∠C = 90°，AC = 6，BC = 8，则 AB = ______________。', figure: triangle },
            {
              text: '下列各组数中，能作为直角三角形三边长的是（　　）',
              choices: ['2, 3, 4', '5, 12, 13', '4, 5, 7', '6, 7, 8'],
            },
            { text: '一个直角三角形的两条边长分别为3和4，则第三条边长为 ______________。' },
          ],
        },
        {
          title: '二、解答题',
          exercises: [
            {
              text: '一架长2.5米的梯子斜靠在墙上，梯脚离墙0.7米。如果梯子的顶端下滑0.4米，那么梯脚将滑出多少米？',
              lines: 7,
            },
          ],
        },
      ],
    },
    {
      title: '勾股定理及其应用',
      sections: [
        {
          title: '三、综合题',
          exercises: [
            {
              text: '如图，将直角三角形 ABC 的直角边 AC 沿直线 AD 折叠，使点 C 落在斜边 AB 上的点 E 处。已知 AC = 6，BC = 8，求 CD 的长。',
              figure: triangle,
              lines: 10,
            },
          ],
        },
      ],
    },
  ],
  algebra: [
    {
      title: '九年级数学阶段检测',
      sections: [
        {
          title: '一、选择题（每题3分，共12分）',
          exercises: [
            {
              text: '一元二次方程 x² - 3x = 0 的解是（　　）',
              choices: ['x = 3', 'x = 0', 'x₁ = 0, x₂ = 3', 'x₁ = 0, x₂ = -3'],
            },
            {
              text: '下列图形中，既是轴对称图形又是中心对称图形的是（　　）',
              choices: ['等边三角形', '平行四边形', '矩形', '正五边形'],
            },
            {
              text: '关于 x 的方程 x² + 2x + k = 0 有两个不相等的实数根，则 k 的取值范围是（　　）',
              choices: ['k < 1', 'k > 1', 'k ≤ 1', 'k ≥ 1'],
            },
            {
              text: '同时抛掷两枚质地均匀的硬币，两枚都正面朝上的概率是（　　）',
              choices: ['1/2', '1/3', '1/4', '3/4'],
            },
          ],
        },
        {
          title: '二、计算与解答（共28分）',
          exercises: [
            { text: '解方程：x² - 6x + 5 = 0。', lines: 4 },
            { text: '先化简，再求值：(a + 2)² - a(a + 3)，其中 a = 5。', lines: 4 },
          ],
        },
      ],
    },
    {
      title: '九年级数学阶段检测',
      sections: [
        {
          title: '三、应用题（共30分）',
          exercises: [
            {
              text: '某小区有一块长20米、宽16米的矩形空地，计划在中间修建两条同样宽的互相垂直的小路，其余部分种草。若草坪面积为285平方米，求小路的宽。',
              lines: 8,
            },
            {
              text: '在一个不透明的袋子中装有2个红球和3个白球，它们除颜色外都相同。从中任意摸出两个球，请用列表或画树状图的方法求摸出的两个球颜色相同的概率。',
              lines: 8,
            },
          ],
        },
      ],
    },
  ],
  yueyang: [
    {
      title: '《岳阳楼记》阅读练习',
      sections: [
        {
          title: '一、解释下列加点的词',
          exercises: [
            { text: '越明年，政通人和，百废具兴。  具：______________' },
            { text: '予观夫巴陵胜状，在洞庭一湖。  胜状：______________' },
            { text: '不以物喜，不以己悲。  以：______________' },
          ],
        },
        {
          title: '二、翻译句子',
          exercises: [
            { text: '先天下之忧而忧，后天下之乐而乐。', lines: 2 },
            { text: '居庙堂之高则忧其民，处江湖之远则忧其君。', lines: 2 },
          ],
        },
        {
          title: '三、问答',
          exercises: [
            { text: '文中“迁客骚人”的“览物之情”有哪两种？作者为什么说“古仁人之心”与二者不同？', lines: 5 },
            { text: '范仲淹的“忧乐观”在今天有什么意义？请结合实际谈谈你的看法。', lines: 6 },
          ],
        },
      ],
    },
  ],
  buoyancy: [
    {
      title: '浮力计算专项',
      sections: [
        {
          title: '一、填空题',
          exercises: [
            { text: '重10 N的物体浸没在水中时，弹簧测力计的示数为6 N，则物体受到的浮力为 ________ N。' },
            { text: '体积为 2 × 10⁻⁴ m³ 的铁块浸没在水中，受到的浮力为 ________ N（g 取 10 N/kg）。' },
          ],
        },
        {
          title: '二、计算题',
          exercises: [
            {
              text: '如图，用细线吊着边长为0.1 m的正方体 A 浸没在水中，细线的拉力为17 N。求：(1) 物体受到的浮力；(2) 物体的重力；(3) 物体的密度。',
              figure: beaker,
              lines: 9,
            },
          ],
        },
      ],
    },
  ],
  perfect: [
    {
      title: '现在完成时专项练习',
      sections: [
        {
          title: 'I. Choose the best answer',
          exercises: [
            {
              text: 'My father ______ in this factory since 2005.',
              choices: ['works', 'worked', 'has worked', 'is working'],
            },
            {
              text: '— Have you ever ______ to the Great Wall?  — Yes, twice.',
              choices: ['been', 'gone', 'went', 'go'],
            },
            { text: 'They have ______ finished their homework.', choices: ['yet', 'already', 'ever', 'ago'] },
          ],
        },
        {
          title: 'II. Fill in the blanks',
          exercises: [
            { text: 'I ______________ (not see) the film yet.' },
            { text: 'How long ______________ you ______________ (know) each other?' },
          ],
        },
        {
          title: 'III. Writing',
          exercises: [{ text: 'Write about a place you have visited. (60-80 words)', lines: 9 }],
        },
      ],
    },
  ],
  beiying: [
    {
      title: '《背影》课后练习',
      sections: [
        {
          title: '一、根据拼音写汉字',
          exercises: [{ text: 'pán shān（__________）   tuí táng（__________）   suǒ xiè（__________）' }],
        },
        {
          title: '二、阅读与思考',
          exercises: [
            { text: '文章几次写到父亲的背影？哪一次写得最详细？这样安排有什么作用？', lines: 5 },
            { text: '文中“我”几次流泪？每次流泪的原因是什么？', lines: 5 },
            { text: '请以“我眼中的父亲（母亲）”为题，写一段150字左右的文字。', lines: 8 },
          ],
        },
      ],
    },
  ],
  equations: [
    {
      title: '21.2 解一元二次方程',
      sections: [
        {
          title: '一、填空',
          exercises: [
            { text: '方程 (x - 1)² = 4 的解是 ______________。' },
            { text: '用配方法解方程 x² + 6x - 7 = 0 时，应变形为 (x + ______)² = ______。' },
            { text: '方程 x² - 5x + 6 = 0 的两根之和是 ______，两根之积是 ______。' },
          ],
        },
        {
          title: '二、解下列方程',
          exercises: [
            { text: '2x² - 8 = 0', lines: 3 },
            { text: 'x² + 4x - 5 = 0', lines: 4 },
            { text: '3x² - 5x - 2 = 0', lines: 5 },
          ],
        },
      ],
    },
    {
      title: '21.2 解一元二次方程',
      sections: [
        {
          title: '三、应用',
          exercises: [
            { text: '两个连续正整数的积是56，求这两个数。', lines: 7 },
            { text: '某种药品经过两次降价，每盒由60元降到48.6元，求平均每次降价的百分率。', lines: 9 },
          ],
        },
      ],
    },
  ],
  circle: [
    {
      title: '24.1 圆的有关性质',
      sections: [
        {
          title: '一、填空',
          exercises: [
            { text: '在同圆中，90°的弧所对的圆周角是 ________°。' },
            { text: '⊙O 的半径为5 cm，弦 AB 长8 cm，则圆心 O 到 AB 的距离是 ________ cm。' },
          ],
        },
        {
          title: '二、解答',
          exercises: [{ text: '已知 AB 是 ⊙O 的直径，点 C 在 ⊙O 上，AC = 6，BC = 8，求 ⊙O 的半径。', lines: 10 }],
        },
      ],
    },
  ],
} satisfies Record<string, SheetContent[]>;
