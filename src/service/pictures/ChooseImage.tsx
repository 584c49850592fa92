/*
 * Offers the camera or the album; the order of the options must match the indexes that `choose`
 * expects.
 */
import { OptionSheet } from '@/popup/OptionSheet';

export const chooseImageComponentName = 'ChooseImage';

interface ChooseImageProps {
  hide: () => void;
  /** 0: the camera, 1: the album. */
  choose: (index: number) => void;
}

export const ChooseImage = (props: ChooseImageProps) => (
  <OptionSheet options={['相机拍摄', '从手机相册选择']} {...props} />
);
