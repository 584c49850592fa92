import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react';
import { Animated, Image, StyleSheet, type ViewStyle } from 'react-native';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { Layer } from '@/platform/input/Layer';
import { useNativeDriver } from '@/platform/views/animation';
import { toast_images } from '@/ui/images';
import { CoveredContext } from '@/ui/layout/MenuLayer';
import { isBlocking, leaveTime, openPopups, type OpenPopup } from './openPopups';
import { PopupBoundary } from './PopupBoundary';
import { TapBesideContext } from './TapBesideContext';

const enterTime = 160;
/** Of its darkness that a popup adds above another: six of them would leave the screen black. */
const stackedShare = 0.4;

/** Draws the open popups above the app, the later ones on top: a toast covers no question that follows it. */
export function PopupHost({ children }: { children?: ReactNode }) {
  const popups = useSyncExternalStore(openPopups.subscribe, openPopups.all);
  const top = popups.findLastIndex(isBlocking);
  const firstDark = popups.findIndex((popup) => isBlocking(popup) && popup.alpha > 0);
  return (
    <>
      <Layer covered={top >= 0} style={styles.app}>
        <CoveredContext value={top >= 0}>{children}</CoveredContext>
      </Layer>
      {/* Loaded beforehand: most failures are told when the network is gone. */}
      <Image source={toast_images[2]} style={styles.unseen} />
      {popups.map((popup, index) => (
        <PopupBoundary key={popup.id} close={() => openPopups.hide(popup.name)}>
          <Popup popup={popup} covered={index < top} isStacked={firstDark >= 0 && index > firstDark} />
        </PopupBoundary>
      ))}
    </>
  );
}

function Popup({ popup, covered, isStacked }: { popup: OpenPopup; covered: boolean; isStacked: boolean }) {
  const { kind, name, closable, leaving, Component, x, y } = popup;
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
        {kind === 'toast' ? (
          <Component />
        ) : (
          <Layer covered={covered} pointerEvents="box-none">
            <Component />
          </Layer>
        )}
      </Animated.View>
    );
  }
  const alpha = popup.alpha * (isStacked ? stackedShare : 1);
  const tapBeside = closable ? () => openPopups.hide(name) : undefined;
  const rise = kind === 'sheet' ? shown.interpolate({ inputRange: [0, 1], outputRange: [60, 0] }) : 0;
  return (
    <Layer
      covered={covered || leaving}
      style={styles.layer}
      role="dialog"
      aria-modal={!covered}
      pointerEvents={leaving ? 'none' : 'auto'}
    >
      <BackKeyCloses name={name} />
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0,0,0,${alpha})`, opacity: shown }]} />
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.content, { opacity: shown, transform: [{ translateY: rise }] }]}
        pointerEvents="box-none"
      >
        <CoveredContext value={covered}>
          <TapBesideContext value={tapBeside}>
            <Component />
          </TapBesideContext>
        </CoveredContext>
      </Animated.View>
    </Layer>
  );
}

/** What the back key does unless the popup's content says otherwise; mounted before it, so asked after it. */
function BackKeyCloses({ name }: { name: string }) {
  useBackKeyCloses(() => openPopups.hide(name));
  return null;
}

const styles = StyleSheet.create({
  app: { flex: 1 },
  layer: { position: 'absolute', inset: 0 },
  // On screens of low resolution a browser would paint black behind round corners; 'transform' would blur the texts.
  content: { willChange: 'opacity' } as ViewStyle,
  floating: { position: 'absolute' },
  unseen: { position: 'absolute', width: 0, height: 0 },
});
