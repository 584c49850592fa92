/*
 * Opens the screens of each client one after the other, without parameters, and gathers those that
 * show the failure page for another reason than the missing parameters. They are compared with an
 * empty list at the end, so one run names all that broke.
 */
import { device } from './shared/device';

/** Opened without what it is about, a screen that needs it can only load. */
const lacksParameters = (text: string) => /Cannot read properties of undefined/.test(text);

test.each([
  ['teachers', () => device.openAsTeacher(), '王芳'],
  ['families', () => device.openAsParent(), '陈晨'],
])('every screen of the %s’ client opens', async (_, open, home) => {
  await open();
  await device.sees(home);
  const { hasScreen } = jest.requireActual<typeof import('@/app/screens')>('@/app/screens');
  // Taken after the app has opened, because each start resets the modules: an import at the top
  // would give a navigation that the running app doesn't use.
  const { navigationRef } = jest.requireActual<typeof import('@/nav/navigation')>('@/nav/navigation');
  const { routes } = jest.requireActual<typeof import('@/nav/routes')>('@/nav/routes');
  const { CommonActions } = jest.requireActual<typeof import('@react-navigation/native')>('@react-navigation/native');
  const told = jest.spyOn(console, 'error').mockImplementation();
  const broken: [name: string, failure?: string][] = [];
  for (const name of Object.keys(routes) as (keyof typeof routes)[]) {
    if (!hasScreen(name) || name === 'Tab') continue;
    // Errors of the screen before must not be laid at this one's door.
    told.mockClear();
    await device.act(async () => navigationRef.dispatch(CommonActions.reset({ routes: [{ name }] })));
    await device.until(() => device.seen() !== '[正在加载]', name);
    await device.wait(50);
    const failure = told.mock.calls
      .flat()
      .map(String)
      .find((text) => text.includes('Error'));
    // A failure page without a logged error counts as broken too, since the empty text doesn't
    // match.
    if (device.seen().includes('页面没有打开') && !lacksParameters(failure ?? '')) broken.push([name, failure]);
  }
  told.mockRestore();
  expect(broken).toEqual([]);
});
