import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type WebSocket } from 'ws';
import { bodyLimits } from '../plain/bodyLimits';
import type { Session } from './session';

/** The open websockets of the signed-in users; a user has one a device. */
export class Sockets {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: bodyLimits.call });
  private readonly open = new Map<WebSocket, Session>();

  constructor(private readonly textOf: (message: object) => string) {}

  accept(request: IncomingMessage, stream: Duplex, head: Buffer, session: Session, onFrame: (text: string) => void) {
    this.server.handleUpgrade(request, stream, head, (socket) => {
      this.open.set(socket, session);
      socket.on('message', (data) => onFrame(String(data)));
      socket.on('close', () => this.open.delete(socket));
      // A socket that breaks is closed right after.
      socket.on('error', () => undefined);
    });
  }

  /** Gives the number of devices that the message went to. */
  send(userId: string, message: { method: string }): number {
    return this.sendTo((session) => session.userId === userId, message);
  }

  sendTo<Message extends { method: string }>(isReceiver: (session: Session) => boolean, message: Message): number {
    const receivers = [...this.open].filter(([, session]) => isReceiver(session));
    for (const [socket] of receivers) socket.send(this.textOf(message));
    return receivers.length;
  }

  /** Those of one user, or every one. */
  closeAll(userId?: string) {
    for (const [socket, session] of this.open) {
      if (userId && session.userId !== userId) continue;
      socket.terminate();
      this.open.delete(socket);
    }
  }
}
