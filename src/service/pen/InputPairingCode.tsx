import { openSheet } from '@/popup/open';
import { SheetFrame } from '@/popup/SheetFrame';
import { useTypedCode } from '@/popup/useTypedCode';
import { HexPad } from '@/ui/inputs/HexPad';

export const InputPairingCodeName = 'InputPairingCode';

const codeLength = 4;

interface InputPairingCodeProps {
  /** Gets the whole code, once the sheet has closed. */
  callBack: (code: string) => void;
  /** The sheet was closed without a code. */
  hideCallBack?: () => void;
}

export function InputPairingCode({ callBack, hideCallBack }: InputPairingCodeProps) {
  const { code, type, hide } = useTypedCode(InputPairingCodeName, codeLength, callBack);
  return (
    <SheetFrame title="输入配对码" hide={() => hide(hideCallBack)}>
      <HexPad text={code} count={codeLength} onPress={type} />
    </SheetFrame>
  );
}

/** Has the user type the code that is printed on a pen. */
export const inputPairingCode = (props: InputPairingCodeProps) =>
  openSheet(InputPairingCodeName, InputPairingCode, props);
