/*
 * Shows one of several pictures over the whole screen, with a swipe to turn, a tap to go back and
 * a long press to offer saving. The wanted place is the viewer's only state of its own, and it is
 * clamped before use, so neither the route's `index` nor a swipe past the end leads outside the
 * list. The shown picture and its direct neighbours stay mounted, the neighbours unseen, so that a
 * turn finds the next one already loading.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { clamp } from '@/domain/numbers';
import { goBack } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { CachedImage } from '@/platform/media/CachedImage';
import { defineSheet } from '@/popup/define';
import { OptionSheet } from '@/popup/sheets/OptionSheet';
import { savePicture } from '@/service/pictures/savePicture';
import { colors } from '@/ui/colors';
import { placeholder_images } from '@/ui/images';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { ZoomView } from '@/ui/pictures/ZoomView';

const openMenu = defineSheet('ImageViewerMenu', OptionSheet);
const shortestSwipe = 50;

function Picture({ uri }: { uri: string }) {
  const { width, height } = useWindowDimensions();
  // An empty `uri` starts out as failed and never mounts `CachedImage`.
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>(uri ? 'loading' : 'failed');
  return (
    <View style={[styles.picture, { width, height }]}>
      {state === 'failed' ? (
        <Image source={placeholder_images[0]} accessibilityLabel="图片加载失败" style={styles.placeholder} />
      ) : (
        <CachedImage
          uri={uri}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
          onLoad={() => setState('loaded')}
          onError={() => setState('failed')}
        />
      )}
      {state === 'loading' && <LoadingImage size={36} tintColor={colors.white} />}
    </View>
  );
}

/** Pictures over the whole screen, to magnify and to save. */
export default function ImageViewer() {
  const { imageUrls, index } = useParams('ImageViewer');
  // Missing addresses become empty strings instead of being dropped, so places and the count still
  // match `imageUrls`; no list at all gives one failed picture.
  const uris = imageUrls?.length ? imageUrls.map((uri) => uri ?? '') : [''];
  // `|| 0` catches NaN; of three pictures, 1.7 gives 1, -1 gives 0 and 5 gives 2.
  const within = (place: number) => clamp(Math.trunc(place) || 0, 0, uris.length - 1);
  const [wanted, show] = useState(index ?? 0);
  const shown = within(wanted);
  const { top } = useSafeAreaInsets();

  function turn(distance: number) {
    // With the second of three pictures shown, a distance of -80 leads to the third and 80 to the
    // first; 50 exactly turns nothing. Counting from the clamped `shown` keeps swipes beyond an
    // end from adding up.
    if (Math.abs(distance) > shortestSwipe) show(shown - Math.sign(distance));
  }
  const offerSaving = (uri: string) => openMenu({ options: ['保存'], choose: () => void savePicture(uri) });

  return (
    <View style={styles.screen} role="img" aria-label={`图片${shown + 1}/${uris.length}`}>
      {uris.map(
        (uri, place) =>
          Math.abs(place - shown) <= 1 && (
            <View key={place} style={[StyleSheet.absoluteFill, place !== shown && styles.neighbour]}>
              <ZoomView onSwipe={turn} onTap={goBack} onLongPress={() => offerSaving(uri)}>
                <Picture uri={uri} />
              </ZoomView>
            </View>
          ),
      )}
      {uris.length > 1 && (
        <Text style={[styles.count, { top: top + 16 }]}>
          {shown + 1}/{uris.length}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.black, overflow: 'hidden', userSelect: 'none' },
  neighbour: { opacity: 0, zIndex: -1, pointerEvents: 'none' },
  // Out of a pointer's reach, a browser neither drags it nor offers its own menu.
  picture: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  placeholder: { width: 120, height: 120, borderRadius: 8 },
  count: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 10,
    borderRadius: 12,
    lineHeight: 24,
    color: colors.white,
    backgroundColor: '#00000080',
    pointerEvents: 'none',
  },
});
