/*
 * Runs the desk's page. It holds the latest pens and sheets that the socket brought, next to what
 * the user chose, and draws from these. Touches of the paper, the card and the tools become
 * requests through `say`; the state of a pen is not changed here but comes back as news, which
 * `show` draws. Ink is no part of that news, so `look` asks for it by sheet and pen. `connect`
 * runs last, when all handlers are set, and again after each loss of the socket.
 */
import type { DeskNews, DeskRequest, DeskSheet, PenState } from '../order';
import { Card } from './card';
import { Paper } from './paper';
import { showPens } from './penList';

const find = <T extends HTMLElement>(selector: string) => document.querySelector<T>(selector)!;
const reconnectAfter = 1000;
const fullPage = 3000;

let socket: WebSocket;
let pens: PenState[] = [];
let sheets: DeskSheet[] = [];
let chosen = '';
let isFree = false;

const sheetList = find<HTMLSelectElement>('#sheet');
const search = find<HTMLInputElement>('#search');
const battery = find<HTMLInputElement>('#battery');
const sheet = () => sheets[sheetList.selectedIndex]!;
/**
 * A request made while the socket is not open is dropped, not queued.
 */
const say = (request: DeskRequest) => socket.readyState === WebSocket.OPEN && socket.send(JSON.stringify(request));

/**
 * Giving false keeps the paper from drawing ink for a pen that is off or not chosen. Otherwise the
 * stroke shows at once, without waiting for an answer.
 */
const paper = new Paper((points, goesOn) => {
  if (!pens.find(({ mac, isOn }) => mac === chosen && isOn)) return false;
  const { pi, pt } = sheet();
  say({ mac: chosen, do: 'write', writing: { pi, pt, points, goesOn } });
  return true;
});

/**
 * A single point on the field's own page stands for the touch, so a command travels the same way
 * as writing.
 */
const card = new Card(({ pi, pt }) => say({ mac: chosen, do: 'write', writing: { pi, pt, points: [[20, 20]] } }));

function look() {
  if (!sheets.length) return;
  const { pi, pt, picture } = sheet();
  // This empties the paper; the answer to the request below fills it again. With no pen chosen it
  // stays empty.
  paper.show(picture);
  if (chosen) say({ do: 'look', mac: chosen, pi, pt });
}

function show() {
  const pen = pens.find(({ mac }) => mac === chosen);
  showPens(pens, { search: search.value, isFree }, chosen, (mac) => {
    chosen = mac;
    show();
    look();
  });
  find('#inUse').ariaPressed = String(!isFree);
  find('#free').ariaPressed = String(isFree);
  card.inkIs(pen?.isOn ? pen.ink : undefined);
  if (pen) paper.ink = pen.ink;
  find('#tools').hidden = !pen;
  const hint = find('#hint');
  hint.hidden = !!pen?.isOn;
  hint.textContent = pen ? '这支笔已关机，请先打开电源' : '选一支笔，就可以在纸上书写';
  find<HTMLInputElement>('#power').checked = !!pen?.isOn;
  // News may arrive while the user is moving the slider, and would pull it back under the hand.
  if (document.activeElement !== battery) battery.value = String(pen?.battery ?? 0);
  find('.battery output').textContent = `${battery.value}%`;
}

function showSheets({ sheets: all, fields }: Extract<DeskNews, { is: 'sheets' }>) {
  // New options reset the selection, so the place is kept across a reconnection. At first it is
  // -1, which becomes 0.
  const before = sheetList.selectedIndex;
  sheets = all;
  sheetList.replaceChildren(...all.map(({ name }) => new Option(name)));
  sheetList.selectedIndex = Math.max(before, 0);
  // The student number is no touch command: it is typed into the `#number` form.
  card.show(fields.filter(({ name }) => name !== '学号'));
  look();
}

function connect() {
  // Replacing `http` also turns `https` into `wss`.
  socket = new WebSocket(`${location.origin.replace('http', 'ws')}/desk/page`);
  socket.onopen = () => void (find('#lost').hidden = true);
  socket.onclose = () => {
    find('#lost').hidden = false;
    // Each failed attempt closes its socket too, so this repeats every second until one succeeds;
    // the desk then sends sheets and pens afresh.
    setTimeout(connect, reconnectAfter);
  };
  socket.onmessage = ({ data }) => {
    const news = JSON.parse(String(data)) as DeskNews;
    if (news.is === 'sheets') showSheets(news);
    else if (news.is === 'ink') {
      // An answer may arrive after the user has moved on to another pen or page, and is then
      // ignored.
      if (news.mac === chosen && news.pi === sheet().pi) paper.inkIs(news.strokes);
    } else {
      pens = news.pens;
      show();
    }
  };
}

function turn(step: number) {
  // The length is added because a remainder can be negative: from the first of 12 sheets, one step
  // back gives (0 - 1 + 12) % 12 = 11, the last.
  sheetList.selectedIndex = (sheetList.selectedIndex + step + sheets.length) % sheets.length;
  look();
}

function list(free: boolean) {
  isFree = free;
  // A search overrides the choice of list, so a leftover one would hide the change.
  search.value = '';
  show();
}

find('#inUse').onclick = () => list(false);
find('#free').onclick = () => list(true);
search.oninput = show;
sheetList.onchange = look;
find('#previous').onclick = () => turn(-1);
find('#next').onclick = () => turn(1);
find('#power').onchange = (event) => say({ mac: chosen, do: 'switch', on: (event.target as HTMLInputElement).checked });
find('#drop').onclick = () => say({ mac: chosen, do: 'drop' });
battery.onchange = () => say({ mac: chosen, do: 'battery', battery: Number(battery.value) });
find('#remember').onclick = () => {
  const { pi, pt } = sheet();
  say({ mac: chosen, do: 'remember', pi, pt, points: fullPage });
  // The socket keeps the order of messages, so this asks for the ink after the request above was
  // carried out.
  look();
};
find('#newPaper').onclick = () => {
  const { pi, pt } = sheet();
  if (chosen) say({ mac: chosen, do: 'newPaper', pi, pt });
  look();
};
find<HTMLFormElement>('#number').onsubmit = (event) => {
  // Submitting would load the page anew and lose the chosen pen and sheet.
  event.preventDefault();
  const field = find<HTMLInputElement>('#number input');
  say({ mac: chosen, do: 'writeNumber', number: field.value });
  field.value = '';
};

connect();
