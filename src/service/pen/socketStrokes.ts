/*
 * Takes in strokes that arrive over the socket for as long as the listener is registered. A
 * message with a stroke list can go two ways: its first stroke updates the air classroom state,
 * and the whole message, unless it bears the signed-in user's own id, passes through a temporary
 * file into the pen module.
 */
import type { StrokeForm } from '@/domain/pens/stroke';
import { insertPointData } from '@/pen/penService';
import { writeStream } from '@/platform/logs/logs';
import { strokeFiles } from '@/platform/pen/strokeFiles';
import { liveStrokes, socketAddListener, socketRemoveListener, type SocketMessage } from '@/service/socket';
import { getLoginStatus } from '@/store/loginState';
import { logEnable } from '@/store/serverType';
import { changeSocketStrokeData } from '@/store/slices/airClassroom';
import { dispatch } from '@/store/store';

type StrokeMessage = SocketMessage & Partial<StrokeForm>;

const methods = [liveStrokes];

/** A host's pen module doesn't say when it has read a file. */
const readingTime = 10_000;

async function insert(text: string) {
  const path = await strokeFiles.write(text);
  // The timer is set before the insert, so the file is deleted even if the insert fails.
  setTimeout(() => void strokeFiles.delete(path), readingTime);
  await insertPointData(path);
}

/** What others write right now goes among this device's points, where the open pages see it. */
function takeStrokes(message: SocketMessage) {
  const { userOrStudentId, studentStrokes } = message as StrokeMessage;
  if (!Array.isArray(studentStrokes)) return;
  const [first] = studentStrokes;
  const text = JSON.stringify(message);
  if (logEnable) void writeStream({ key: 'socket_stroke_data', value: text });
  // The first stroke alone decides here; an empty list skips the dispatch, but the message is
  // still inserted below.
  if (userOrStudentId && first && Number(first.ig) !== 1) {
    const { pi, pt } = first;
    dispatch(changeSocketStrokeData({ studentId: userOrStudentId, pi, pt, ignorePageId: false }));
  }
  if (userOrStudentId !== getLoginStatus().user?.id) void insert(text).catch(() => undefined);
}

export function listenForStrokes() {
  socketAddListener(methods, takeStrokes);
  return () => socketRemoveListener(methods);
}
