/*
 * Has the user tap the words of a picture in their given order and passes the answer on once the
 * server has accepted it. `useShownCaptcha` fetches a captcha and measures its picture, `Captcha`
 * collects the taps in units of the screen, and `submit` converts them to pixels of the picture
 * for the check. The taps belong to one picture, so they are emptied whenever another is shown.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { checkPtvV2Mutation, useOnePtvPath } from '@/api/account/captcha';
import { toPicturePixels, type CaptchaPicture, type PtvDomain } from '@/domain/account/captcha';
import type { Point } from '@/domain/point';
import type { Size } from '@/domain/size';
import { imageSize } from '@/platform/media/imageSize';
import { AlertFrame } from '@/popup/alerts/AlertFrame';
import { defineAlert, type PopupProps } from '@/popup/define';
import { useIsOpen } from '@/popup/useIsOpen';
import { Button } from '@/ui/buttons/Button';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { captcha_refresh, delete_icon } from '@/ui/images';
import { ListStateLine } from '@/ui/lists/ListStateLine';

export const captchaComponentName = 'Captcha';

/**
 * These three set the picture's width: a screen of 390 by 844 gives 390 - 2 * (16 + 10) = 338, and
 * from a shorter side of 480 on it stays at 428.
 */
const widestCard = 480;
const sideMargin = 16;
const padding = 10;

interface Shown {
  captcha: CaptchaPicture;
  height: number;
  /** Pixels of the picture under one unit of the screen. */
  scale: number;
}

/** The current captcha with its size, absent while a new one is on its way. */
function useShownCaptcha(width: number, onNew: () => void) {
  const { data, dataUpdatedAt, isFetching, isError, refetch } = useOnePtvPath();
  const [shown, setShown] = useState<Shown>();
  /** When the captcha arrived whose picture can't be had. */
  const [lostAt, setLostAt] = useState<number>();
  // `onNew` is left out of the dependencies: it is a new function at each render, and would have
  // the picture measured again each time.
  useEffect(() => {
    if (!data?.url || isFetching) return;
    // The cleanup clears this, so that a size or a failure that arrives late for an earlier
    // picture can't touch the state of the current one.
    let isCurrent = true;
    const show = (size: Size) => {
      if (!isCurrent) return;
      // A picture of 676 by 400 pixels shown 338 wide has a scale of 2, and so a height of 200.
      const scale = size.width / width;
      setShown({ captcha: data, scale, height: size.height / scale });
      onNew();
    };
    // The failure is kept as the time of its reply, so it ends by itself as soon as a reply with
    // another time arrives.
    imageSize(data.url).then(show, () => isCurrent && setLostAt(dataUpdatedAt));
    return () => void (isCurrent = false);
    // A new reply counts as a new picture even when it looks the same.
  }, [data, dataUpdatedAt, isFetching, width]); // eslint-disable-line react-hooks/exhaustive-deps
  const isLost = lostAt === dataUpdatedAt;
  // A picture that can't be measured is presented as a failed query, so that one state line serves
  // both failures and offers the same way to try again.
  const query = { isLoading: false, isFetching, isError: isError || isLost, refetch };
  // The height is given even while the picture is withheld, so the frame keeps its size until the
  // next one comes.
  return { shown: isFetching || isLost ? undefined : shown, height: shown?.height, query };
}

/** Has the user tap characters of a picture in order; closed without a passed check, nothing follows. */
function Captcha({ success, hide, hideThen }: { success: (answer: PtvDomain) => void } & PopupProps) {
  const screen = useWindowDimensions();
  // A phone held sideways has no room for a picture as wide as itself.
  const width = Math.min(screen.width, screen.height, widestCard) - 2 * (sideMargin + padding);
  // In units of the screen and in the order of tapping, which is also the order in which they are
  // sent.
  const [taps, setTaps] = useState<Point[]>([]);
  const { shown, height, query } = useShownCaptcha(width, () => setTaps([]));
  const { mutate } = checkPtvV2Mutation();
  const isOpen = useIsOpen();
  const words = shown?.captcha.words ?? [];

  function submit() {
    // Without a picture there is neither an id nor a scale to build an answer from.
    if (!shown) return;
    const answer = { id: shown.captcha.id, ptvWordDomains: toPicturePixels(taps, shown.scale) };
    mutate(answer, {
      then: (isRight) => {
        // `isOpen` is read when the reply comes, not when it was asked for: a check that passes
        // after the user has closed the popup has no effect. After a wrong answer the popup stays.
        if (isRight && isOpen.current) hideThen(() => success(answer));
      },
    });
  }

  // The frame takes taps until there are as many as words; while no picture is shown the words are
  // empty, so it takes none. Picture and marks let touches through, which makes the frame the
  // target and keeps the tapped location relative to its corner, even on top of an earlier mark.
  return (
    <AlertFrame hide={hide} style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.words} accessibilityRole="header" aria-level={2}>
          请依次点击：{words.join(' ')}
        </Text>
        <ButtonImage source={delete_icon} accessibilityLabel="关闭" style={styles.close} onPress={hide} />
      </View>
      <View
        style={[styles.picture, { width, height: height ?? width / 2 }]}
        accessibilityLabel="验证图片"
        onStartShouldSetResponder={() => taps.length < words.length}
        onResponderRelease={({ nativeEvent: { locationX: x, locationY: y } }) => setTaps([...taps, { x, y }])}
      >
        {!shown && <ListStateLine query={query} style={styles.state} />}
        {shown && (
          <View style={styles.untouchable}>
            <Image source={{ uri: shown.captcha.url }} style={{ width, height: shown.height }} />
            {taps.map(({ x, y }, i) => (
              <View key={i} style={[styles.mark, { left: x - markSize / 2, top: y - markSize / 2 }]}>
                <Text style={styles.number}>{i + 1}</Text>
              </View>
            ))}
          </View>
        )}
      </View>
      <View style={styles.row}>
        <ButtonImage
          source={captcha_refresh}
          accessibilityLabel="换一张"
          style={styles.refresh}
          onPress={() => void query.refetch()}
        />
        <Button title="确定" enabled onPress={submit} containStyle={styles.button} textStyle={styles.buttonText} />
      </View>
    </AlertFrame>
  );
}

/**
 * Half of this is taken off both coordinates to centre a mark on its tap: one at x 100 starts at
 * 89.
 */
const markSize = 22;

export const showCaptcha = defineAlert(captchaComponentName, Captcha);

const styles = StyleSheet.create({
  card: { padding, gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 4 },
  words: { flex: 1, fontSize: 16, color: colors.text },
  close: { width: 24, height: 24 },
  picture: { borderRadius: 6, overflow: 'hidden', backgroundColor: colors.line },
  state: { paddingTop: 12, textAlign: 'center' },
  untouchable: { pointerEvents: 'none' },
  mark: {
    position: 'absolute',
    width: markSize,
    height: markSize,
    borderRadius: markSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  number: { fontSize: 13, color: colors.white },
  refresh: { width: 25, height: 25 },
  button: { width: 88, height: 36 },
  buttonText: { fontSize: 16 },
});
