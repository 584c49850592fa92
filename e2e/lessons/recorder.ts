/*
 * Helps the journeys that record lessons: it opens the works, follows and stops the recording, and
 * examines the finished video. The seconds read from the page's timer can be compared with the
 * duration that openVideo reports. openVideo loads the file into a player inside the page, and its
 * functions go on working with that same player.
 */
import type { Page } from '@playwright/test';
import type { MicroLesson } from '@/domain/lessons/microLesson';
import { teacherId } from '../../school/seed/teachers';
import { expect, type Device, type School } from '../fixtures';
import { handWith } from '../shared/hand';
import { homework, penOf } from '../shared/seeded';

export const secondPage = 1202;
export const herPen = (school: School) => handWith(school, penOf.王芳);

const timer = ({ page }: Device) => page.getByRole('timer');
/**
 * Reads minutes and seconds: '01:05' gives 1 * 60 + 5 = 65.
 */
export async function secondsShown(device: Device) {
  const [minutes, seconds] = (await timer(device).innerText()).split(':').map(Number);
  return minutes! * 60 + seconds!;
}
/**
 * Asks for at least that many seconds, as a poll may miss the exact one.
 */
export const clockReaches = (device: Device, seconds: number) =>
  expect.poll(() => secondsShown(device), { intervals: [100], timeout: 40_000 }).toBeGreaterThanOrEqual(seconds);

/** From the home page to a work's card. */
export async function openWorks(device: Device) {
  await device.tap('录制微课');
  await device.tap('作业');
}

export async function openQuestions(device: Device) {
  await openWorks(device);
  await device.pressOn(homework, '按题录制');
}

/**
 * 继续录制 appears once the recording is paused, so the time read after it no longer changes and is
 * the one returned.
 */
export async function pauseAndStop(device: Device) {
  await device.button('暂停录制').click();
  await device.button('继续录制').waitFor();
  const seconds = await secondsShown(device);
  await device.button('停止录制').click();
  return seconds;
}

/** 王芳's lessons at the school, the newest first. */
export async function herLessons(school: School) {
  const her = await school.asTeacher();
  return her.get<MicroLesson[]>('/qbms/microLesson/queryMicroLessonsWithTeacher', { teacherId: teacherId('王芳') });
}

export async function openVideo(page: Page, src: string) {
  // A handle keeps the player in the page for the later calls. Without crossOrigin a video from
  // another origin would bar the canvas from giving out its pixels.
  const video = await page.evaluateHandle(async (src) => {
    const player = Object.assign(document.createElement('video'), { src, crossOrigin: 'anonymous' });
    await new Promise((loaded) => (player.onloadeddata = loaded));
    return player;
  }, src);
  return {
    duration: await video.evaluate(({ duration }) => duration),
    /** How many pixels of a part of the frame at that time are dark. */
    inkAt: (time: number, area: [x: number, y: number, width: number, height: number]) =>
      video.evaluate(
        async (player, { time, area }) => {
          // Setting the time only starts the seek; its event comes later, so the handler on the
          // next line is in time.
          player.currentTime = time;
          await new Promise((sought) => (player.onseeked = sought));
          const brush = new OffscreenCanvas(player.videoWidth, player.videoHeight).getContext('2d')!;
          // On a loaded machine the frame may come after the seek has ended: until then nothing is drawn.
          do {
            await new Promise(requestAnimationFrame);
            brush.drawImage(player, 0, 0);
          } while (brush.getImageData(0, 0, 1, 1).data[3] === 0);
          // Each pixel has four values, and place % 4 === 1 picks the green one, so a pixel counts
          // once: at 100 it is dark, at 255 it isn't.
          return brush.getImageData(...area).data.filter((value, place) => place % 4 === 1 && value < 190).length;
        },
        { time, area },
      ),
    /** From 0 to 1. */
    loudest: () =>
      video.evaluate(async ({ src }) => {
        // Decodes the whole file instead of playing it; the context of one sample serves only as
        // the decoder.
        const bytes = await (await fetch(src)).arrayBuffer();
        const sound = await new OfflineAudioContext(1, 1, 48_000).decodeAudioData(bytes);
        // Takes the highest level of the first channel, starting from 0, which is also the result
        // for silence.
        return sound.getChannelData(0).reduce((most, level) => Math.max(most, level), 0);
      }),
  };
}
