/*
 * Draws the function card as groups of buttons and passes each touch on through `onTouch`. `show`
 * makes the buttons and keeps them by field; `inkIs` goes through the same map to enable them and
 * to mark the ink in use, so it has an effect only after `show`.
 */
import { fcColors, inkRow, type Ink } from '@/domain/pens/ink';
import type { DeskField } from '../order';

const captionOf = ({ ink }: DeskField) => (ink?.tk ? '粗细' : ink?.fc ? '颜色' : '批改');

/** The function card below the sheet: a touch of one of its fields is a command. */
export class Card {
  private buttons = new Map<DeskField, HTMLButtonElement>();

  constructor(private readonly onTouch: (field: DeskField) => void) {}

  show(fields: DeskField[]) {
    this.buttons = new Map(fields.map((field) => [field, this.buttonOf(field)]));
    // The set keeps the order of first appearance, so the groups follow the order of the fields.
    const groups = [...new Set(fields.map(captionOf))].map((caption) => {
      const group = Object.assign(document.createElement('div'), { role: 'group', ariaLabel: caption });
      const buttons = fields.filter((field) => captionOf(field) === caption).map((field) => this.buttons.get(field)!);
      group.append(Object.assign(document.createElement('span'), { textContent: caption }), ...buttons);
      return group;
    });
    document.querySelector('#fields')!.replaceChildren(...groups);
  }

  /** Absent: no pen is there to touch the card with. */
  inkIs(chosen: Ink | undefined) {
    for (const [{ ink }, button] of this.buttons) {
      button.disabled = !chosen;
      // A field that sets only `tk` has no `fc` to match, so `{ tk: 2 }` is marked for any colour
      // as long as the thickness is 2.
      if (ink) button.ariaPressed = String(!!chosen && (ink.tk === chosen.tk || ink.fc === chosen.fc));
    }
  }

  private buttonOf(field: DeskField) {
    const { name, ink } = field;
    const button = Object.assign(document.createElement('button'), { textContent: name, title: `功能卡：${name}` });
    if (ink?.fc) button.style.color = fcColors[inkRow(ink.fc)]!;
    button.onclick = () => this.onTouch(field);
    return button;
  }
}
