/*
 * Simulates smart pens over two kinds of WebSocket: phones scan for pens and connect to them,
 * while desk pages order what a hand does with them. Both work on one map of pens, kept by mac and
 * made at first use. Phone messages come in through `hear` and orders through `carryOut`; changes
 * go out through `tellAll`, which gathers them behind one timer until `tellNow` informs the
 * scanning phones and the open pages. A link has two ends, `phone.pen` and the pen's `say`, so it
 * must be ended through `cut`, which sees to both.
 */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type WebSocket } from 'ws';
import type { FromDesk, ToDesk } from '@/domain/pens/deskMessage';
import { cardPaper, functionCard } from '../catalogues/functionPages';
import { isFromOtherPage } from '../plain/isFromOtherPage';
import type { Database } from '../records/database';
import { accountIdsOf } from '../rules/account/families';
import { pictureOfPage } from '../rules/pages/pagePictures';
import type { School } from '../school';
import { homework } from './homework';
import type { DeskNews, DeskRequest, DeskSheet, PenOrder, PenState } from './order';
import { SimulatedPen } from './simulatedPen';

interface Phone {
  say(message: FromDesk): void;
  isScanning: boolean;
  pen?: SimulatedPen;
}

/**
 * Milliseconds from the first change to the news that covers it and whatever follows in between.
 */
const newsAfter = 100;

/** What makes no sense is passed over: the pens of all others lie on the same desk. */
function listen<Message>(socket: WebSocket, take: (message: Message) => unknown) {
  socket.on('message', (data) => {
    // The `try` spans `take` as well, so an order that throws halfway is logged like broken JSON
    // and the socket stays open. The cast checks nothing.
    try {
      take(JSON.parse(String(data)) as Message);
    } catch (failure) {
      console.warn('The desk was told nonsense', failure);
    }
  });
}

/** A parent's number where there is one; accounts without a number have one that begins with "9". */
function signInOf(db: Database, holderId: string): string | undefined {
  const accounts = accountIdsOf(db, holderId).flatMap((id) => db.accounts.find(id) ?? []);
  const withNumber = accounts.find(({ mobile }) => !mobile.startsWith('9'));
  const name = withNumber?.mobile ?? accounts[0]?.username;
  // Without any account `name` is undefined and is returned as it is, so `accounts[0]!` is read
  // only where an account exists.
  return name && `${accounts[0]!.realm === 'teacher' ? '教师端' : '学生端'} ${name}`;
}

/** The desk of the local build: pens within reach of every phone, and the pages on which people write with them. */
export class Desk {
  /**
   * Opens no port of its own: connections reach it through `accept`.
   */
  private readonly server = new WebSocketServer({ noServer: true });
  private pens = new Map<string, SimulatedPen>();
  private readonly phones = new Set<Phone>();
  private readonly watchers = new Set<(news: DeskNews) => void>();
  private news?: ReturnType<typeof setTimeout>;

  constructor(private readonly school: School) {}

  closeAll() {
    for (const socket of this.server.clients) socket.terminate();
  }

  reset() {
    this.closeAll();
    // The close handlers of the ended sockets run later and cut the old pens, which their phones
    // still refer to. The next use of a mac makes a fresh pen.
    this.pens = new Map();
  }

  /** Gives false when the address is none of the desk's. */
  accept(request: IncomingMessage, stream: Duplex, head: Buffer, path: string): boolean {
    // The handler is later called without `this`, which works because `servePhone` and `servePage`
    // are arrow properties; as plain methods they would lose the desk.
    const serve = { '/desk/phone': this.servePhone, '/desk/page': this.servePage }[path];
    if (!serve) return false;
    if (isFromOtherPage(request)) throw new Error('The desk listens to its own page and to the apps only');
    this.server.handleUpgrade(request, stream, head, (socket) => {
      // A socket that breaks is closed right after.
      socket.on('error', () => undefined);
      serve(socket);
    });
    return true;
  }

  carryOut(order: PenOrder) {
    const pen = this.penOf(order.mac);
    switch (order.do) {
      case 'write':
        pen.write(order.writing);
        break;
      case 'writeNumber':
        // Noted before the pen writes, so the number already stands when a phone asks to have the
        // writing read.
        this.school.recognised.lastNumber = order.number;
        pen.writeNumber(order.number);
        break;
      case 'remember':
        // The order's `points` is a count. `homework` turns it into strokes that add up to that
        // count, and each stroke takes the count's place in what the pen remembers.
        for (const points of homework(order.points)) pen.remember({ ...order, points });
        pen.sendPortion();
        break;
      case 'switch':
        pen.isOn = order.on;
        // A pen that goes off must lose its phone too, or it would still count as connected.
        if (!order.on) this.cut(pen);
        break;
      case 'drop':
        this.cut(pen);
        break;
      case 'battery':
        pen.battery = order.battery;
        // Only a connected pen has `say`; otherwise the level is just kept.
        pen.say?.({ is: 'battery', battery: order.battery });
        break;
      case 'newPaper':
        // Empties and refills the same array. Only strokes that match in both `pi` and `pt` go: an
        // order for 7 and 2 leaves those on 7 and 3.
        pen.ink.splice(0, Infinity, ...pen.ink.filter(({ pi, pt }) => pi !== order.pi || pt !== order.pt));
    }
    this.tellAll();
  }

  /** For journeys: each pen that was used, with the calls that the phone made since it connected. */
  report() {
    return [...this.pens.values()].map((pen) => ({
      ...this.stateOf(pen),
      calls: pen.calls,
      written: pen.written(),
    }));
  }

  private penOf(mac: string): SimulatedPen {
    // One object per mac, so ink, switch and link last from one order to the next until `reset`.
    const known = this.pens.get(mac);
    if (known) return known;
    const { name, firmware } = this.school.db.pens.get(mac);
    const pen = new SimulatedPen({ mac, name }, firmware);
    this.pens.set(mac, pen);
    return pen;
  }

  /** Pens that belong to somebody lie switched on. */
  private isOn = (pen: SimulatedPen) => pen.isOn ?? this.school.db.pens.find(pen.pen.mac)?.holderId !== undefined;

  private stateOf(pen: SimulatedPen): PenState {
    const { students, accounts, pens } = this.school.db;
    const holderId = pens.find(pen.pen.mac)?.holderId;
    const holder = (students.find(holderId) ?? accounts.find(holderId))?.name;
    const { battery, waiting, chosenInk: ink } = pen;
    const signIn = holderId && signInOf(this.school.db, holderId);
    return {
      ...pen.pen,
      holder,
      signIn,
      ink,
      isOn: this.isOn(pen),
      isConnected: pen.say !== undefined,
      battery,
      waiting,
    };
  }

  /**
   * Goes by the records, so pens that nobody has touched yet are made here and listed too.
   */
  private allPens = () => this.school.db.pens.all().map(({ mac }) => this.penOf(mac));

  private tellPhone(phone: Phone) {
    if (phone.isScanning)
      phone.say({
        is: 'found',
        pens: this.allPens()
          .filter(this.isOn)
          .map(({ pen }) => pen),
      });
  }

  /** Soon, and once for all that happens until then. */
  private tellAll() {
    // A pending timer is not pushed back: changes at 0, 30 and 90 ms share the news at 100 ms, and
    // steady writing can't hold it off.
    this.news ??= setTimeout(() => this.tellNow(), newsAfter);
  }

  private tellNow() {
    // Cleared first, so that a change from here on starts a new round.
    this.news = undefined;
    for (const phone of this.phones) this.tellPhone(phone);
    const pens = this.watchers.size > 0 ? this.allPens().map((pen) => this.stateOf(pen)) : [];
    for (const tell of this.watchers) tell({ is: 'pens', pens });
  }

  private cut(pen: SimulatedPen) {
    // A phone that kept the pen could go on changing its ink or updating it after the link had
    // ended.
    for (const phone of this.phones) if (phone.pen === pen) phone.pen = undefined;
    pen.disconnect();
  }

  private readonly servePhone = (socket: WebSocket) => {
    const phone: Phone = { isScanning: false, say: (message) => socket.send(JSON.stringify(message)) };
    this.phones.add(phone);
    listen<ToDesk>(socket, (message) => this.hear(phone, message));
    socket.on('close', () => {
      this.phones.delete(phone);
      // Without this the pen would stay taken, and `connect` would refuse every other phone.
      if (phone.pen) this.cut(phone.pen);
      this.tellAll();
    });
  };

  private hear(phone: Phone, message: ToDesk) {
    switch (message.do) {
      case 'scan':
        phone.isScanning = message.on;
        return this.tellPhone(phone);
      case 'connect': {
        // Looked up in the records first, so that an unknown mac gives no answer and makes no pen.
        const pen = this.school.db.pens.find(message.mac) && this.penOf(message.mac);
        // A pen that is off doesn't answer.
        if (!pen || !this.isOn(pen)) return undefined;
        // A pen has one link at a time. This comes before the phone's old pen is cut, so a phone
        // that is refused keeps the pen it had.
        if (pen.say) return phone.say({ is: 'refused', mac: message.mac });
        if (phone.pen) this.cut(phone.pen);
        phone.pen = pen;
        pen.connect(phone.say);
        return this.tellAll();
      }
      case 'disconnect':
        if (phone.pen) this.cut(phone.pen);
        return this.tellAll();
      case 'stored':
        // Goes by mac and not by `phone.pen`, so points can be confirmed after the link broke. A
        // mac without a pen here is passed over.
        this.pens.get(message.mac)?.forget(message.numbers);
        return this.tellAll();
      case 'read':
        // Where the phone has no pen, or the pen no number at that place, the last number stays.
        this.school.recognised.lastNumber = phone.pen?.numberAt(message.num) ?? this.school.recognised.lastNumber;
        return undefined;
      case 'ink':
        if (phone.pen) phone.pen.chosenInk = { tk: message.tk, fc: message.fc };
        return this.tellAll();
      case 'update':
        return void phone.pen?.update();
      case 'call':
        return void phone.pen?.calls.push({ name: message.name, given: message.given });
    }
  }

  private readonly servePage = (socket: WebSocket) => {
    const tell = (news: DeskNews) => socket.send(JSON.stringify(news));
    this.watchers.add(tell);
    socket.on('close', () => this.watchers.delete(tell));
    listen<DeskRequest>(socket, (request) => {
      if (request.do !== 'look') return this.carryOut(request);
      const { mac, pi, pt } = request;
      // Answers the page that asked and nobody else; looking changes nothing, so no news follows.
      return tell({ is: 'ink', mac, pi, pt, strokes: this.penOf(mac).strokesOn(pi, pt) });
    });
    const fields = functionCard.map(({ pageId, name, ink }) => ({ pi: pageId, pt: cardPaper, name, ink }));
    // Sent once per connection: later news is about pens only, so a page learns of other sheets
    // when it connects again.
    tell({ is: 'sheets', sheets: this.sheets(), fields });
    tell({ is: 'pens', pens: this.allPens().map((pen) => this.stateOf(pen)) });
  };

  private sheets = (): DeskSheet[] =>
    this.school.db.pages.all().map((page) => ({
      pi: page.pageId,
      pt: page.paperTypeInt,
      picture: pictureOfPage(page),
      name: `${page.sheet.title} 第${page.pageNumber}页`,
    }));
}
