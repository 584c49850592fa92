import { usePageEnd } from '@/ui/layout/usePageEnd';
import { Button, type ButtonProps } from './Button';

/** The button that stays in sight at the end of a screen; enabled unless it is told otherwise. */
export const FootButton = ({ containStyle, ...button }: ButtonProps) => (
  <Button enabled {...button} containStyle={[usePageEnd(), containStyle]} />
);
