import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { usePageEnd } from '@/ui/layout/usePageEnd';

/** The one button at the end of a games screen. */
export const FootButton = ({ containStyle, ...button }: Pick<ButtonProps, 'title' | 'onPress' | 'containStyle'>) => (
  <Button {...button} enabled containStyle={[usePageEnd(), containStyle]} />
);
