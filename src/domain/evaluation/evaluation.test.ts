/*
 * Checks how report periods are chosen, named and turned into time bounds, and how scores become
 * texts and chart bars. Taps go through `spanAfterTap` into a span, the span into a `WeekInfo`,
 * and that back into a span, so the week tests cover the whole round trip. The period tests start
 * from `firstPeriod()` and override what they need, which shows that the mode decides which choice
 * counts.
 */
import { begunMonths, firstPeriod, historyBounds, PeriodMode, pillText, reportBounds, requestList } from './period';
import { isAskable, timeChips, TimeType } from './reportTime';
import { rateBar, rateKinds, scoreBars, scoreLabel, starsOf } from './studentReports';
import { comparisonOf, rankingLines, scoreText } from './tables';
import { noSpan, spanAfterTap } from './tappedSpan';
import { spanOfWeekInfo, weekInfoOfSpan } from './weekSpan';

/**
 * A date with a time but no offset is read as local time, as the code under test does with its own
 * dates, so the expectations hold in whatever time zone the tests run. A bare date would be read
 * as UTC.
 */
const at = (text: string) => new Date(text).getTime();

test('days step back over the end of a month, and a value counts only for its own kind', () => {
  // Half past midnight on 1 March: one day back must land on 28 February, and the value is the
  // day's last second, whatever the hour now.
  const days = timeChips(TimeType.day, 0, new Date(2026, 2, 1, 0, 30));
  expect(days.slice(0, 2)).toEqual([
    { name: '03.01', value: at('2026-03-01T23:59:59') },
    { name: '02.28', value: at('2026-02-28T23:59:59') },
  ]);
  expect(timeChips(TimeType.week)).toEqual([]);
  // 0 means no choice. 12 fits both a week and a month, 13 just a week, and a timestamp just a
  // day.
  const askable = (timeType: TimeType) =>
    [0, 12, 13, days[0]!.value].filter((timeValue) => isAskable({ timeType, timeValue }));
  expect([TimeType.day, TimeType.week, TimeType.month].map(askable)).toEqual([[days[0]!.value], [12, 13], [12]]);
});

// Columns are the cells tapped, the taps still held and the ends of the span. A third tap starts a
// new span at 8; tapping 3 again clears the taps but leaves the ends at 3 and 5.
test.each([
  [
    [5, 3],
    [5, 3],
    [3, 5],
  ],
  [[5, 3, 8], [8], [8, 8]],
  [[3, 5, 3], [], [3, 5]],
  [[4, 4], [], [4, 4]],
])('taps on %j', (tapped, taps, ends) => {
  expect(tapped.reduce(spanAfterTap, noSpan)).toEqual({ taps, ends });
});

test('a span of weeks is found again in its own term only', () => {
  // Week 2 begins at 20 and week 4 ends at 49 when the term begins at 0. Another `begin` gives the
  // same week numbers with other times.
  const termFrom = (begin: number) =>
    [1, 2, 3, 4].map((week) => ({
      week,
      schoolYear: 2025,
      semester: 1,
      beginTime: begin + week * 10,
      endTime: begin + week * 10 + 9,
    }));
  const weekInfo = weekInfoOfSpan([4, 2].reduce(spanAfterTap, noSpan), termFrom(0));
  expect(weekInfo).toEqual({ beginTime: 20, endTime: 49, beginWeek: 2, endWeek: 4, weekData: termFrom(0).slice(1) });
  expect(spanOfWeekInfo(weekInfo, termFrom(0)).ends).toEqual([2, 4]);
  // The weeks from 100 on share no time with the choice, so no span is found and nothing is
  // selected, though weeks 2 to 4 exist there too.
  expect(weekInfoOfSpan(spanOfWeekInfo(weekInfo, termFrom(100)), termFrom(100))).toBeUndefined();
});

test('weeks keep the name of their term when another is looked at', () => {
  const terms = ['上学期', '下学期'].map((name, place) => ({ name, semester: place + 1, beginTime: 0, endTime: 1 }));
  const years = [{ name: '2025-2026学年', schoolYear: 2025, sememsters: terms }];
  const weekInfo = { beginTime: 0, endTime: 1, beginWeek: 2, endWeek: 4, weekData: [] };
  const weekTerm = { yearIndex: 0, semesterIndex: 0 };
  // The term looked at is the second, while the weeks were picked in the first; the text for weeks
  // must follow `weekTerm`.
  const period = { ...firstPeriod(), semesterIndex: 1, weekInfo, weekTerm };
  const texts = [PeriodMode.weeks, PeriodMode.term].map((mode) => pillText({ ...period, mode }, years));
  expect(texts).toEqual(['2025-2026学年 - 上学期 - 第2-4周', '2025-2026学年 - 下学期']);
});

test('a span of months and a single day become bounds, lists and texts', () => {
  const period = { ...firstPeriod(), natureYear: 2025, monthSpan: { minMonth: 3, maxMonth: 5 } };
  // The mode is still days and no range is chosen, so the month span must not leak into the
  // bounds.
  expect(reportBounds(period, [])).toBeUndefined();
  const months = { ...period, mode: PeriodMode.months };
  expect(reportBounds(months, [])).toEqual({
    beginTime: at('2025-03-01T00:00'),
    endTime: at('2025-05-31T23:59:59.999'),
  });
  // For months the end keeps its time of day and moves from 31 May to 1 June.
  expect(historyBounds(months, [])?.endTime).toBe(at('2025-06-01T23:59:59.999'));
  expect(requestList(months)).toMatchObject([
    { month: 3 },
    { month: 4, endTime: at('2025-04-30T23:59:59.999') },
    { month: 5 },
  ]);
  expect(pillText(months, [])).toBe('2025-3月-2025-5月');
  const day = { ...period, range: { startDate: '2025-12-31', endDate: '2025-12-31' } };
  // For days the end becomes one second past midnight of the next day, here across the end of the
  // year.
  expect(historyBounds(day, [])).toEqual({ beginTime: at('2025-12-31T00:00'), endTime: at('2026-01-01T00:00:01') });
  expect(begunMonths(2026, at('2026-03-01T00:00'))).toEqual([3, 2, 1]);
});

test('figures may come as texts, or not at all', () => {
  // "12.5%" has a point but is no number, so it stays as it came; 85 has no point and gets no
  // decimals.
  expect([85.5, '85.333', 85, '12.5%', null].map(scoreText)).toEqual(['85.50', '85.33', '85', '12.5%', '']);
  expect(
    comparisonOf({
      headers: ['班级', 'A', 'B'],
      datas: [
        ['一班', 80],
        ['二班', 70, 60],
      ],
    }).seriesTotal,
  ).toEqual([
    [80, 70],
    [undefined, 60],
  ]);
  const score = { evalScore: { score: 90.456 } };
  expect(
    rankingLines({ teamName: '1队', student: { name: '甲', ...score }, students: [{ name: '乙', ...score }] }, true),
  ).toEqual({
    title: '1队   分',
    leader: '师傅  甲90.46',
    members: ['徒弟  ', '乙90.46   '],
  });
  // A half star rounds down to 0 but still counts as a rating, whereas 0 itself is none.
  expect([2.9, 7, 0.5, 0, undefined].map(starsOf)).toEqual([2, 5, 0, undefined, undefined]);
});

test('a day and a term are named alike, however the school writes them', () => {
  const day = new Date(2026, 2, 15).getTime();
  const days = [day, String(day), '2026-03-15', '2026/03/15 08:00:00'];
  expect(new Set(days.map((dateStr) => scoreLabel({ dateStr }, PeriodMode.days)))).toEqual(new Set(['3.15']));
  const term = scoreLabel({ evalSchoolYear: { schoolYear: 2026, semester: '1' } }, PeriodMode.term);
  expect(term).toBe('2026上学期');
});

test('a deviation is signed, never "-0.00", and a gap without the student’s figure', () => {
  // 79.999 against 80 is -0.001, which rounds to zero and must lose its sign. The third score is
  // missing and leaves a gap; the fourth has no average and is measured against 0.
  const own = [{ score: 60 }, { score: '79.999' }, {}, { score: 5 }];
  const bars = scoreBars({ studentEveryScores: own, avgEveryScores: [{ score: 72.5 }, { score: 80 }, { score: 1 }] });
  expect(bars.map(({ value, label }) => [value, label.position])).toEqual([
    ['-12.50', 'bottom'],
    ['0.00', 'top'],
    [undefined, 'top'],
    ['5.00', 'top'],
  ]);
  // 80 lies 7.50 above the class's 72.5. A rate of -1 means nothing was asked and draws a flat
  // bar, unlike a missing row.
  const rows = [{ jyCorrectRate: 80 }, { jyCorrectRate: -1 }, undefined];
  expect(rows.map((row) => rateBar(rateKinds[1], { classJyCorrectRate: 72.5 }, row).value)).toEqual([
    '7.50',
    0,
    undefined,
  ]);
});
