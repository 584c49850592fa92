import { PenMap } from './penMap';

test('new rows replace those of their class only, and the latest word on a pen counts', () => {
  const pens = new PenMap();
  pens.setClass('34', { A: 'anna', B: 'ben' });
  pens.setClass('35', { C: 'carl', D: 'dora' });
  pens.setClass('34', { A: 'anna', D: 'ben' });
  expect(pens.byPen()).toEqual({ A: 'anna', C: 'carl', D: 'ben' });
});

test('a pen that the user has bound is the user’s, whatever a class’s rows say', () => {
  const pens = new PenMap();
  pens.setOwn('teacher', ['A', 'T']);
  pens.setClass('34', { A: 'anna', B: 'ben' });
  expect(pens.byPen()).toEqual({ A: 'teacher', B: 'ben', T: 'teacher' });
  expect(Object.fromEntries(pens.byWriter())).toEqual({ teacher: 'A', ben: 'B' });
});
