import { add_white } from '@/ui/images';
import type { ButtonProps } from './Button';
import { FootButton } from './FootButton';

/** What a screen is there to add to. */
export const CreateButton = (button: ButtonProps) => <FootButton icon={add_white} {...button} />;
