import { pairingCodeOf } from '@/domain/pens/pen';
import type { PenState } from '../order';

const text = (name: 'span' | 'small', content: string, className = '') =>
  Object.assign(document.createElement(name), { textContent: content, className });

function stateOf({ isOn, isConnected, waiting }: PenState) {
  const state = isConnected ? '已连接' : isOn ? '已开机' : '已关机';
  return text('small', state, isConnected ? 'on' : waiting ? 'waiting' : '');
}

/** Pens that are on, and whatever the search finds among the others. */
export function showPens(pens: readonly PenState[], search: string, chosen: string, choose: (mac: string) => void) {
  const wanted = search.trim().toUpperCase();
  const found = pens.filter((pen) =>
    wanted ? pen.holder?.includes(wanted) || pairingCodeOf(pen.mac).includes(wanted) : pen.isOn || pen.mac === chosen,
  );
  const rows = found.map((pen) => {
    const button = document.createElement('button');
    button.ariaPressed = String(pen.mac === chosen);
    button.onclick = () => choose(pen.mac);
    const details = `${pairingCodeOf(pen.mac)} · ${pen.battery}%`;
    button.append(
      text('span', pen.holder ?? '未绑定'),
      stateOf(pen),
      text('small', details),
      text('small', pen.waiting ? `${pen.waiting}点待收` : '', 'waiting'),
    );
    const row = document.createElement('li');
    row.append(button);
    return row;
  });
  const none = Object.assign(document.createElement('li'), { textContent: '没有找到智能笔', className: 'none' });
  document.querySelector('#pens')!.replaceChildren(...(rows.length > 0 ? rows : [none]));
}
