/*
 * Shows the camera's picture and reports the codes found in it. One effect holds the camera for as
 * long as the component is mounted; the other runs the reading loop only while active, so pausing
 * doesn't restart the camera. A code that stays in view is reported again at each reading.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { given } from '@/platform/device/phone.web';
import type { QrScannerProps } from './QrScanner';
import { readCode } from './readCode.web';

/** Milliseconds from one reading to the next. */
const rest = 200;

export function QrScanner({ onCode, active, style }: QrScannerProps) {
  const [hasCamera, setHasCamera] = useState(true);
  const video = useRef<HTMLVideoElement>(null);
  // Calls the newest onCode without making the reading effect depend on it.
  const tell = useEffectEvent(onCode);

  useEffect(() => {
    const view = video.current!;
    const wanted = { video: { facingMode: 'environment', width: { ideal: 1280 } } };
    const stream = navigator.mediaDevices?.getUserMedia(wanted) ?? Promise.reject(new Error('No camera'));
    stream.then(
      (picture) => (view.srcObject = picture),
      () => setHasCamera(false),
    );
    // Waits for the stream, so a camera granted only after the unmount is switched off too.
    return () =>
      void stream.then(
        (picture) => picture.getTracks().forEach((track) => track.stop()),
        () => undefined,
      );
  }, []);

  useEffect(() => {
    if (!active) return;
    let timer = 0;
    let ended = false;
    async function textInView() {
      const { videoWidth, videoHeight } = video.current!;
      // Without a network the reader may not have come yet: the next look asks for it again.
      return videoWidth ? readCode(video.current!, videoWidth, videoHeight).catch(() => '') : '';
    }
    async function read() {
      // Queued codes go first, one a round; the camera is read when none is left.
      const text = given.codes.shift() ?? (await textInView());
      // Clearing the timer can't stop a reading under way, so its late result is dropped here.
      if (ended) return;
      if (text) tell(text);
      // Set only after a reading has ended, so two never overlap.
      timer = window.setTimeout(read, rest);
    }
    void read();
    return () => {
      ended = true;
      clearTimeout(timer);
    };
  }, [active]);

  return (
    <View style={[styles.view, style]}>
      <video ref={video} autoPlay muted playsInline style={{ width: '100%', height: '100%', objectFit: 'cover' }} />
      {!hasCamera && <Text style={styles.missing}>摄像头不可用，请从相册选择</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { backgroundColor: '#000000', alignItems: 'center', justifyContent: 'center' },
  // Where no toast covers it.
  missing: { position: 'absolute', top: '15%', fontSize: 14, color: '#FFFFFF' },
});
