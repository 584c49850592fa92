/*
 * Plays a video with controls of its own in place of the native ones. VideoView finds the address,
 * Playing owns the player and decides when the controls show, and Controls with its SeekBar steers
 * that player. Position and play state come back through the player's events, not through state
 * kept here. Touches on the controls are passed up to Playing, which then restarts the time until
 * they leave.
 */
import { useEvent, useEventListener } from 'expo';
import { VideoView as Picture, useVideoPlayer, type VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { clamp } from '@/domain/numbers';
import { clock } from '@/domain/time/time';
import { useAddress } from '@/platform/files/useAddress';

interface VideoViewProps {
  /** Web address or file path of an mp4 video. */
  source: string;
  onLoadStart?: () => void;
  /** The first frame is on screen. */
  onReady?: () => void;
  onError?: () => void;
  /** The controls over the picture have come or gone; they are there at first. */
  onControls?: (shown: boolean) => void;
  /** Whether the controls have a button that stops the video and goes on. */
  canPause?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The controls leave this long after the last touch, in milliseconds. */
const controlsTime = 4000;

/** Plays a video at once; a tap brings its controls or sends them away. */
export function VideoView(props: VideoViewProps) {
  const address = useAddress(props.source, props.onError);
  // The key mounts Playing anew for another address, with a fresh player and the controls shown.
  // Without an address there is just the black frame.
  return address ? <Playing key={address} {...props} source={address} /> : <View style={[styles.frame, props.style]} />;
}

function Playing({ source, onLoadStart, onReady, onError, onControls, canPause = true, style }: VideoViewProps) {
  const player = useVideoPlayer(source, (fresh) => {
    // In seconds. The player sends no timeUpdate by default, and the clock and the bar would stand
    // still.
    fresh.timeUpdateEventInterval = 0.25;
    fresh.play();
  });
  // Its value is never displayed: a change merely runs the hiding effect again.
  const [touched, setTouched] = useState(0);
  const [shown, setShown] = useState(true);
  // The effect events reach the newest callbacks, so a parent that passes new functions on each
  // render doesn't set off the effects.
  const tellStart = useEffectEvent(() => onLoadStart?.());
  const tellControls = useEffectEvent(() => onControls?.(shown));

  useEffect(() => void tellStart(), []);
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onError?.();
  });
  // Runs after the first render too, so the parent is told of the controls at the start.
  useEffect(() => void tellControls(), [shown]);
  // Each touch clears the old timer and starts a full one: touched at 3 seconds, the controls
  // leave at 7 instead of 4.
  useEffect(() => {
    if (!shown) return;
    const timer = setTimeout(() => setShown(false), controlsTime);
    return () => clearTimeout(timer);
  }, [shown, touched]);

  return (
    <View style={[styles.frame, style]}>
      <Picture
        player={player}
        nativeControls={false}
        contentFit="contain"
        onFirstFrameRender={() => {
          // A browser's player forgets what it was told before it had a view.
          player.play();
          onReady?.();
        }}
        style={styles.picture}
      />
      <Pressable accessibilityLabel="播放控制" style={StyleSheet.absoluteFill} onPress={() => setShown(!shown)} />
      {shown && <Controls player={player} canPause={canPause} onTouch={() => setTouched(Date.now())} />}
    </View>
  );
}

interface ControlsProps {
  player: VideoPlayer;
  canPause: boolean;
  onTouch: () => void;
}

const icons = { play: 'M4 2 L18 10 L4 18 Z', pause: 'M3 2 H8 V18 H3 Z M12 2 H17 V18 H12 Z' };

/**
 * Mounted anew each time the controls appear, so the first values are read from the player until
 * its events arrive.
 */
function Controls({ player, canPause, onTouch }: ControlsProps) {
  const currentTime = useEvent(player, 'timeUpdate')?.currentTime ?? player.currentTime;
  const { isPlaying } = useEvent(player, 'playingChange', { isPlaying: player.playing });
  // An unknown length, such as NaN, becomes 0, which the bar and toggle take as not known yet.
  const duration = player.duration || 0;

  // At the end of the video, play has nothing left to show, so replay starts it from the
  // beginning. With the length still 0 that case is passed over and play is called.
  function toggle() {
    onTouch();
    if (isPlaying) player.pause();
    else if (duration && currentTime >= duration) player.replay();
    else player.play();
  }
  // Takes a part from 0 to 1: 0.25 of an 80-second video jumps to second 20.
  function seek(part: number) {
    onTouch();
    player.currentTime = part * duration;
    // Without the button nothing else would start a video that has ended.
    if (!canPause) player.play();
  }
  return (
    <View style={styles.controls}>
      {canPause && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isPlaying ? '暂停' : '播放'}
          hitSlop={12}
          onPress={toggle}
        >
          <Svg width={20} height={20}>
            <Path d={isPlaying ? icons.pause : icons.play} fill="#FFFFFF" />
          </Svg>
        </Pressable>
      )}
      <Text style={styles.time}>{clock(currentTime)}</Text>
      <SeekBar part={duration ? Math.min(currentTime / duration, 1) : 0} onSeek={seek} />
      <Text style={styles.time}>{clock(duration)}</Text>
    </View>
  );
}

/**
 * Turns a touch into a part of the bar's width. Track and knob take no pointer events, so
 * locationX is measured from the touch area and not from one of them.
 */
function SeekBar({ part, onSeek }: { part: number; onSeek: (part: number) => void }) {
  // Starts at 1 so that nothing is divided by zero before the layout is known.
  const [width, setWidth] = useState(1);
  // On a bar 200 wide, 150 gives 0.75, and a finger dragged past the end to 230 still gives 1.
  const seek = (x: number) => onSeek(clamp(x / width, 0, 1));
  return (
    <View
      accessibilityRole="adjustable"
      accessibilityLabel="播放进度"
      style={styles.seekArea}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderGrant={({ nativeEvent }) => seek(nativeEvent.locationX)}
      onResponderMove={({ nativeEvent }) => seek(nativeEvent.locationX)}
    >
      <View style={styles.track} pointerEvents="none">
        <View style={[styles.played, { width: `${part * 100}%` }]} />
      </View>
      <View style={[styles.knob, { left: `${part * 100}%` }]} pointerEvents="none" />
    </View>
  );
}

const green = '#2BC06A';

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: '#000000' },
  picture: { width: '100%', height: '100%' },
  controls: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  time: { color: '#FFFFFF', fontSize: 12, fontVariant: ['tabular-nums'] },
  seekArea: { flex: 1, height: 28, justifyContent: 'center' },
  track: { height: 3, borderRadius: 2, backgroundColor: 'rgba(255,255,255,0.35)' },
  played: { height: 3, borderRadius: 2, backgroundColor: green },
  knob: { position: 'absolute', width: 14, height: 14, marginLeft: -7, borderRadius: 7, backgroundColor: green },
});
