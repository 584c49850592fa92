import { Image } from 'react-native';
import { choise_images, choose_buttons } from '@/ui/images';

/** The tick or the dot of a choice; the row that holds it tells screen readers of its state. */
export function CheckMark({ checked = false, disabled = false, isRadio = false, size = 20 }) {
  const marks = isRadio ? choose_buttons : choise_images;
  const source = disabled && !(isRadio && checked) ? choise_images[2] : marks[checked ? 1 : 0];
  return <Image source={source} style={{ width: size, height: size }} />;
}
