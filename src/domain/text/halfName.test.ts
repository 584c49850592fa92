/*
 * Checks that only the first character of a name stays readable.
 */
import { halfName } from './halfName';

it('halves a name by characters, also those that take two code units', () => {
  expect(['张三丰', '𠮷田', '李𪚥', ''].map((name) => halfName(name))).toEqual(['张**', '𠮷*', '李*', '']);
});
