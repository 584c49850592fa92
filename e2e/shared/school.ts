import { setTimeout as pause } from 'node:timers/promises';
import type { Desk } from '../../school/pens/desk';
import type { readyLogin, WantedLogin } from '../../school/server/control/readyLogin';
import type { Strokes } from '../../school/stores/strokes';
import { TestDevice } from '../../school/testDevice';

interface Asked {
  path: string;
  body: Record<string, unknown>;
  headers: Record<string, string>;
}

/** The stand-in school of one worker, held by its control door. */
export class School {
  constructor(readonly address: string) {}

  async control<T>(call: string, body?: object): Promise<T> {
    const reply = await fetch(`${this.address}/control/${call}`, {
      method: body ? 'POST' : 'GET',
      // A link that is kept may be closed by the school just when a busy test takes it up again.
      headers: { Connection: 'close' },
      body: body && JSON.stringify(body),
    });
    if (!reply.ok) throw new Error(`/control/${call}: ${reply.status}`);
    return (await reply.json()) as T;
  }
  reset = () => this.control('reset', {});
  /** What the coming calls of a path get. */
  next = (order: { path: string; [field: string]: unknown }) => this.control('next', order);
  /** The next call of a path is refused with "服务繁忙". */
  refuse = (path: string) => this.next({ path, reply: { status: 1, errMsg: '服务繁忙' } });
  push = (user: string, message: { method: string; [field: string]: unknown }) =>
    this.control('push', { user, message });

  /** A session with school and child chosen; it leaves no trace among the requests. */
  login = (wanted: WantedLogin) => this.control<ReturnType<typeof readyLogin>>('login', wanted);

  /** Calls the school in somebody's name, beside the devices. */
  asTeacher = (user = '王芳', organ?: string) => this.as({ realm: 'teacher', user, organ });
  asParent = (user = '陈建华', child?: string) => this.as({ realm: 'parent', user, child });
  /** One call of 王芳's that has to succeed. */
  ask = async <T>(path: string, body: object) => (await this.asTeacher()).get<T>(path, body);

  private async as(wanted: WantedLogin) {
    return Object.assign(new TestDevice(this, wanted.realm), { token: (await this.login(wanted)).token });
  }

  pens = () => this.control<ReturnType<Desk['report']>>('pen');
  /** The pages on which somebody has written. */
  strokes = () => this.control<ReturnType<Strokes['report']>>('strokes');

  /** Whoever signs in has a pen, and isn't asked to add one. */
  givePens = () =>
    this.next({ path: '/qbms/smartPenUsingRest/havenSmartPenUsing', times: 99, reply: { status: 0, data: true } });

  /** The calls whose path ends so, since the test began; all of them without an ending. */
  async asked(ending = ''): Promise<Asked[]> {
    const all = await this.control<Asked[]>('requests');
    return all.filter(({ path }) => path.endsWith(ending));
  }
  /** Waits for the first such call and gives its body. */
  async body(ending: string): Promise<Asked['body']> {
    for (const end = Date.now() + 10_000; Date.now() < end; await pause(100)) {
      const call = (await this.asked(ending)).at(-1);
      if (call) return call.body;
    }
    throw new Error(`Nobody called ${ending}`);
  }
}
