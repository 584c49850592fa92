import { useTypedCode } from '@/popup/choosers/useTypedCode';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { HexPad } from '@/ui/inputs/HexPad';

export const InputPairingCodeName = 'InputPairingCode';

const codeLength = 4;

interface InputPairingCodeProps extends PopupProps {
  /** Gets the whole code, once the sheet has closed. */
  callBack: (code: string) => void;
  /** The sheet was closed without a code. */
  hideCallBack?: () => void;
}

function InputPairingCode({ callBack, hideCallBack, hideThen }: InputPairingCodeProps) {
  const { code, type, hide } = useTypedCode(codeLength, callBack, hideThen);
  return (
    <SheetFrame title="输入配对码" hide={() => hide(hideCallBack)}>
      <HexPad text={code} count={codeLength} onPress={type} />
    </SheetFrame>
  );
}

/** Has the user type the code that is printed on a pen. */
export const inputPairingCode = defineSheet(InputPairingCodeName, InputPairingCode);
