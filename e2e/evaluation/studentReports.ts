/*
 * Steps and dates shared by the journeys through student reports.
 */
import { formatDate } from '@/domain/time/time';
import type { Device } from '../fixtures';

/**
 * Gives milliseconds in local time; parts left out are 0, so daysAgo(1, 0) is yesterday's
 * midnight.
 */
export function daysAgo(days: number, ...time: [hours: number, minutes?: number, seconds?: number]) {
  const date = new Date();
  date.setDate(date.getDate() - days);
  return date.setHours(time[0], time[1] ?? 0, time[2] ?? 0, 0);
}

export async function openPortrait(device: Device, kind: string) {
  await device.button('用户画像').click();
  await device.tap(kind);
}

/**
 * Both ends are pressed, even when they are the same day.
 */
export async function chooseDays(device: Device, from: number, to: number) {
  await device.tap('请选择查询日期');
  for (const days of [from, to]) await device.button(formatDate(daysAgo(days, 0), 'yyyy-MM-dd')).click();
  await device.tap('保存');
}
