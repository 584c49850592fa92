/*
 * Walks through the school's desk page, where pens are used by hand in a browser. It reads the
 * owners, picks an ink and writes with one click, then leaves the sheet and returns to it. Last it
 * switches to the pens that belong to nobody.
 */
import { expect, test } from '../fixtures';

test('the desk says whose a pen is, writes in the chosen ink, and shows the free pens', async ({ page, school }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  await page.goto(`${school.address}/desk`);
  await expect(button(/^王芳/)).toContainText('教师端 13800000001');
  await expect(button(/^陈晨/)).toContainText('学生端 13800000002');
  await expect(button(/^陈晨/)).toContainText('笔迹先存在笔里');

  await button(/^陈晨/).click();
  const colours = page.getByRole('group', { name: '颜色' });
  await expect(colours.getByRole('button', { pressed: true })).toHaveText('黑');
  await colours.getByText('红').click();
  await expect(colours.getByRole('button', { pressed: true })).toHaveText('红');
  const paper = page.locator('#paper canvas');
  await paper.click();
  // The image data holds four bytes a pixel, red first, so places 0, 4, 8 and so on are red
  // values. One above 200 is enough.
  const isRed = () =>
    paper.evaluate((canvas: HTMLCanvasElement) => {
      const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
      return data.some((red, place) => place % 4 === 0 && red > 200);
    });
  await expect.poll(isRed).toBe(true);
  // The single click on the sheet counts as two points, which wait in the pen because this pen
  // stores its writing first.
  await expect(button(/^陈晨/)).toContainText('2点待收');
  await button('下一张').click();
  await button('上一张').click();
  await expect.poll(isRed, 'the sheet keeps its ink').toBe(true);

  await button('空闲的笔').click();
  // The list now leaves out pens with an owner, so 陈晨's disappears.
  await expect(button(/^陈晨/)).toBeHidden();
  await expect(button(/配对码 1101/)).toContainText('未绑定');
});
