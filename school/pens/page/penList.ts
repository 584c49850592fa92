/*
 * Draws the list of pens. `showPens` filters and sorts them and makes a button for each, which
 * hands the pen's mac to `choose`. Nothing is kept between calls: the caller passes pens, filter
 * and choice each time, and the rows are made anew.
 */
import { pairingCodeOf } from '@/domain/pens/pen';
import type { PenState } from '../order';

const text = (name: 'span' | 'small', content: string, className = '') =>
  Object.assign(document.createElement(name), { textContent: content, className });

function stateOf({ isOn, isConnected, waiting }: PenState) {
  const state = isConnected ? '已连接' : isOn ? '已开机' : '已关机';
  // Waiting points mark the state only while no app is connected.
  return text('small', state, isConnected ? 'on' : waiting ? 'waiting' : '');
}

interface PenFilter {
  search: string;
  /** The pens that are nobody's, in place of those that are on. */
  isFree: boolean;
}

function isShown(pen: PenState, { search, isFree }: PenFilter, chosen: string) {
  const wanted = search.trim().toUpperCase();
  // A search sets the filter aside, so it also finds pens that are off. Pairing codes are compared
  // in capitals: " ab1 " looks for "AB1".
  if (wanted) return pen.holder?.includes(wanted) || pairingCodeOf(pen.mac).includes(wanted);
  // The chosen pen stays in the list when it is switched off, so that it can be switched on again.
  return isFree ? !pen.holder : pen.isOn || pen.mac === chosen;
}

function whoseOf({ holder, signIn }: PenState) {
  if (!holder) return '开机后，在应用中输入配对码绑定';
  return signIn ? `登录：${signIn}` : '还没有账号，可由老师收作业';
}

/** A search looks among all pens. Those that an app uses come first: a narrow window shows only a few. */
export function showPens(pens: readonly PenState[], filter: PenFilter, chosen: string, choose: (mac: string) => void) {
  // `filter` gives a new array, so sorting leaves the caller's alone. The sort is stable: pens
  // that are equally connected keep their order, and rows don't jump at each news.
  const found = pens
    .filter((pen) => isShown(pen, filter, chosen))
    .sort((one, other) => Number(other.isConnected) - Number(one.isConnected));
  const rows = found.map((pen) => {
    const button = document.createElement('button');
    button.ariaPressed = String(pen.mac === chosen);
    button.onclick = () => choose(pen.mac);
    const details = `配对码 ${pairingCodeOf(pen.mac)} · ${pen.battery}%`;
    button.append(
      text('span', pen.holder ?? '未绑定'),
      stateOf(pen),
      text('small', whoseOf(pen), 'wide'),
      text('small', details),
      text('small', pen.waiting ? `${pen.waiting}点待收` : '', 'waiting'),
    );
    if (pen.isOn && !pen.isConnected)
      button.append(text('small', '未连接应用，笔迹先存在笔里', pen.waiting ? 'wide waiting' : 'wide'));
    const row = document.createElement('li');
    row.append(button);
    return row;
  });
  const none = Object.assign(document.createElement('li'), { textContent: '没有找到智能笔', className: 'none' });
  document.querySelector('#pens')!.replaceChildren(...(rows.length > 0 ? rows : [none]));
}
