/** @jest-environment node */
import { request } from 'node:http';
import { connect } from 'node:net';
import { WebSocket } from 'ws';
import { startSchool, type RunningSchool } from '../server/startSchool';
import { TestDevice } from '../testDevice';

let school: RunningSchool;
/**
 * As little of an app as the school can hand out: each page is an empty title, and `send` answers
 * false.
 */
const bundle = { page: async () => '<title></title>', send: async () => false };
beforeAll(async () => void (school = await startSchool({ bundle })));
afterAll(() => school.close());
// What it refuses here it tells of.
beforeEach(() => {
  // The refusals below are expected, so their messages are kept out of the test output.
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
});
afterEach(() => jest.restoreAllMocks());

// A request without an Origin passes, as programs on this machine send none. Browsers send the
// text 'null' for pages with an opaque origin, such as a sandboxed frame, and that counts as
// foreign. A foreign Host is refused even though the connection itself reaches the school.
it.each<[visitor: string, headers: Record<string, string>, status: number]>([
  ['this machine', {}, 200],
  ['the page of another site', { Origin: 'https://example.com' }, 403],
  ['a page without a site', { Origin: 'null' }, 403],
  ['whoever comes by another name', { Host: 'school.example.com' }, 403],
])('answers %s, which says %j, at the control door with %i', async (_, headers, status) => {
  // `request` sends Host and Origin just as they are given. `resume` throws the body away, so that
  // the connection can end.
  const answered = new Promise((resolve, reject) =>
    request(`${school.address}/control/requests`, { headers }, (reply) => resolve(reply.resume().statusCode))
      .once('error', reject)
      .end(),
  );
  expect(await answered).toBe(status);
});

/**
 * A refused handshake resolves to undefined instead of rejecting, so a test can expect it like any
 * other value.
 */
const opened = (path: string, origin?: string) =>
  new Promise<WebSocket | undefined>((resolve) => {
    const socket = new WebSocket(`${school.address.replace('http', 'ws')}${path}`, { origin });
    socket.once('open', () => resolve(socket)).once('error', () => resolve(undefined));
  });

it('tells the desk’s news to no page of another site', async () => {
  expect(await opened('/desk/page', 'https://example.com')).toBeUndefined();
  // The same path opens for the school's own origin, so the refusal above is due to the origin and
  // not to the path.
  const own = await opened('/desk/page', school.address);
  expect(own).toBeDefined();
  own?.close();
});

describe('nonsense stops no school:', () => {
  // Any answer shows that the process still runs: an exception that nobody caught in a socket
  // handler would have ended it.
  const isOpen = async () => (await fetch(`${school.address}/icon.svg`)).status;

  // A lone % makes `decodeURIComponent` throw, and // is no valid URL even with a base.
  it.each(['/websocket/wsMessage/%', '//'])('a socket at %s', async (path) => {
    // The handshake is written by hand on a bare connection, so the path arrives exactly as it
    // stands here.
    const stream = connect(school.port);
    stream.write(`GET ${path} HTTP/1.1\r\nHost: school\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n`);
    // Without `resume` nobody would read the stream, and its close might never be reported.
    await new Promise((resolve) => stream.once('close', resolve).resume());
    expect(await isOpen()).toBe(200);
  });

  it.each([
    ['/desk/page', '{'],
    ['/desk/page', '{"do":"drop","mac":"unknown"}'],
    ['/desk/phone', 'null'],
  ])('%s hears %s', async (path, message) => {
    const socket = (await opened(path))!;
    socket.send(message);
    // Frames arrive in order, so the pong to a ping sent after the message tells that the message
    // has been taken in.
    await new Promise((resolve) => socket.once('pong', resolve).ping());
    expect(await isOpen()).toBe(200);
    socket.close();
  });
});

it('has no other page frame the app', async () => {
  const { headers } = await fetch(`${school.address}/teacher/`);
  expect(headers.get('Content-Security-Policy')).toBe("frame-ancestors 'self'");
});

it('hands out an uploaded web page without the rights of the app’s own', async () => {
  const device = await new TestDevice(school, 'parent').signIn('13900000001');
  const form = new FormData();
  form.append('files', new File(['<script>parent.steal()</script>'], 'a.html', { type: 'text/html' }));
  // This call doesn't go through the device, so its token is added by hand.
  const headers = { Authorization: device.token };
  const uploaded = await fetch(`${school.address}/oew/api/zuul/osmdb/fileRest/uploadPics`, {
    method: 'POST',
    headers,
    body: form,
  });
  const { data } = (await uploaded.json()) as { data: [string] };
  // Fetched without a token: knowing the address is enough.
  const file = await fetch(data[0]);
  expect(await file.text()).toContain('steal');
  // The content comes back unchanged; it is the bare `sandbox` that keeps its scripts from running
  // and gives the page an origin of its own.
  expect(file.headers.get('Content-Security-Policy')).toBe('sandbox');
});
