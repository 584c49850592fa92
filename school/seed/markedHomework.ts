/*
 * Seeds one student's test page as it looks after marking: pen strokes for two answers and the
 * teacher's marks on top. The strokes come from a simulated pen, which writes both answers before
 * its ink is stored. Strokes and marks carry the same student and page, and that is what brings
 * them together.
 */
import { paper } from '../drawings/worksheet';
import { homework } from '../pens/homework';
import { SimulatedPen } from '../pens/simulatedPen';
import type { Database } from '../records/database';
import type { Strokes } from '../records/strokes';
import type { PageMark } from '../records/works';
import { studentId } from './classes';
import { organIds } from './organs';

/** The second page of a test, as one child handed it in. */
const page = { pageId: 1207, paperType: paper.paperType };
/**
 * The student whom `seedFamilies` renames and entrusts to a parent, and for whom `seedLessons` has
 * a comment video, so these belong to one story.
 */
const writer = studentId(organIds.first, 35, 7);
/** Of a pen that lies unused in its box. */
const mac = 'AA:BB:CC:00:12:2D';

/** How much each answer has, and where its first line stands, in millimetres. */
const answers: [points: number, top: number][] = [
  [7200, 71],
  [8900, 163],
];

/**
 * Marks name their colour differently by kind: `color`, `ellipseColor`, `lineColor` or
 * `fontColor`.
 */
const red = '#FF0400';
/**
 * Ties a mark to its question on this page: 7 gives '1207-7'.
 */
const question = (num: number) => ({ qbtId: `${page.pageId}-${num}` });

/** One of each kind. */
const marks: Omit<PageMark, 'id' | 'studentId' | 'pageId' | 'paperType'>[] = [
  { className: 'Mark', type: 'right4', px: 1890, py: 1180, width: 200, height: 200, score: 15, ...question(7) },
  { className: 'Score', px: 2090, py: 1230, width: 110, height: 110, score: 15, color: red, ...question(7) },
  {
    className: 'Mark4Rect',
    type: 'work_mark_icon_xuebadaan',
    px: 1640,
    py: 1190,
    width: 200,
    height: 170,
    color: red,
    ...question(7),
  },
  {
    className: 'MarkEllipse',
    type: 'cp_icon_tuoyuan1',
    px: 1250,
    py: 1880,
    width: 300,
    height: 200,
    ellipseColor: red,
    ...question(8),
  },
  {
    className: 'MarkLine',
    type: 'cp_icon_zhixian1',
    px: 300,
    py: 2070,
    width: 640,
    height: 40,
    lineColor: red,
    ...question(8),
  },
  { className: 'Rect', px: 1500, py: 2110, width: 420, height: 90, color: '#0096FF', lineWidth: 1, ...question(8) },
  {
    ...{ className: 'Brush', px: 220, py: 1700, color: red, lineWidth: 2, ...question(8) },
    points: Array.from({ length: 60 }, (_, place) => ({ x: 120 + place * 12, y: 600 + Math.sin(place / 2) * 14 })),
  },
  {
    className: 'Text',
    content: '还有两个都是白球的情况',
    fontSize: 70,
    fontColor: red,
    px: 300,
    py: 2560,
    ...question(8),
  },
  { className: 'Mark', type: 'fault2', px: 1890, py: 2440, width: 200, height: 200, score: 8, ...question(8) },
  { className: 'Score', px: 2090, py: 2490, width: 110, height: 110, score: 8, color: red, ...question(8) },
];

/** Homework that comes back from the teacher, to look at without having written any. */
export function seedMarkedHomework(db: Database, strokes: Strokes) {
  const pen = new SimulatedPen({ mac, name: 'HC-P20' }, '1.2.0');
  // One pen writes both answers, so its ink holds them in this order, and it may be read only
  // after the loop.
  for (const [count, top] of answers)
    for (const points of homework(count, top)) pen.write({ pi: page.pageId, pt: paper.paperTypeInt, points });
  strokes.add(
    writer,
    pen.ink.map((run) => ({ ...run, tk: 1, fc: 1, ig: 0 })),
  );
  // Student, page and paper are added here, which is why the list of marks leaves them out. Each
  // mark gets a fresh id, so a second call would add them all again.
  for (const mark of marks) db.marks.add({ id: db.newId(), studentId: writer, ...page, ...mark });
}
