import { drawInk } from '../../drawings/inkPicture';
import { pageHeight, pageWidth, ruling } from '../../drawings/sheet';
import { handwrite } from '../../pens/handwriting';
import { studentId } from '../classes';
import { balls } from '../exercises/numbers';
import { organIds } from '../organs';
import type { Stores } from '../stores';
import { placed, red, type MarkInBox } from './marks';
import { workId } from './workId';

const writer = studentId(organIds.first, 35, 7);
const comment = '还有两个都是白球的情况';

/** Where the lines of a worked answer stand in its box, under two lines of text. */
const line = (number: number) => 270 + (number - 1) * ruling;

/** Beside the verdicts of questions 7 and 8, so that there is one mark of each kind. */
const remarks: MarkInBox[][] = [
  [
    {
      className: 'Mark4Rect',
      type: 'work_mark_icon_xuebadaan',
      x: 1500,
      y: 560,
      width: 200,
      height: 170,
      color: red,
      score: 15,
    },
  ],
  [
    { className: 'MarkLine', type: 'cp_icon_zhixian1', x: 100, y: line(2) - 6, width: 720, height: 40, lineColor: red },
    {
      className: 'MarkEllipse',
      type: 'cp_icon_tuoyuan1',
      x: 715,
      y: line(3) - 110,
      width: 240,
      height: 160,
      ellipseColor: red,
    },
    { className: 'Rect', x: 90, y: line(1) - 90, width: 1400, height: 100, color: '#0096FF', lineWidth: 1 },
    {
      className: 'Brush',
      x: 0,
      y: 0,
      color: red,
      lineWidth: 2,
      pointArray: Array.from({ length: 80 }, (_, place) => ({
        x: 110 + place * 12,
        y: line(4) + 22 + Math.sin(place / 2) * 10,
      })),
    },
    { className: 'Text', content: comment, fontSize: 70, fontColor: red, x: 100, y: line(5) },
  ],
];

/** 陈晨's test as it came back: remarks on its second page, and a photo of his draft with the teacher's note. */
export function seedMarkedTest({ db, files }: Stores) {
  const test = workId('九年级数学阶段检测');
  const boxes = db.boxes.of(test).slice(-remarks.length);
  boxes.forEach((box, place) => {
    const { marks } = db.boxMarks.of(test).find((each) => each.boxId === box.id && each.studentId === writer)!;
    marks.push(...placed(box, remarks[place]!));
  });

  const ruled = Array.from({ length: 14 }, (_, place) => ({ x: 200, y: 300 + place * ruling, width: pageWidth - 400 }));
  const area = { x: 0, y: 0, width: pageWidth, height: pageHeight / 2 };
  const photo = (note: string) =>
    files.addLater('image/png', 'png', () =>
      drawInk(area, {
        ruled,
        written: handwrite(writer, `第8题\n${balls[0].wrong}`, ruled),
        marked: handwrite('王芳', note, ruled.slice(6)),
      }),
    );
  const { photos } = db.handIns.of(test).find((handIn) => handIn.studentId === writer)!;
  photos.push({ id: db.newId(), path: photo(''), markedPath: photo(comment) });
}
