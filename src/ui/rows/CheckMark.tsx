import { Image } from 'react-native';
import { choise_images } from '@/ui/images';

/** The box in front of or behind a choice; the row that holds it tells screen readers of its state. */
export const CheckMark = ({ checked = false, disabled = false, size = 20 }) => (
  <Image source={choise_images[disabled ? 2 : checked ? 1 : 0]} style={{ width: size, height: size }} />
);
