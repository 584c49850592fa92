/*
 * Browser tests that a written comment looks after saving as it did while it was typed: the same
 * line breaks, letter size and place, upright and sideways, for the teacher and for the family.
 * The field is measured right after typing, and the comment on show is measured later and compared
 * with it. Both measurements are converted to page pixels, so that screens of different widths can
 * be compared.
 */
import type { Locator } from '@playwright/test';
import type { QuestionBox } from '@/domain/marking/mark';
import { expect, test, type Device } from '../fixtures';
import { homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { boxesOf, boxesShown, openByQuestion, openMarking, pageWidth, pointIn, regions, save, shows } from './marking';

const upright = { width: 390, height: 844 };
const sideways = { width: 844, height: 390 };

/** How a comment is set on its page: lines, and in page pixels the size of its letters and the place of the first. */
interface Setting {
  lines: string[];
  letters: number;
  left: number;
  middle: number;
}

/** Reads it off the text, or for a field off a copy that the browser breaks in the same way. */
const settingOf = (comment: Locator): Promise<Setting> =>
  comment.evaluate((element, pageWidth) => {
    const { x, y } = element.getBoundingClientRect();
    // The page is the canvas that holds the comment's top left corner. One pixel of slack allows
    // for rounding, and canvases without width are passed over.
    const paper = [...document.querySelectorAll('canvas')]
      .map((canvas) => canvas.getBoundingClientRect())
      .find((page) => x >= page.x - 1 && y >= page.y - 1 && y < page.bottom && page.width > 0)!;
    let text = element as HTMLElement;
    // A range cannot reach the letters inside a textarea. The copy takes over the width and the
    // font, since the line breaks depend on them.
    if (element instanceof HTMLTextAreaElement) {
      const { fontSize, fontFamily, lineHeight } = getComputedStyle(element);
      text = document.createElement('div');
      Object.assign(text.style, {
        position: 'fixed',
        left: `${x}px`,
        top: `${y}px`,
        width: `${element.clientWidth}px`,
      });
      Object.assign(text.style, {
        fontSize,
        fontFamily,
        lineHeight,
        whiteSpace: 'pre-wrap',
        overflowWrap: 'break-word',
      });
      // Setting textContent gives the copy a single text node, which the ranges below reach as
      // firstChild.
      text.textContent = element.value;
      document.body.append(text);
    }
    const range = document.createRange();
    // Each letter is measured on its own. The index counts whole characters and the range counts
    // UTF-16 units, which agree as long as no character takes two units, as in the texts used
    // here.
    const places = [...text.textContent!].map((letter, at) => {
      range.setStart(text.firstChild!, at);
      range.setEnd(text.firstChild!, at + 1);
      return { letter, area: range.getBoundingClientRect() };
    });
    const letters = parseFloat(getComputedStyle(text).fontSize);
    // The copy may go only after its font size was read, because a detached element has no
    // computed style.
    if (text !== element) text.remove();
    // Letters on one line share a rounded top, so each distinct top stands for a line, in reading
    // order.
    const tops = [...new Set(places.map(({ area }) => Math.round(area.top)))];
    // On a page shown 390 pixels wide, for example, each screen pixel counts as pageWidth / 390
    // page pixels.
    const scale = pageWidth / paper.width;
    const [{ area: first }] = places as [(typeof places)[0]];
    return {
      lines: tops.map((top) =>
        places
          .filter(({ area }) => Math.round(area.top) === top)
          .map(({ letter }) => letter)
          .join('')
          .trim(),
      ),
      letters: letters * scale,
      left: (first.left - paper.x) * scale,
      middle: (first.top + first.height / 2 - paper.y) * scale,
    };
  }, pageWidth);

const threeLines = '过程完整\n要写单位\n再算一遍';
/**
 * This text has no line break of its own, so its lines show where the browser wraps it.
 */
const long = '这里的理由没有写清楚，请对照课本上的例题再做一遍';

/** Types into the comment that has just been placed. */
async function type({ page }: Device, text: string) {
  await page.keyboard.insertText(text);
  // Earlier comments may still be open as fields, so the last visible one is taken, and its value
  // confirms that it received the text.
  const field = page.locator('textarea').filter({ visible: true }).last();
  await expect(field).toHaveValue(text);
  return [text, await settingOf(field)] as const;
}

type Typed = Awaited<ReturnType<typeof type>>;

/** Each comment stands as it was typed, whole and inside its box. */
async function reads(device: Device, typed: Typed[], box: QuestionBox) {
  for (const [text, expected] of typed) {
    const comment = device.text(text.split('\n')[0]!, false);
    const setting = await settingOf(comment);
    expect(setting.lines, text).toEqual(expected.lines);
    for (const length of ['letters', 'left', 'middle'] as const)
      expect(Math.abs(setting[length] - expected[length]), `${length} of ${text}`).toBeLessThan(12);
    // Counts every character as wide as the letter size: four letters of 50 page pixels make 200.
    // From the left edge on, this may pass the box by less than 12.
    const widest = Math.max(...setting.lines.map((line) => line.length)) * setting.letters;
    expect(setting.left + widest, text).toBeLessThan(box.bottomx + 12);
    // Converts the size back to a screen 390 pixels wide, where letters must stay larger than 9
    // pixels.
    expect((setting.letters * 390) / pageWidth, `the letters of ${text} on a phone`).toBeGreaterThan(9);
  }
}

test('a comment is read as it was typed on the page, also by the family', async ({ device, school, anotherDevice }) => {
  const { page, button } = device;
  const box = (await boxesOf(school))[7]!;
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
  await button('下一页').click();
  await device.sees('2/3');
  await boxesShown(device);
  await button('文字').click();
  const typed: Typed[] = [];
  async function write(text: string, across: number, down: number) {
    await page.mouse.click(...(await pointIn(device, box, across, down)));
    typed.push(await type(device, text));
  }
  await write(threeLines, 0.1, 0.3);
  // Starts at 0.98 of the box's width, where hardly any room is left, yet the whole text must end
  // up inside the box.
  await write(long, 0.98, 0.6);
  await page.setViewportSize(sideways);
  await write('横屏写的\n也要看清', 0.5, 0.1);
  await button('保存批改').click();
  await save(school);
  await device.sees('3/3');
  // All three comments are now read upright, also the one that was measured sideways.
  await page.setViewportSize(upright);
  await device.rest();
  await button('上一页').click();
  await device.sees('2/3');
  await reads(device, typed, box);

  await school.givePens();
  const family = await anotherDevice();
  await family.page.setViewportSize(upright);
  await family.openAsParent('yz00001');
  // Her account has no mobile number, and she is asked for one.
  await family.button('取消').click();
  await chooseFromMenu(family, homework, '整页笔迹');
  await family.sees('1/3');
  await family.swipe(family.page.locator('canvas').first(), -200);
  await reads(family, typed, box);
});

test('a comment on a question stays in its region, also when it was typed sideways', async ({ device, school }) => {
  const { page, button } = device;
  const box = await openByQuestion(device, school);
  for (const number of [6, 7, 8]) {
    await device.rest();
    await button('下一题').click();
    await shows(device, school, box(number));
  }
  const typed: Typed[] = [];
  await button('文字').click();
  async function write(text: string, x: number, y: number) {
    await regions(device).click({ position: { x, y } });
    typed.push(await type(device, text));
  }
  // The region is 390 pixels wide when upright, so this starts only 10 pixels from its right edge.
  await write(long, 380, 40);
  await page.setViewportSize(sideways);
  await button('横屏').click();
  await write(threeLines, 100, 60);
  await button('保存批改').click();
  await save(school);
  await device.rest();
  await button('上一题').click();
  // The comments are compared twice, here sideways and below upright, against the same
  // measurements from typing.
  await reads(device, typed, box(8));
  await button('竖屏').click();
  await page.setViewportSize(upright);
  // Measuring before the region has taken its new width would give places from the old layout.
  await expect.poll(async () => (await regions(device).boundingBox())!.width).toBe(upright.width);
  await reads(device, typed, box(8));
});
