/*
 * Opens five screens on a narrow phone with letters enlarged by 1.3 and checks that no text stands
 * out of the box it is written on. `enlargeLetters` runs in the page before its own scripts and
 * rewrites style rules as they are inserted. Each entry of `places` gives the way to a screen and
 * a pattern for the texts to measure, which `outOfTheirBox` then compares with their boxes inside
 * the browser.
 */
import { expect, test, type Device } from '../fixtures';
import { openClassReport } from '../reports/reports';
import { exam, homework, unpublished } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';

/** A browser has no setting like the phones' for larger letters: its style sheets get them. */
function enlargeLetters() {
  // The original is kept from before the replacement, which calls it with the sheet as `this`;
  // calling the method by name there would recurse without end.
  const { insertRule } = CSSStyleSheet.prototype;
  CSSStyleSheet.prototype.insertRule = function (rule, place) {
    const size = /(font-size|line-height):\s*([\d.]+)px/g;
    // Only sizes in px are scaled, letters and line height alike: 20px becomes 26px. Boxes with a
    // fixed height keep it, which is what may make the text too big for them.
    return insertRule.call(
      this,
      rule.replace(size, (_, name, pixels) => `${name}:${Number(pixels) * 1.3}px`),
      place,
    );
  };
}

/** Texts that stand out of the box that they are written on. */
const outOfTheirBox = (texts: Element[]) =>
  texts
    .filter((text) => {
      // A range measures the letters themselves; the element's own rectangle would hide that they
      // overflow it.
      const range = document.createRange();
      range.selectNodeContents(text);
      const { top, bottom, left, right } = range.getBoundingClientRect();
      let box: Element = text;
      const isSeen = ({ backgroundColor, borderTopWidth }: CSSStyleDeclaration) =>
        backgroundColor !== 'rgba(0, 0, 0, 0)' || borderTopWidth !== '0px';
      // Climbs to the nearest element with a background or a top border, as this is the edge a
      // reader sees. Without one it ends at the root element.
      while (box.parentElement && !isSeen(getComputedStyle(box))) box = box.parentElement;
      const edge = box.getBoundingClientRect();
      // One pixel of overhang is allowed on each side, which covers fractions from rounding.
      return top < edge.top - 1 || bottom > edge.bottom + 1 || left < edge.left - 1 || right > edge.right + 1;
    })
    .map(({ textContent }) => textContent);

const openPages = async (device: Device) => {
  await chooseFromMenu(device, homework, '批改点评');
  await device.tap('按页');
};

const places: [what: string, open: (device: Device) => Promise<unknown>, texts: RegExp][] = [
  [
    'the students of a class',
    async (device) => {
      await device.tap('班级管理');
      await device.tap('35班');
    },
    /^\d\d \S+$/,
  ],
  [
    'the students of an evaluation',
    async (device) => {
      await device.openFunction('综合测评');
      await device.tap('35班');
      await device.press('数据画像');
    },
    /^\d\d\S+$/,
  ],
  [
    'the students to be marked',
    async (device) => {
      await openPages(device);
      await device.tap('35班 01王雨涵');
    },
    /^\d\d\S+$/,
  ],
  [
    'the times of a publication',
    async (device) => {
      await device.pressOn(unpublished, '发布班级');
      await device.press('35班');
    },
    /^\d+年\d+月/,
  ],
  [
    'the orders of a report',
    async (device) => {
      await openClassReport(device, exam);
      await device.press('按题查看');
    },
    /^按(正确率|题号)$/,
  ],
];

test.use({ viewport: { width: 360, height: 640 } });

for (const [what, open, texts] of places)
  test(`${what} can be read in large letters`, async ({ device, page }) => {
    // Has to come before the page is opened, since rules inserted earlier would keep their size.
    await page.addInitScript(enlargeLetters);
    await device.openAsTeacher();
    await open(device);
    const all = device.text(texts);
    // At least two texts must match; with none, the list of overflowing texts would be empty and
    // the test would pass without measuring anything.
    await expect(all.nth(1)).toBeVisible();
    expect(await all.evaluateAll(outOfTheirBox)).toEqual([]);
  });
