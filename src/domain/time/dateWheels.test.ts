/*
 * Checks which values the wheels offer under bounds, and which date comes out when one wheel is
 * turned. Dates are read from and written back to text, both in local time.
 */
import { dateWheels, turnWheel } from './dateWheels';
import { formatDate } from './time';

const at = (text: string) => new Date(text.replace(' ', 'T'));
const textOf = (date: Date) => formatDate(date, 'yyyy-MM-dd HH:mm');
const march = at('2024-03-31 08:07');

const ends = (date: Date, bounds = {}) =>
  dateWheels(date, 'datetime', bounds).map(({ texts }) => [texts[0], texts.at(-1)]);

test('the wheels offer what the bounds leave, and no day that the month lacks', () => {
  expect(ends(at('2024-02-10 00:00'))).toEqual([
    ['2000年', '2049年'],
    ['01月', '12月'],
    ['01日', '29日'],
    ['00时', '23时'],
    ['00分', '59分'],
  ]);
  const bounds = { minimumDate: at('2024-03-31 08:05'), maximumDate: at('2025-06-01 12:00') };
  // Each unit starts at the minimum because all greater units equal it. The maximum limits only
  // the years, since 2024 is not 2025.
  expect(ends(march, bounds)).toEqual([
    ['2024年', '2025年'],
    ['03月', '12月'],
    ['31日', '31日'],
    ['08时', '23时'],
    ['05分', '59分'],
  ]);
  expect(ends(at('2025-06-01 12:00'), bounds).slice(1)).toEqual([
    ['01月', '06月'],
    ['01日', '01日'],
    ['00时', '12时'],
    ['00分', '00分'],
  ]);
  // 2020 is moved to the minimum first, so it doesn't stretch the years.
  expect(ends(at('2020-01-01 00:00'), bounds)[0]).toEqual(['2024年', '2025年']);
});

// Day 1 would give 08:07, before the minimum, so 12:30 comes back.
test.each([
  ['a shorter month takes its last day', 1, 2, {}, '2024-02-29 08:07'],
  [
    'the minimum holds for what the other wheels still say',
    2,
    1,
    { minimumDate: at('2024-03-01 12:30') },
    '2024-03-01 12:30',
  ],
  ['the maximum, too', 0, 2025, { maximumDate: at('2025-01-15 00:00') }, '2025-01-15 00:00'],
])('%s', (_, unit, value, bounds, expected) => {
  expect(textOf(turnWheel(march, unit, value, bounds))).toBe(expected);
});
