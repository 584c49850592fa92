/*
 * Sends strokes over a websocket as a parent's app does and checks who hears of them. Four sockets
 * are open at once: the writer, the same account on another device, a teacher of the class and an
 * unrelated teacher. Every socket gathers its messages in a list, and the lists are compared at
 * the end.
 */
import { expect, test } from '@playwright/test';
import { WebSocket } from 'ws';
import type { StrokeRun } from '@/domain/pens/stroke';
import { encodeForm } from '@/domain/text/formCodec';
import { startSchool } from '../../school/server/startSchool';
import { penOf } from '../shared/seeded';
import { signIn } from './people';

/**
 * The four numbers in `points` count as two points in the store, and `pi` and `pt` together make
 * the page name 1203-5. The check of the store below relies on both.
 */
const run: StrokeRun = {
  mac: penOf.陈晨,
  num: 1,
  stroke: 1,
  time: 1,
  pi: 1203,
  pt: 5,
  pw: 210,
  ph: 297,
  points: '2000_3000_10_0',
  tk: 1,
  fc: 1,
  ig: 0,
};

test('live writing reaches the teachers of the class and nobody else, and is stored before', async () => {
  const school = await startSchool();
  const strokes = async () => (await fetch(`${school.address}/control/strokes`)).json();
  const open = async (token: string) => {
    // Replacing `http` by `ws` also turns `https` into `wss`.
    const socket = new WebSocket(`${school.address.replace('http', 'ws')}/websocket/wsMessage/${token}`);
    const messages: { method: string; userOrStudentId: string }[] = [];
    socket.on('message', (data) => {
      const message = JSON.parse(String(data)) as (typeof messages)[0];
      // The first stroke hands the work in, of which the apps hear too.
      if (message.method !== 'clientrefreshRest') messages.push(message);
    });
    // The listener for messages is attached before this wait, so nothing that arrives right after
    // the opening is missed.
    await new Promise((resolve) => socket.once('open', resolve));
    return { socket, messages };
  };
  const parent = await signIn(school.address, 'parent', '13800000002');
  const writer = await open(parent.token);
  const otherDevice = await open((await signIn(school.address, 'parent', '13800000002')).token);
  const teacher = await open((await signIn(school.address, 'teacher', '13800000001')).token);
  const stranger = await open((await signIn(school.address, 'teacher', '13800000013')).token);
  const send = (userOrStudentId: string) =>
    writer.socket.send(
      encodeForm({ method: 'serveraddStudentStrokesWs', strokeV2Form: { userOrStudentId, studentStrokes: [run] } }),
    );

  // A stroke in a foreign name goes first on the same socket. Were it passed on, the teacher's
  // first message would not carry the child's id.
  send('somebody else');
  send(parent.child!);
  await expect.poll(() => teacher.messages.length).toBe(1);
  expect(teacher.messages[0]).toMatchObject({
    method: 'clientqueryNowOneMarkStorke',
    userOrStudentId: parent.child,
    studentStrokes: [run],
  });
  // Asked once, without polling: when the teacher has the message, the stroke must already be in
  // the store.
  expect(await strokes()).toContainEqual(expect.objectContaining({ ownerId: parent.child, page: '1203-5', points: 2 }));
  // In the order writer, other device, stranger: the writer gets no echo, the account's other
  // device gets the stroke once, and the unrelated teacher gets nothing.
  expect([writer, otherDevice, stranger].map(({ messages }) => messages.length)).toEqual([0, 1, 0]);
  await school.close();
});
