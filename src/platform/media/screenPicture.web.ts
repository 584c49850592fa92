import { delay } from '@/domain/time/time';
import { drawnElement } from './drawnElement.web';
import { tellRecordingEnded } from './recorder';

/** What the app shows, as a stream of one size however the window turns. */
export interface ScreenPicture {
  track: MediaStreamTrack;
  end(): void;
}

interface Source {
  framesPerSecond: number;
  frame(): Promise<{ image: CanvasImageSource; width: number; height: number }>;
  end(): void;
}

const longestSide = 1280;

async function ownTab(): Promise<Source> {
  const framesPerSecond = 15;
  const wish = { video: { frameRate: framesPerSecond }, audio: false, preferCurrentTab: true };
  const stream = await navigator.mediaDevices.getDisplayMedia(wish);
  const end = () => stream.getTracks().forEach((track) => track.stop());
  stream.getVideoTracks()[0]?.addEventListener('ended', tellRecordingEnded);
  const video = Object.assign(document.createElement('video'), { muted: true, playsInline: true, srcObject: stream });
  // A tab that stands still may send no picture at all, and the video would wait for its first one for ever.
  const stir = document.body.animate({ opacity: [1, 0.99] }, { duration: 200, iterations: Infinity });
  try {
    await video.play();
  } catch (failure) {
    end();
    throw failure;
  } finally {
    stir.cancel();
  }
  return {
    framesPerSecond,
    frame: async () => ({ image: video, width: video.videoWidth, height: video.videoHeight }),
    end,
  };
}

/** For browsers that can't capture a tab, as on phones: the page is drawn once more, which takes its time. */
function redrawnPage(): Source {
  async function frame() {
    const image = await drawnElement(document.body);
    return { image, width: image.width, height: image.height };
  }
  return { framesPerSecond: 2, frame, end: () => undefined };
}

/** H.264 takes even sizes only. */
function canvasForWindow() {
  const scale = Math.min(devicePixelRatio, longestSide / Math.max(innerWidth, innerHeight));
  const even = (length: number) => 2 * Math.floor((length * scale) / 2);
  return Object.assign(document.createElement('canvas'), { width: even(innerWidth), height: even(innerHeight) });
}

/** Rejects when the user refuses. */
export async function openScreenPicture(): Promise<ScreenPicture> {
  const source = await ('getDisplayMedia' in navigator.mediaDevices ? ownTab() : redrawnPage());
  const canvas = canvasForWindow();
  const brush = canvas.getContext('2d', { alpha: false })!;
  const track = canvas.captureStream().getVideoTracks()[0]!;

  async function paint() {
    const { image, width, height } = await source.frame();
    const scale = Math.min(canvas.width / width, canvas.height / height);
    const wide = width * scale;
    const high = height * scale;
    brush.fillRect(0, 0, canvas.width, canvas.height);
    brush.drawImage(image, (canvas.width - wide) / 2, (canvas.height - high) / 2, wide, high);
  }
  async function keepPainting() {
    // A frame that fails leaves the one before it on show.
    while (track.readyState === 'live') await Promise.allSettled([paint(), delay(1000 / source.framesPerSecond)]);
  }
  // Otherwise the video would begin in black, for as long as a slow source needs for its first picture.
  await paint().catch(() => undefined);
  void keepPainting();

  return {
    track,
    end() {
      track.stop();
      source.end();
    },
  };
}
