/*
 * Shows the camera's picture in a video element and, while `active`, has a frame of it read for a
 * code every 250 ms. Texts from `given.codes` reach the same `onCode`, without the check for
 * repeats.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { given } from './phone.web';
import type { QrScannerProps } from './QrScanner';
import { readCode } from './readCode.web';

const readingInterval = 250;

export function QrScanner({ onCode, active, style }: QrScannerProps) {
  const video = useRef<HTMLVideoElement>(null);
  // Holds the newest `onCode`, so that a new callback on a render doesn't restart the timer.
  const tell = useRef(onCode);
  useEffect(() => {
    tell.current = onCode;
  });

  useEffect(() => {
    const screen = video.current;
    const camera = navigator.mediaDevices?.getUserMedia({ video: { facingMode: 'environment' } });
    camera?.then(
      (stream) => screen && (screen.srcObject = stream),
      () => undefined,
    );
    // Stopping waits on the same promise, so a camera granted only after unmounting is turned off
    // too.
    return () => void camera?.then((stream) => stream.getTracks().forEach((track) => track.stop())).catch(() => undefined);
  }, []);

  useEffect(() => {
    if (!active) return;
    const endGiven = given.codes.take((text) => tell.current(text));
    // Successive readings A, A, none, A call `onCode` twice: a repeat is skipped, but an empty
    // reading clears `last`.
    let last = '';
    const timer = setInterval(async () => {
      const view = video.current;
      // The width is 0 until the stream's dimensions are known.
      if (!view?.videoWidth) return;
      const text = await readCode(view, view.videoWidth, view.videoHeight);
      if (text && text !== last) tell.current(text);
      last = text;
    }, readingInterval);
    return () => {
      endGiven();
      clearInterval(timer);
    };
  }, [active]);

  return (
    <View style={style}>
      <video ref={video} autoPlay muted playsInline style={{ width: '100%', height: '100%', objectFit: 'cover' }} />
    </View>
  );
}
