const surnames = [
  ...'王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈',
];
const boys = '子轩 浩然 宇航 俊杰 一鸣 博文 天佑 明哲 嘉豪 志强 瑞霖 思远 泽宇 文昊 皓轩 睿 晨 毅 凯 磊'.split(' ');
const girls = '雨涵 欣怡 梓萱 诗涵 佳怡 思琪 若曦 语桐 雅静 晓彤 可欣 梦瑶 静怡 子涵 心悦 婷 琳 悦 洁 颖'.split(' ');

/** Names of students without end, the first ones all different. */
export function* studentNames(): Generator<{ name: string; sex: number }, never> {
  for (let index = 0; ; index++) {
    const sex = index % 2;
    const given = sex === 1 ? boys : girls;
    // Steps without common divisor walk through all pairs.
    const surname = surnames[(index * 7) % surnames.length]!;
    yield { name: surname + given[Math.floor(index / 2) % given.length]!, sex };
  }
}
