/** Pictures of the home tabs' carousels. */

interface Banner {
  /**
   * Like `line`, it goes into the markup unescaped, so a text with & or < would break the picture.
   */
  title: string;
  line: string;
  /**
   * The gradient runs from the first at the top left to the second at the bottom right; the first
   * also draws the writing on the white sheet.
   */
  colours: [string, string];
}

const banners: Banner[] = [
  { title: '落笔成数，因材施教', line: '智能笔书写，课堂与作业实时呈现', colours: ['#1e88ff', '#51b5ff'] },
  { title: '错题自动归集', line: '每周六一键生成个性错题卷', colours: ['#12a594', '#5ccfb4'] },
  { title: '批改更轻松', line: '按页、按题批改，学情一目了然', colours: ['#f07b3f', '#ffb26b'] },
];

/**
 * The shapes and texts below have fixed places that suit 1125 by 402; another size would move the
 * edges without scaling them.
 */
const width = 1125;
const height = 402;

/**
 * Counts from 0, so with three banners 0 to 2 give a picture and every other index gives
 * undefined.
 */
export function drawBanner(index: number): string | undefined {
  const banner = banners[index];
  if (!banner) return undefined;
  const { title, line, colours } = banner;
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" ` +
    `font-family="'Noto Sans CJK SC','PingFang SC','Microsoft YaHei',sans-serif" fill="#fff">` +
    `<defs><linearGradient id="b" x2="1" y2="1"><stop stop-color="${colours[0]}"/>` +
    `<stop offset="1" stop-color="${colours[1]}"/></linearGradient></defs>` +
    `<rect width="100%" height="100%" fill="url(#b)"/>` +
    '<circle cx="1010" cy="40" r="190" opacity=".12"/><circle cx="860" cy="400" r="150" opacity=".1"/>' +
    '<g transform="translate(800 96) rotate(8)"><rect width="190" height="230" rx="14" opacity=".94"/>' +
    `<path d="M26 52H164M26 88H164M26 124H120" stroke="${colours[0]}" stroke-width="9" stroke-linecap="round" opacity=".45"/>` +
    `<path d="M34 186q26-36 46 0t46-6" stroke="${colours[0]}" stroke-width="8" stroke-linecap="round" fill="none"/></g>` +
    '<path d="M985 300l62-128 28 14-62 128-32 22z" opacity=".96"/>' +
    `<text x="72" y="178" font-size="64" font-weight="bold">${title}</text>` +
    `<text x="74" y="246" font-size="34" opacity=".92">${line}</text></svg>`
  );
}
