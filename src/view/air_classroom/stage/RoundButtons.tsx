/*
 * Offers the round buttons of a stage, from which a screen picks by name and order. `useButtons`
 * builds the props of the plain ones from the store and the stage, and `RoundButtons` draws them
 * beside two that are components of their own. Most presses merely change the store: recording
 * pages, for instance, begins when `useClassRecord` sees `isStartClass` change.
 */
import { Image, StyleSheet } from 'react-native';
import { DoodleTool } from '@/domain/lessons/doodles';
import { confirm } from '@/popup/confirm';
import { changeIsStartClass, changeZoom } from '@/store/slices/airClassroom';
import { changeDrawType } from '@/store/slices/correct';
import { toggleShowConfig } from '@/store/slices/surface';
import { dispatch, useSelector } from '@/store/store';
import { RoundButton, type RoundButtonProps } from '@/ui/buttons/RoundButton';
import { colors } from '@/ui/colors';
import { air_classroom_images, edit } from '@/ui/images';
import { pdfDown, pdfUp, suo } from '@/ui/images/pen';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { PageFitButton } from '@/view/tea_pen/canvas/PageFitButton';
import { TurnButton } from '@/view/tea_pen/canvas/TurnButton';
import type { Stage } from './useStage';

/**
 * The notice isn't awaited, so zoom is on behind it whatever becomes of it. The tool is put away
 * as well, or it would be active again as soon as zoom is turned off.
 */
function zoomIn() {
  void confirm({ title: '缩放打开后不可进行涂鸦操作', submitTitle: '我知道了', force: true });
  dispatch(changeDrawType(DoodleTool.none));
  dispatch(changeZoom(true));
}

/**
 * Starting asks first; the button that ends the recording doesn't, as the question about the PDF
 * follows then.
 */
async function startClass() {
  if (await confirm({ title: '确定要开始录制课件吗？', submitTitle: '开始' })) dispatch(changeIsStartClass(true));
}

/**
 * The keys of the returned object are the names a screen may ask for. `satisfies` checks the props
 * yet keeps those keys, from which `RoundButtonName` is derived.
 */
function useButtons({ isRequesting, canvas }: Stage) {
  const isZoom = useSelector(({ air_classroom }) => air_classroom.isZoom);
  const isStartClass = useSelector(({ air_classroom }) => air_classroom.isStartClass);
  const showConfig = useSelector(({ surface }) => surface.showConfig);
  return {
    zoom: {
      label: isZoom ? '关闭缩放' : '缩放',
      isOn: isZoom,
      children: <Image source={suo} style={styles.sign} />,
      onPress: isZoom ? () => dispatch(changeZoom(false)) : zoomIn,
    },
    classRecord: isStartClass
      ? { label: '结束录制课件', icon: pdfDown, onPress: () => dispatch(changeIsStartClass(false)) }
      : { label: '录制课件', icon: pdfUp, onPress: () => void startClass() },
    ink: {
      label: '笔迹设置',
      isOn: showConfig,
      children: <Image source={edit} style={styles.sign} />,
      onPress: () => dispatch(toggleShowConfig()),
    },
    reload: {
      label: '刷新笔迹',
      icon: air_classroom_images[2],
      children: isRequesting ? <LoadingImage size={28} source={air_classroom_images[2]} /> : undefined,
      // The ref is null while no page is on the stage, and a press then does nothing.
      onPress: () => canvas.current?.forceReloadPointData(true),
    },
  } satisfies Record<string, RoundButtonProps>;
}

type RoundButtonName = keyof ReturnType<typeof useButtons> | 'fit' | 'orientation';

/**
 * The hook runs once for all buttons, outside the loop, so `names` may change between renders
 * without breaking the order of hooks.
 */
export function RoundButtons({ stage, names }: { stage: Stage; names: RoundButtonName[] }) {
  const buttons = useButtons(stage);
  return names.map((name) => {
    if (name === 'fit') return <PageFitButton key={name} />;
    if (name === 'orientation') return <TurnButton key={name} isLandscape={stage.isLandscape} />;
    return <RoundButton key={name} {...buttons[name]} />;
  });
}

const styles = StyleSheet.create({ sign: { width: 16, height: 16, tintColor: colors.white } });
