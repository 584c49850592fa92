/*
 * Shows announcements as a row of pages that turns by itself, with dots for the position, and
 * opens a video or picture on a press. The scroll offset leads: the timer and a change of width
 * merely scroll, follow derives the page from the reported offset, and a new page restarts the
 * timer. Page numbers include the copies at both ends, so placeOf translates them back to banners.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useImageVideos, type BannerItem } from '@/api/shell/banners';
import { fetchFileExtension } from '@/domain/text/text';
import { navigate } from '@/nav/navigation';
import { colors } from '@/ui/colors';
import { useRoom } from '@/ui/layout/room';
import { WebImage } from '@/ui/pictures/WebImage';

/**
 * In milliseconds, counted from the last change of page.
 */
const pause = 4000;

/**
 * A video goes before a document, and a document opens only if it is a png; otherwise a press does
 * nothing.
 */
function open({ videoUrl, pdfUrl }: BannerItem) {
  if (videoUrl) navigate('VideoPlayer', { videoUrl });
  else if (pdfUrl && fetchFileExtension(pdfUrl) === 'png') navigate('ImageViewer', { imageUrls: [pdfUrl], index: 0 });
}

interface BanderProps {
  /** Place in the app whose announcements these are. */
  type: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The school's announcements: pictures that turn like a wheel. */
export function Bander({ type, containerStyle }: BanderProps) {
  const banners = useImageVideos({ type });
  // The key mounts a new carousel when the number of banners changes, since a page kept from a
  // longer list could lie beyond the end of a shorter one.
  return banners?.length ? <Carousel key={banners.length} banners={banners} style={containerStyle} /> : null;
}

function Carousel({ banners, style }: { banners: BannerItem[]; style?: StyleProp<ViewStyle> }) {
  const { width } = useRoom();
  // Keeps the proportion of 375 to 134: a width of 750 gives a height of 268.
  const height = (width * 134) / 375;
  const count = banners.length;
  const turns = count > 1;
  // Beyond both ends stands the picture of the other end: once it fills the window, the wheel jumps to the real one.
  const pages = turns ? [banners.at(-1)!, ...banners, banners[0]!] : banners;
  const isCopy = (index: number) => turns && (index === 0 || index > count);
  // Three banners make five pages showing 3, 1, 2, 3, 1. Index 0 gives (0 - 1 + 3) % 3 = 2, the
  // last banner, and index 4 gives 3 % 3 = 0, the first. Adding count keeps the left side from
  // being negative.
  const placeOf = (index: number) => (turns ? (index - 1 + count) % count : index);
  const [page, setPage] = useState(turns ? 1 : 0);
  /** A keyboard has reached one, which then stays. */
  const [isFocused, setFocused] = useState(false);
  const scroll = useRef<ScrollView>(null);
  const show = (next: number, animated: boolean) => scroll.current?.scrollTo({ x: next * width, animated });

  // With three banners, reaching 3.99 jumps to page 1, and falling to 0.01 jumps to page 3. The
  // margin of a hundredth catches an offset that stops just short of a whole page. A jump doesn't
  // set the page itself: the scroll event it causes comes back here and does.
  function follow(x: number) {
    const place = x / width;
    if (turns && place <= 0.01) show(count, false);
    else if (turns && place >= count + 0.99) show(1, false);
    else setPage(Math.round(place));
  }

  // Effect events read the latest page and width, so the effects below needn't depend on them.
  const stay = useEffectEvent(() => show(page, false));
  const turn = useEffectEvent(() => show(page + 1, true));
  // After a change of width the old offset would fall between two pages; this aligns the current
  // one again without animation.
  useEffect(() => void stay(), [width]);
  useEffect(() => {
    if (!turns || isFocused) return undefined;
    // A swipe to another page also clears this timeout, so the new picture gets its full pause.
    const timer = setTimeout(() => turn(), pause);
    return () => clearTimeout(timer);
  }, [page, turns, isFocused]);

  return (
    <View style={[{ height }, style]}>
      <ScrollView
        ref={scroll}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={{ x: page * width, y: 0 }}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      >
        {pages.map((banner, index) => (
          <View key={index} aria-hidden={isCopy(index)}>
            <WebImage
              uri={banner.imageUrl}
              style={{ width, height }}
              accessibilityLabel={`学校公告${placeOf(index) + 1}，共${count}张${banner.videoUrl ? '，视频' : ''}`}
              onPress={() => open(banner)}
              focusable={!isCopy(index)}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
            />
          </View>
        ))}
      </ScrollView>
      {isFocused && <View style={styles.frame} pointerEvents="none" />}
      <View style={[styles.dots, { width: 14 + 9 * count }]} pointerEvents="none">
        {banners.map((_, index) => (
          <View key={index} style={[styles.dot, index === placeOf(page) && styles.current]} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A browser's own would lie beyond the edge.
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.primary,
    boxShadow: `inset 0 0 0 2px ${colors.white}`,
  },
  dots: {
    position: 'absolute',
    bottom: 16,
    alignSelf: 'center',
    height: 12,
    borderRadius: 6,
    backgroundColor: 'rgba(0,0,0,0.25)',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  dot: { width: 5, height: 5, borderRadius: 2.5, backgroundColor: 'rgba(255,255,255,0.5)' },
  current: { backgroundColor: colors.white },
});
