/*
 * Frames a rich text editor with a camera button beside it. A chosen picture goes from the picker
 * to `pictureAddress` as a path, and comes back as an address that is inserted through the
 * editor's ref. The button is left out when the text is read-only or a `fixed` node stands in for
 * the editor.
 */
import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RichEditorHandle, RichEditorProps } from '@/platform/views/editedHtml';
import { RichEditor } from '@/platform/views/RichEditor';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { camera } from '@/ui/images';
import { pictureAddress } from './pictureAddress';

interface EditorBoxProps extends RichEditorProps {
  name: string;
  /** The key of its question's row. */
  row: number;
  borderColor: string;
  /** Takes the editor's place. */
  fixed?: ReactNode;
}

/** A stem or an answer, with a camera that puts a picture into it. */
export function EditorBox({ name, row, borderColor, fixed, ...editorProps }: EditorBoxProps) {
  const editor = useRef<RichEditorHandle>(null);
  // A file that can't be read gives no address, and `pictureAddress` has already told the user.
  // The `?.` covers an editor that went away during the reading.
  async function insert(path: string) {
    const address = await pictureAddress(path);
    if (address) editor.current?.insertImage(address);
  }
  // The purpose tells boxes apart: in row 3 the stem asks with "3 题干" and the answer with "3 答案".
  const addPicture = () =>
    ImagePickerHelper.chooseSource({
      isCrop: true,
      purpose: `${row} ${name}`,
      success: ([image]) => image && void insert(image.path),
    });
  // `||` rather than `??`, since callers may pass `false` for `fixed` and then expect the editor.
  return (
    <View style={[styles.box, { borderColor }]}>
      <View style={styles.text}>{fixed || <RichEditor ref={editor} {...editorProps} />}</View>
      {!editorProps.readOnly && !fixed && (
        <ButtonImage
          source={camera}
          accessibilityLabel={`${name}插入图片`}
          resizeMode="contain"
          style={styles.icon}
          containerStyle={styles.camera}
          onPress={addPicture}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', borderWidth: 1, borderRadius: 8, overflow: 'hidden', backgroundColor: colors.white },
  text: { flex: 1 },
  camera: { alignSelf: 'flex-end', width: 44, height: 44 },
  icon: { width: 22, height: 22 },
});
