/** @jest-environment node */
import { request } from 'node:http';
import { connect } from 'node:net';
import { networkInterfaces } from 'node:os';
import { WebSocket } from 'ws';
import { LinkKind } from '@/domain/research/openCourse';
import { organIds } from '../../seed/organs';
import { recordId } from '../../seed/research/records';
import { startSchool, type RunningSchool } from '../../server/startSchool';
import { TestDevice } from '../../testDevice';

/**
 * Shared by all tests without a reset, so files, records and log entries of earlier tests are
 * still there in later ones.
 */
let school: RunningSchool;
/**
 * Stands in for the built pages: each page is a bare title, and send answers false.
 */
const bundle = { page: async () => '<title></title>', send: async () => false };
beforeAll(async () => void (school = await startSchool({ bundle })));
afterAll(() => school.close());
// What it refuses here it tells of.
beforeEach(() => {
  // Set anew before each test because restoreAllMocks takes the silence away after each.
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
});
afterEach(() => jest.restoreAllMocks());

// A request without an Origin comes from no web page and is let in. Browsers send the text 'null'
// for a page whose origin is opaque, so that must not pass for a missing one. The last case has no
// Origin but a foreign Host, as when another name leads to this machine.
it.each<[visitor: string, headers: Record<string, string>, status: number]>([
  ['this machine', {}, 200],
  ['the page of another site', { Origin: 'https://example.com' }, 403],
  ['a page without a site', { Origin: 'null' }, 403],
  ['whoever comes by another name', { Host: 'school.example.com' }, 403],
])('answers %s, which says %j, at the control door with %i', async (_, headers, status) => {
  // http.request sends the Host header as given. The body is drained with resume, since only the
  // status matters and an unread reply would hold the connection.
  const answered = new Promise((resolve, reject) =>
    request(`${school.address}/control/requests`, { headers }, (reply) => resolve(reply.resume().statusCode))
      .once('error', reject)
      .end(),
  );
  expect(await answered).toBe(status);
});

/**
 * Resolves to undefined when the socket is refused, so a test can expect either outcome without
 * catching an error.
 */
const opened = (path: string, origin?: string) =>
  new Promise<WebSocket | undefined>((resolve) => {
    const socket = new WebSocket(`${school.address.replace('http', 'ws')}${path}`, { origin });
    socket.once('open', () => resolve(socket)).once('error', () => resolve(undefined));
  });

it('tells the desk’s news to no page of another site', async () => {
  expect(await opened('/desk/page', 'https://example.com')).toBeUndefined();
  const own = await opened('/desk/page', school.address);
  expect(own).toBeDefined();
  own?.close();
});

describe('nonsense stops no school:', () => {
  const isOpen = async () => (await fetch(`${school.address}/icon.svg`)).status;

  // A lone % cannot be decoded as a percent escape, and // read as a URL has an empty host. The
  // usual functions throw on both, and an error that nobody catches in an upgrade would end the
  // process.
  it.each(['/websocket/wsMessage/%', '//'])('a socket at %s', async (path) => {
    // Written to a plain connection, so that the path reaches the school exactly as it stands
    // here.
    const stream = connect(school.port);
    stream.write(`GET ${path} HTTP/1.1\r\nHost: school\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n`);
    // Waits for the school to hang up; resume is needed because a stream that nobody reads does
    // not come to its end.
    await new Promise((resolve) => stream.once('close', resolve).resume());
    expect(await isOpen()).toBe(200);
  });

  // Three kinds of nonsense: text that is no JSON, a sound order for a device that does not exist,
  // and JSON that parses to null and so has no fields to read.
  it.each([
    ['/desk/page', '{'],
    ['/desk/page', '{"do":"drop","mac":"unknown"}'],
    ['/desk/phone', 'null'],
  ])('%s hears %s', async (path, message) => {
    const socket = (await opened(path))!;
    socket.send(message);
    // The pong comes after the message was received, so the question that follows is put to a
    // school that has already heard it.
    await new Promise((resolve) => socket.once('pong', resolve).ping());
    expect(await isOpen()).toBe(200);
    socket.close();
  });
});

it('has no other page frame the app', async () => {
  const { headers } = await fetch(`${school.address}/teacher/`);
  // 'self' still lets the app's own pages frame it.
  expect(headers.get('Content-Security-Policy')).toBe("frame-ancestors 'self'");
});

it('hands out an uploaded web page without the rights of the app’s own', async () => {
  const device = await new TestDevice(school).signIn('13800000001', organIds.first);
  // Used twice: as the fields of the upload form, and as the query that finds the link again.
  const attachment = { openCourseId: recordId('期中质量分析会'), type: LinkKind.attachment };
  const form = new FormData();
  for (const [name, value] of Object.entries(attachment)) form.append(name, String(value));
  form.append('file', new File(['<script>parent.steal()</script>'], 'a.html', { type: 'text/html' }));
  await device.get('/qbms/ocSfRest/addOcSf', form);
  const links = await device.get<{ relaUrl: string }[]>('/qbms/ocSfRest/queryOcSfDetails', attachment);
  const file = await fetch(links.at(-1)!.relaUrl);
  expect(await file.text()).toContain('steal');
  // The content is handed out unchanged, script included. A bare sandbox has the browser run no
  // scripts and gives the page an origin of its own, apart from the app's.
  expect(file.headers.get('Content-Security-Policy')).toBe('sandbox');
});

it('is not to be reached over the network', async () => {
  // Expected is a failed connection and not a reply that refuses, so the port must not listen on
  // the card's address at all.
  const outer = Object.values(networkInterfaces())
    .flat()
    .find((card) => card?.family === 'IPv4' && !card.internal);
  // A machine without a network has other addresses of its own.
  await expect(fetch(`http://${outer?.address ?? '127.0.0.2'}:${school.port}/icon.svg`)).rejects.toThrow();
});

it('takes long bodies only with a token, and logs their beginning', async () => {
  const path = '/osmdb/organRest/queryOrgans';
  // Two million characters fail without a token and pass with one; 21 million fail even with one,
  // under a code of their own. The limits must stay on these sides of the two sizes.
  const long = { inviteCode: '1234', filling: 'x'.repeat(2_000_000) };
  expect(await new TestDevice(school).post(path, long)).toMatchObject({ status: 1 });
  const device = await new TestDevice(school).signIn('13800000001');
  expect(await device.post(path, long)).toMatchObject({ status: 0 });
  expect(await device.post(path, { filling: 'x'.repeat(21_000_000) })).toMatchObject({ errCode: 200413 });
  const log = await (await fetch(`${school.address}/control/requests`)).text();
  expect(log).toContain('filling');
  // About 25 million characters were sent in this test alone, so the log can only hold the start
  // of each body.
  expect(log.length).toBeLessThan(100_000);
});

// The file has ten bytes, numbered 0 to 9, and both ends of a range count: 2-4 gives three bytes.
// -2 means the last two, and an end of 99 is cut to 9. A start of 10 lies past the last byte and
// gives 416 with the size alone. A unit other than bytes is ignored, so the whole file comes with
// 200.
it.each([
  ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
  ['bytes=7-', 206, '789', 'bytes 7-9/10'],
  ['bytes=-2', 206, '89', 'bytes 8-9/10'],
  ['bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['bytes=10-', 416, '', 'bytes */10'],
  ['lines=1-2', 200, '0123456789', null],
])('answers the range %s of a file with %i', async (Range, status, text, range) => {
  const device = new TestDevice(school);
  await device.signInByPassword('13800000002', 'abc123');
  const form = new FormData();
  form.append('name', '板书');
  form.append('file', new File(['0123456789'], '板书.pdf'));
  const { pdfUrl } = await device.get<{ pdfUrl: string }>('/qbms/classRecordRest/addOwnClassRecord', form);
  const reply = await fetch(pdfUrl, { headers: { Range } });
  expect([reply.status, await reply.text(), reply.headers.get('Content-Range')]).toEqual([status, text, range]);
  // The length is that of the part and not of the file: '3' for '234'. Characters and bytes are
  // the same number here because the content is plain digits.
  if (text) expect(reply.headers.get('Content-Length')).toBe(String(text.length));
});

it('has no document kept that can change', async () => {
  const device = await new TestDevice(school).signIn('13800000001', organIds.first);
  const [work] = await device.get<{ wordUrl: string }[]>('/qbms/userPeriodRest/queryOwnRecentlyQbsV2');
  const { status, headers } = await fetch(work!.wordUrl, { method: 'HEAD' });
  // no-store makes a browser fetch the document again each time, where a kept copy could show an
  // older state.
  expect([status, headers.get('Cache-Control')]).toEqual([200, 'no-store']);
});
