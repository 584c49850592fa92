/** @jest-environment node */
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import { classSet, day, pagesOf, publishPath, seededSchool } from '../cycleFixture';

const { teacher, family } = seededSchool();
const name = '勾股定理及其应用';
const qbId = workId(name);

/**
 * An SVG counts as printed when it holds a text element. With an empty address fetch rejects, so a
 * page without one fails the test instead of passing for blank.
 */
const isPrinted = async (address = '') => (await (await fetch(address)).text()).includes('<text');

it('shows a work’s page under no address that can be guessed, nor to a stranger who names its number', async () => {
  const { pageId, paperTypeInt: pt, pageBgpUrl = '' } = (await pagesOf(await teacher(), qbId))[0]!;
  const id = `${pageId}-${pt}`;
  expect(await isPrinted(pageBgpUrl)).toBe(true);
  expect(await isPrinted(new URL(`/pages/${id}.svg`, pageBgpUrl).href)).toBe(false);
  // The rest of the address belongs to this page alone: with another page's id put in, it must not
  // open that page.
  expect(await isPrinted(pageBgpUrl.replace(id, '1201-5'))).toBe(false);

  const page = await (await family()).get<MaskPageDomain>('/qbms/bbbRest/queryOneMaskPage', { pageId, pt });
  expect(await isPrinted(page.pageBgpUrl)).toBe(false);
});

// The second value is added to the present time to give the start, so half a day ahead is before
// it and minus a day is after it.
it.each([
  ['before', day / 2, false],
  ['after', -day, true],
])('gives a family the pages %s the start, and their print only from then on', async (_, fromNow, printed) => {
  const set = classSet(classId(organIds.first, 35), { startTime: Date.now() + fromNow });
  await (await teacher()).get(publishPath, { qbId, qbrClassSets: [set] });
  const [page] = await pagesOf(await family(), qbId);
  expect(await isPrinted(page!.pageBgpUrl)).toBe(printed);
});
