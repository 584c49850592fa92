import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { SwitchMatchSizeKey } from '@/config/storageKeys';
import { DoodleTool } from '@/domain/lessons/doodles';
import { lockLandscape, lockPortrait } from '@/platform/device/orientation';
import { useStoredFlag } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';
import { changeIsStartClass, changeZoom } from '@/store/slices/airClassroom';
import { changeDrawType } from '@/store/slices/correct';
import { toggleShowConfig } from '@/store/slices/surface';
import { dispatch, useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { air_classroom_images, edit, orientation_images } from '@/ui/images';
import { pdfDown, pdfUp, suo } from '@/ui/images/pen';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import type { Stage } from './useStage';

interface RoundButtonProps {
  label: string;
  onPress: () => void;
  /** A whole disc; without one the children stand on a plain disc. */
  icon?: ImageSourcePropType;
  isOn?: boolean;
  children?: ReactNode;
}

export const RoundButton = ({ label, onPress, icon, isOn, children }: RoundButtonProps) => (
  <TouchableWithoutFeedback accessibilityLabel={label} onPress={() => onPress()}>
    <View style={[styles.disc, !icon && styles.plain, isOn && styles.on]}>
      {children ?? <Image source={icon} style={styles.disc} />}
    </View>
  </TouchableWithoutFeedback>
);

function zoomIn() {
  void confirm({ title: '缩放打开后不可进行涂鸦操作', submitTitle: '我知道了', force: true });
  dispatch(changeDrawType(DoodleTool.none));
  dispatch(changeZoom(true));
}

async function startClass() {
  if (await confirm({ title: '确定要开始录制课件吗？', submitTitle: '开始' })) dispatch(changeIsStartClass(true));
}

function useButtons({ isLandscape, isRequesting, canvas }: Stage) {
  const isZoom = useSelector(({ air_classroom }) => air_classroom.isZoom);
  const isStartClass = useSelector(({ air_classroom }) => air_classroom.isStartClass);
  const showConfig = useSelector(({ surface }) => surface.showConfig);
  const [isFitted = false, setFitted] = useStoredFlag(SwitchMatchSizeKey);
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
    fit: {
      label: isFitted ? '适应宽度' : '适应高度',
      icon: air_classroom_images[isFitted ? 0 : 1],
      onPress: () => setFitted(!isFitted),
    },
    orientation: isLandscape
      ? { label: '竖屏', icon: orientation_images[1], onPress: lockPortrait }
      : { label: '横屏', icon: orientation_images[0], onPress: lockLandscape },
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
      onPress: () => canvas.current?.forceReloadPointData(true),
    },
  } satisfies Record<string, RoundButtonProps>;
}

export type RoundButtonName = keyof ReturnType<typeof useButtons>;

export function RoundButtons({ stage, names }: { stage: Stage; names: RoundButtonName[] }) {
  const buttons = useButtons(stage);
  return names.map((name) => <RoundButton key={name} {...buttons[name]} />);
}

const styles = StyleSheet.create({
  disc: { width: 29, height: 29, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  plain: { backgroundColor: '#737373' },
  on: { backgroundColor: colors.primary },
  sign: { width: 16, height: 16, tintColor: colors.white },
});
