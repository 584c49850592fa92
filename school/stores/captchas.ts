import { randomInt, randomUUID } from 'node:crypto';
import type { Point } from '@/domain/point';
import { Refusal } from '../plain/refusal';
import type { Codes } from './codes';

interface Captcha {
  picture: string;
  /** Where the words stand, in the order in which they are to be tapped. */
  targets: Point[];
  solved: boolean;
}

const width = 600;
const height = 360;
/** Furthest tap from the middle of a character. */
const reach = 40;
const wordCount = 3;
/** Sends within ten minutes from which a number needs a captcha. */
const manySends = 5;
const characters = [...'天地人山水火木金土日月星云雨风花草鸟鱼石'];
const colours = ['#d4572a', '#1f7a8c', '#6a4c93', '#2f855a', '#b7791f', '#c53030'];

/** Pictures with scattered characters, some of which are to be tapped in order. */
export class Captchas {
  private readonly drawn = new Map<string, Captcha>();

  isNeeded = (codes: Codes, mobile: string) => codes.recentSends(mobile).length >= manySends;

  /** Refuses a code request that needs a captcha and brings no solved one; a solved one is good once. */
  check(codes: Codes, mobile: string, id: string | undefined) {
    const isSolved = this.drawn.get(id ?? '')?.solved === true;
    if (this.isNeeded(codes, mobile) && !isSolved) throw new Refusal('请先完成图形验证', 221040);
    this.drawn.delete(id ?? '');
  }

  draw(origin: string) {
    const shuffled = characters.toSorted(() => randomInt(3) - 1).slice(0, 6);
    const places = shuffled.map((character, index) => ({
      character,
      x: 100 + (index % 3) * 200 + randomInt(-40, 41),
      y: 95 + Math.floor(index / 3) * 170 + randomInt(-35, 36),
    }));
    const texts = places.map(({ character, x, y }, index) => {
      const turn = `rotate(${randomInt(-35, 36)} ${x} ${y})`;
      return `<text x="${x}" y="${y + 22}" fill="${colours[index]}" transform="${turn}">${character}</text>`;
    });
    const lines = Array.from({ length: 8 }, (_, index) => {
      const ends = `x1="0" y1="${randomInt(height)}" x2="${width}" y2="${randomInt(height)}"`;
      return `<line ${ends} stroke="${colours[index % colours.length]}" opacity="0.25" stroke-width="3"/>`;
    });
    const id = randomUUID();
    const wanted = places.slice(0, wordCount);
    this.drawn.set(id, {
      picture:
        `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-size="60" font-weight="bold" ` +
        `text-anchor="middle"><rect width="100%" height="100%" fill="#eef4f8"/>${lines.join('')}${texts.join('')}</svg>`,
      targets: wanted,
      solved: false,
    });
    return { id, url: `${origin}/captcha/${id}.svg`, words: wanted.map(({ character }) => character) };
  }

  picture = (id: string) => this.drawn.get(id)?.picture;

  solve(id: string, taps: Point[]): true {
    const captcha = this.drawn.get(id);
    const isRight =
      captcha?.targets.length === taps.length &&
      captcha.targets.every(({ x, y }, index) => Math.hypot(x - taps[index]!.x, y - taps[index]!.y) <= reach);
    if (!captcha || !isRight) {
      this.drawn.delete(id);
      throw new Refusal('验证失败，请重新点击', 221041);
    }
    captcha.solved = true;
    return true;
  }
}
