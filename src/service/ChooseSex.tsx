import { BottomSheet } from '@/popup/BottomSheet';
import { openSheet } from '@/popup/open';
import { WheelSheet } from '@/popup/WheelSheet';

export const chooseSexComponentName = 'ChooseSex';

/** By the value that the server keeps. */
export const sexs = ['女', '男'];

interface ChooseSexProps {
  /** The sex so far. */
  defaultIndex?: number;
  hide: () => void;
  submit: (sex: number) => void;
}

export const ChooseSex = ({ defaultIndex, hide, submit }: ChooseSexProps) => (
  <WheelSheet data={sexs} index={defaultIndex === 1 ? 1 : 0} hide={hide} save={submit} />
);

/** Has the user change a person's sex; `submit` gets it once the sheet has closed. */
export const chooseSex = (defaultIndex: number | undefined, submit: (sex: number) => void) =>
  openSheet(chooseSexComponentName, ChooseSex, {
    defaultIndex,
    hide: () => BottomSheet.hide(chooseSexComponentName),
    submit: (sex) => BottomSheet.hide(chooseSexComponentName, () => submit(sex)),
  });
