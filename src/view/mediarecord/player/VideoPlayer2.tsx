/*
 * Plays the route's video with back, share and turn buttons laid over it. The video view reports
 * loading and the visibility of its controls through callbacks, which set the state behind the
 * loading toast and the overlay. Orientation is not kept here: the turn button locks the device
 * one way, and `useLandscape` then decides on the next icon and action.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { playedTitle } from '@/domain/lessons/microLesson';
import { goBack } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { lockLandscape, lockPortrait } from '@/platform/device/orientation';
import { VideoView } from '@/platform/media/VideoView';
import { Toast } from '@/popup/Toast';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { back_icon_white, orientation_images, shareWhite } from '@/ui/images';
import { useLandscape } from '@/view/tea_pen/useLandscape';
import { showChooseShare } from './shareVideo';

/** Plays a video over the whole screen. */
export default function VideoPlayer2() {
  // `item` may be missing; the share button is then left out, because its title is made from the
  // item.
  const { videoUrl, item } = useParams('VideoPlayer');
  const isLandscape = useLandscape();
  // Starts true, so the back button is there before the player has reported anything.
  const [hasControls, setHasControls] = useState(true);
  const [isLoading, setLoading] = useState(false);
  // `Toast.loading` returns the function that ends the toast. As the effect's cleanup it runs when
  // loading is over, and also when the screen is left halfway.
  useEffect(() => (isLoading ? Toast.loading('正在下载') : undefined), [isLoading]);
  // The insets are added to the margins of the buttons: with a left inset of 44 the back button
  // stands at 56.
  const { top, bottom, left, right } = useSafeAreaInsets();
  const look = { style: styles.icon, containerStyle: styles.button };
  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <VideoView
        source={videoUrl}
        onLoadStart={() => setLoading(true)}
        onReady={() => setLoading(false)}
        onError={() => Toast.error('视频获取失败')}
        onControls={setHasControls}
      />
      {hasControls && (
        <>
          <View style={[styles.back, { top: top + 8, left: left + 12 }]}>
            <ButtonImage {...look} source={back_icon_white} accessibilityLabel="返回" onPress={goBack} />
          </View>
          <View style={[styles.tools, { bottom: bottom + 60, right: right + 12 }]}>
            {item && (
              <ButtonImage
                {...look}
                source={shareWhite}
                accessibilityLabel="分享"
                onPress={() => showChooseShare(playedTitle(item), videoUrl)}
              />
            )}
            <ButtonImage
              source={orientation_images[isLandscape ? 1 : 0]}
              accessibilityLabel={isLandscape ? '竖屏' : '横屏'}
              style={styles.turn}
              onPress={isLandscape ? lockPortrait : lockLandscape}
            />
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.black },
  back: { position: 'absolute' },
  tools: { position: 'absolute', flexDirection: 'row', gap: 12 },
  button: { width: 38, height: 38, borderRadius: 19, backgroundColor: 'rgba(0,14,24,0.55)' },
  icon: { width: 22, height: 22 },
  turn: { width: 38, height: 38 },
});
