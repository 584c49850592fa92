import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { TextInput as Plain, type TextStyle } from 'react-native';
import type { FieldProps } from './TextInput';

/** The caret shows which field has the focus; the browser's ring around it would cut the text. */
const noRing = { outlineStyle: 'none' } as unknown as TextStyle;

/**
 * Tells of a change only when an input method has finished composing: until then the field holds letters that are no part
 * of the text, and a redraw with the caller's value would break them off.
 */
export function TextInput({ value, onChangeText, ref, ...props }: FieldProps) {
  const [composed, setComposed] = useState<string>();
  const field = useRef<Plain>(null);
  useImperativeHandle(ref, () => field.current!);

  const tell = useEffectEvent((text: string) => onChangeText?.(text));
  useEffect(() => {
    const element = field.current as unknown as HTMLInputElement;
    const finish = () => {
      setComposed(undefined);
      tell(element.value);
    };
    element.addEventListener('compositionend', finish);
    return () => element.removeEventListener('compositionend', finish);
  }, []);

  return (
    <Plain
      {...props}
      ref={field}
      style={[noRing, props.style]}
      value={composed ?? value}
      onChange={(event) => {
        const { text, isComposing } = event.nativeEvent as unknown as { text: string; isComposing?: boolean };
        if (isComposing) setComposed(text);
        else onChangeText?.(text);
        props.onChange?.(event);
      }}
    />
  );
}
