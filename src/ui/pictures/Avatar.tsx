import { placeholder_images } from '@/ui/images';
import { WebImage } from './WebImage';

interface AvatarProps {
  person?: { headPortraitUrl?: string; sex?: number };
  size: number;
}

/** A person's picture; without one a woman's or a man's head. A new address is tried whatever became of the old one. */
export const Avatar = ({ person, size }: AvatarProps) => (
  <WebImage
    key={person?.headPortraitUrl}
    isAvatar
    uri={person?.headPortraitUrl}
    placeholder={placeholder_images[person?.sex === 0 ? 2 : 3]}
    style={{ width: size, height: size }}
  />
);
