/*
 * Adds three boxes of 45 pens, two for 第一中学 and one for 第二中学. A group's entry supplies what its
 * pens share, and its holders map gives the few pen numbers that are already bound to somebody.
 */
import type { Database } from '../records/database';
import { studentId } from './classes';
import { organIds } from './organs';
import { teacherId } from './teachers';

const { first, second } = organIds;

interface Group {
  groupNum: string;
  organId: string;
  penBoxId: string;
  /** First pairs of the address; the last is the pen's number. */
  mac: string;
  holders: Record<number, string>;
}

const pensInBox = 45;

const groups: Group[] = [
  {
    groupNum: '12345',
    organId: first,
    penBoxId: 'PB-2024-0012',
    mac: 'AA:BB:CC:00:11',
    holders: { 34: studentId(first, 35, 13) },
  },
  {
    groupNum: '12346',
    organId: first,
    penBoxId: 'PB-2024-0013',
    mac: 'AA:BB:CC:00:12',
    holders: { 1: teacherId('王芳'), 2: teacherId('刘洋'), 7: studentId(first, 35, 7) },
  },
  {
    groupNum: '20001',
    organId: second,
    penBoxId: 'PB-2024-0031',
    mac: 'AA:BB:CC:00:20',
    holders: { 5: studentId(second, 21, 5) },
  },
];

export function seedPens(db: Database) {
  for (const { groupNum, organId, penBoxId, mac: prefix, holders } of groups)
    for (let num = 1; num <= pensInBox; num++) {
      // The pen's number becomes two upper-case hex digits: 34 ends in 22 and 45 in 2D. The result
      // is also the pen's id, so two groups must not share a prefix.
      const mac = `${prefix}:${num.toString(16).padStart(2, '0').toUpperCase()}`;
      // For a pen that nobody holds, holderId and boundAt are left out altogether.
      db.pens.add({
        id: mac,
        mac,
        name: 'HC-P20',
        penBoxId,
        groupNum,
        num,
        groupOrganId: organId,
        firmware: '1.2.0',
        ...(holders[num] && { holderId: holders[num], boundAt: 0 }),
      });
    }
}
