/*
 * Places typed comments on the marking screen while students and pages change, replies come late
 * and saves fail, and then compares them with what the school holds. A script in the page notes
 * who and which page were on show when each comment box appeared, and what was typed. From these
 * notes commentAfter builds the expected list, so a comment belongs to what the teacher saw at
 * that moment and not to what the step was aiming for. At the end the boxes of all students are
 * read back and both lists must be equal.
 */
import type { StudentWriteDetail } from '@/domain/marking/students';
import { chanceOf } from '../../school/plain/chance';
import { workId } from '../../school/seed/works/workId';
import { expect, test } from '../fixtures';
import { handWith } from '../shared/hand';
import { classOf, homework, penOf } from '../shared/seeded';
import { boxesOf, openMarking, pageWidth, savePath, sheet, title } from './marking';

/** Who and which page were on show under each comment at the moment when it was placed. */
const noteComments = `
  placed = [];
  typed = [];
  addEventListener('input', ({ target }) => typed.push(target.value), true);
  new MutationObserver((changes) => {
    const isComment = (node) => node.tagName === 'TEXTAREA';
    if (!changes.some(({ addedNodes }) => [...addedNodes].some(isComment))) return;
    const [, number, page] = /35班 (\\d\\d)[^]*?(\\d)\\/3/.exec(document.body.innerText);
    placed.push({ number, page: Number(page) });
  }).observe(document.body, { childList: true, subtree: true })`;

test('no mark goes astray while everything changes student and page, replies come late and saves fail', async ({
  device,
  school,
}) => {
  test.setTimeout(240_000);
  const { page, button } = device;
  const chance = chanceOf('misplacing');
  const oneOf = <T>(all: T[]) => all[Math.floor(chance() * all.length)]!;
  const asked = { qbId: workId(homework), classIds: [classOf(35)] };
  const all = await school.ask<StudentWriteDetail[]>('/qbms/userMarkRest/queryOrganOnePageQbWriteDetails', asked);
  const students = all.filter(({ commitStatus }) => commitStatus === 2);
  const numberOf = ({ studentNum }: StudentWriteDetail) => String(studentNum).padStart(2, '0');
  const boxes = await boxesOf(school);

  let saves = 0;
  await page.route(
    /addAndUpdateUserMarkV2s|queryOneStudentQbMarks|queryOwnQbMaskPages|queryUserMarkCanvasDatas/,
    async (route) => {
      // The count rises for saves alone, since && stops at other paths. Saves 5 and 15 never reach
      // the school, while save 10 is stored there and loses just its reply.
      const fails = route.request().url().endsWith(savePath) && ++saves % 5 === 0;
      // Every second failure is only the loss of the reply.
      const response = fails && saves % 2 ? undefined : await route.fetch();
      // Each reply gets its own delay below 300 ms, so a later one can overtake an earlier one.
      await new Promise((late) => setTimeout(late, Math.random() * 300));
      await (fails ? route.abort() : route.fulfill({ response }));
    },
  );
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await button('批改设置').click();
  await page.getByRole('switch', { name: '自动按页切换学生' }).click();
  await button('确定').click();
  await button('文字').click();
  const hand = handWith(school, penOf.王芳);
  await hand.connected();
  // The script declares nothing, so its two lists become globals of the page, where the evaluate
  // calls below find them. They last as long as the page isn't reloaded.
  await page.evaluate(noteComments);
  const pageTop = (await sheet(device).boundingBox())!.y;

  // A step may meet a toast or a page that is just being turned; it is then as good as not taken.
  const soon = { timeout: 1500 };
  // Or be the second press of its button, and open no sheet.
  const inSheet = { timeout: 5000 };
  const sheetsClosed = () => expect(page.getByText(/^(切换学生|打分框)$/)).toHaveCount(0);
  const waysTo = [
    (number: string) => hand.writeNumber(`35${number}`),
    (number: string) =>
      title(device)
        .click(soon)
        .then(() => button(new RegExp(`^${number}`)).click(inSheet)),
  ];
  const otherChanges = [
    () => hand.write(oneOf([1201, 1202, 1203])),
    () => button('保存批改').click(soon),
    () =>
      button(/^[上下]一页$/)
        .last()
        .click(soon),
    () =>
      button('批改设置')
        .click(soon)
        .then(() => button('确定').click(inSheet)),
  ];
  const expected: string[] = [];
  // The change is already under way when it is passed in, and its failure is swallowed. The pause
  // of up to 900 ms lets the click fall at different moments of the change.
  async function commentAfter(change: Promise<unknown>) {
    await change.catch(() => undefined);
    await page.waitForTimeout(chance() * 900);
    await sheetsClosed();
    await sheet(device).waitFor();
    // The counter "2/3" gives 2, hence page 1202.
    const pageId = 1200 + Number((await device.text(/^[1-3]\/3$/).innerText())[0]);
    const { topx, topy, bottomx, bottomy } = oneOf(boxes.filter((each) => each.pageId === pageId));
    const x = topx + (bottomx - topx) * (0.2 + chance() * 0.5);
    const y = (topy + bottomy) / 2;
    await page.mouse.click((x * 390) / pageWidth, pageTop + (y * 390) / pageWidth);
    // Emptying the list leaves the next call with its own notes. Without a note no comment box was
    // opened, and there is nothing to expect.
    const [place] = await page.evaluate<{ number: string; page: number }[]>('placed.splice(0)');
    if (!place) return;
    const comment = `评${expected.length}`;
    await page.keyboard.insertText(comment);
    // The comment box may have gone before the text came, so a comment counts once an input event
    // has carried it.
    if (!(await page.evaluate<string[]>('typed')).includes(comment)) return;
    // The page may have turned since the box was chosen, so the box that was really hit is sought
    // again on the page that was noted, by the height of the click.
    const hit = boxes.find((each) => each.pageId === 1200 + place.page && each.topy < y && y < each.bottomy);
    expected.push(`${comment} ${place.number} ${hit?.id}`);
  }
  for (const student of students) {
    await commentAfter(oneOf(waysTo)(numberOf(student)));
    await commentAfter(oneOf(otherChanges)());
  }
  // Leaving saves. When that save is one of those that fail, the teacher is asked, and stays.
  await expect(async () => {
    if (await device.text('批改还未保存，确定要离开吗？').isVisible()) await button('取消').click(soon);
    await button('返回').click(soon);
    await expect(title(device)).toHaveCount(0, soon);
  }).toPass();

  const held: string[] = [];
  for (const student of all) {
    for (const box of await boxesOf(school, student.studentId))
      for (const { content } of box.userMarkDomain?.userMarkCanvasDatas ?? [])
        if (content) held.push(`${content} ${numberOf(student)} ${box.id}`);
  }
  // Two equal empty lists would prove nothing. Each student had two chances of a comment, and more
  // than one on average must have worked.
  expect(expected.length).toBeGreaterThan(students.length);
  // Sorting removes the order of placing but keeps duplicates, so a comment that was lost, stored
  // twice or put on another student or box shows up.
  expect(held.sort()).toEqual(expected.sort());
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});
