/*
 * Gives `PenMap` lists with made-up reading times and checks that these times, not the order of
 * the calls, decide who holds a pen.
 */
import { PenMap } from './penMap';

test('new rows replace those of their class only, and the latest word on a pen counts', () => {
  const pens = new PenMap();
  pens.setClass('34', { A: 'anna', B: 'ben' }, 1);
  pens.setClass('35', { C: 'carl', D: 'dora' }, 2);
  pens.setClass('34', { A: 'anna', D: 'ben' }, 3);
  // D passes from dora (read at 2) to ben (read at 3), and B is gone because the whole list of
  // class 34 was replaced.
  expect(pens.byPen()).toEqual({ A: 'anna', C: 'carl', D: 'ben' });
  // A list that is only shown again is as old as before.
  pens.setClass('35', { C: 'carl', D: 'dora' }, 2);
  expect(pens.byPen()).toEqual({ A: 'anna', C: 'carl', D: 'ben' });
});

test('a pen that the user has bound is the user’s, whatever older rows of a class say', () => {
  const pens = new PenMap();
  pens.setOwn('teacher', ['A', 'T'], 2);
  pens.setClass('34', { A: 'anna', B: 'ben' }, 1);
  expect(pens.byPen()).toEqual({ A: 'teacher', B: 'ben', T: 'teacher' });
  // anna has lost her only pen and drops out; of the teacher's A and T, the first one set is
  // given.
  expect(Object.fromEntries(pens.byWriter())).toEqual({ teacher: 'A', ben: 'B' });
  pens.setClass('34', { T: 'anna' }, 3);
  expect(pens.byPen()).toEqual({ A: 'teacher', T: 'anna' });
});
