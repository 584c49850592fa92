/*
 * Starts the school's process before a file's first test and resets it before the later ones.
 * Importers must read `school` when they use it, as it is set only once the process has sent its
 * address.
 */
import { fork, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { School } from '../../e2e/shared/school';

let running: ChildProcess | undefined;

/** The stand-in school of this file's journeys, on its first day again. */
export let school: School;

beforeEach(async () => {
  if (running) return void (await school.reset());
  running = fork('phone/system/schoolProcess.ts', { execArgv: ['--import', 'tsx'] });
  const [address] = (await once(running, 'message')) as [string];
  school = new School(address);
  return undefined;
}, 60_000);

afterEach(async () => expect(await school.control('unknown')).toEqual([]));

afterAll(async () => {
  if (!running) return;
  running.disconnect();
  await once(running, 'exit');
});
