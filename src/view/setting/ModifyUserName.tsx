/*
 * Edits a short name in a single field and returns it to the opener through a callback in the
 * route parameters. The header button and the keyboard's submit key both run the same save, which
 * cleans the text, passes it on and closes the page.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput } from 'react-native';
import { goBack } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { RowsPage } from '@/ui/layout/RowsPage';

/**
 * Counted on the raw input, so a typed space uses up one of the six places even though saving
 * removes it.
 */
const longestName = 6;

/** Edits a name and hands it to whoever opened the page. */
export default function ModifyUserName() {
  const { name = '', callback } = useParams('ModifyUserName');
  const [text, setText] = useState(name);
  const field = useRef<TextInput>(null);
  useNavHeader('修改姓名');
  // Focus waits until the page has appeared; the optional chaining covers a field that is not
  // mounted.
  useViewDidAppear(() => field.current?.focus());

  function save() {
    // Removes whitespace inside the name as well as around it: "李 明" becomes "李明", and input of
    // spaces alone becomes empty and is refused below.
    const edited = text.replace(/\s/g, '');
    if (!edited) return Toast.error('请输入姓名');
    Keyboard.dismiss();
    // The callback gets the name before the page closes, and the page does not wait for whatever
    // the callback starts.
    callback?.(edited);
    goBack();
  }
  useHeaderButton('保存', save);
  return (
    <RowsPage>
      <StyledTextInput
        ref={field}
        clearable
        value={text}
        onChangeText={setText}
        onSubmitEditing={save}
        placeholder="请输入姓名"
        maxLength={longestName}
        containerStyle={styles.field}
      />
    </RowsPage>
  );
}

const styles = StyleSheet.create({
  field: {
    height: 52,
    marginTop: 12,
    marginHorizontal: 16,
    paddingLeft: 16,
    paddingRight: 8,
    borderRadius: 8,
    backgroundColor: colors.white,
  },
});
