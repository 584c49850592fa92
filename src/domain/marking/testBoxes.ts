import { markOf, movedTo, touchAt, type Surface } from './drawing';
import { pageFrame } from './frames';
import type { BoxResult } from './userMark';

/** 200 by 100 units of the view, 50 from the page's corner. */
export const boxOf = (id = 'box', yqId = 'question', userMarkDomain?: BoxResult) => ({
  id,
  yqId,
  topx: 100,
  topy: 100,
  bottomx: 500,
  bottomy: 300,
  pageId: 1201,
  paperType: 'Paper_A4P',
  userMarkDomain,
});

/** What a tool leaves when a finger goes through these points. */
export function drawn(tool: number, way: number[][] = [[100, 100]], changes: Partial<Surface> = {}) {
  const surface = { frame: pageFrame, boxes: [boxOf()], scale: 2, growth: 1, ...changes };
  const [start, ...moves] = way.map(([x, y]) => ({ x: x!, y: y! }));
  const touch = touchAt(surface, start!);
  const ended = touch && moves.reduce((before, point) => movedTo(surface, before, point), touch);
  return ended && markOf(surface, ended, { tool, color: '#0000FF', chance: () => 0.95 });
}
