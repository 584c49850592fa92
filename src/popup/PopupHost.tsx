import { useEffect, useState, useSyncExternalStore } from 'react';
import { Animated, Image, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBackKey } from '@/platform/input/backKey';
import { useNativeDriver } from '@/platform/views/animation';
import { toast_images } from '@/ui/images';
import { leaveTime, openPopups, type OpenPopup } from './openPopups';
import { PopupBoundary } from './PopupBoundary';

const enterTime = 160;

/** Draws the open popups above the app, the later ones on top: a toast covers no question that follows it. */
export function PopupHost() {
  const popups = useSyncExternalStore(openPopups.subscribe, openPopups.all);
  return (
    <>
      {/* Loaded beforehand: most failures are told when the network is gone. */}
      <Image source={toast_images[2]} style={styles.unseen} />
      {popups.map((popup) => (
        <PopupBoundary key={popup.id} name={popup.name}>
          <Popup popup={popup} />
        </PopupBoundary>
      ))}
    </>
  );
}

function Popup({ popup }: { popup: OpenPopup }) {
  const { kind, name, alpha, closable, leaving, Component, x, y } = popup;
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(shown, {
      toValue: leaving ? 0 : 1,
      duration: leaving ? leaveTime : enterTime,
      useNativeDriver,
    }).start();
  }, [leaving, shown]);

  if (kind === 'toast' || kind === 'global') {
    const place = kind === 'global' ? { left: x, top: y } : StyleSheet.absoluteFill;
    return (
      <Animated.View
        style={[styles.floating, place, { opacity: shown }]}
        pointerEvents={kind === 'toast' ? 'none' : 'box-none'}
        role={kind === 'toast' ? 'status' : undefined}
      >
        <Component />
      </Animated.View>
    );
  }
  const rise = kind === 'sheet' ? shown.interpolate({ inputRange: [0, 1], outputRange: [60, 0] }) : 0;
  return (
    <View style={styles.layer} role="dialog" aria-modal pointerEvents={leaving ? 'none' : 'auto'}>
      <BackKeyCloses name={name} />
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0,0,0,${alpha})`, opacity: shown }]} />
      {closable && (
        <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭" onPress={() => openPopups.hide(name)} />
      )}
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.content, { opacity: shown, transform: [{ translateY: rise }] }]}
        pointerEvents="box-none"
      >
        <Component />
      </Animated.View>
    </View>
  );
}

/** What the back key does unless the popup's content says otherwise; mounted before it, so asked after it. */
function BackKeyCloses({ name }: { name: string }) {
  useBackKey(() => {
    openPopups.hide(name);
    return true;
  });
  return null;
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0 },
  // On screens of low resolution a browser would paint black behind round corners; 'transform' would blur the texts.
  content: { willChange: 'opacity' } as ViewStyle,
  floating: { position: 'absolute' },
  unseen: { position: 'absolute', width: 0, height: 0 },
});
