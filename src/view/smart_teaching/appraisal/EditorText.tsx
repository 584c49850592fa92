/*
 * Shows the comments of an appraisal, each in a rich text editor under its own title. The parent
 * holds the contents; an editor only takes its content when it is mounted, so `AutoHeight` tells
 * its own typing from outside changes and mounts a new editor for the latter.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EditedItem } from '@/domain/research/appraisal';
import { isPictureComment } from '@/domain/research/paperComments';
import { RichEditor } from '@/platform/views/RichEditor';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { topic_delete } from '@/ui/images';
import { Link } from '../cards/cardLines';
import { Section } from './Section';

interface AutoHeightProps {
  content: string;
  /** None: it is read-only. */
  onChange?: (content: string) => void;
  placeholder?: string;
}

/** One comment. Its editor begins anew only for a content that wasn't typed into it. */
export function AutoHeight({ content, onChange, placeholder = '请输入您的反馈和建议' }: AutoHeightProps) {
  const [shown, setShown] = useState({ content, edition: 0 });
  // Setting state while rendering makes React render again at once, before the children. Typed
  // text is already in `shown`, so its return from the parent changes nothing; a picture taken
  // from the paper differs, `edition` goes from 0 to 1, and the new key mounts an editor with it.
  if (content !== shown.content) setShown({ content, edition: shown.edition + 1 });
  // The text is remembered along with the report to the parent. Without that, each keystroke would
  // come back as foreign content and replace the editor, losing the cursor. The parent has to pass
  // back what it receives for the same reason.
  function typed(html: string) {
    setShown({ ...shown, content: html });
    onChange?.(html);
  }
  return (
    <View style={styles.box}>
      {onChange && isPictureComment(content) && (
        <ButtonImage
          source={topic_delete}
          accessibilityLabel="删除图片"
          style={styles.icon}
          containerStyle={styles.delete}
          onPress={() => onChange('')}
        />
      )}
      <RichEditor
        key={shown.edition}
        initialHtml={content}
        placeholder={placeholder}
        readOnly={!onChange}
        onChange={typed}
      />
    </View>
  );
}

interface EditorTextProps {
  tableData: EditedItem[];
  update: (comment: EditedItem) => void;
  /** Takes the comments from the paper; none: that isn't offered. */
  pickup?: () => void;
}

/**
 * The link stands only beside the first comment, because one `pickup` serves all of them.
 */
export const EditorText = ({ tableData, update, pickup }: EditorTextProps) =>
  tableData.map((item, place) => (
    <Section
      key={item.id}
      title={item.name}
      end={place === 0 && pickup && <Link title="提取纸上评价" onPress={pickup} />}
    >
      <AutoHeight content={item.content ?? ''} onChange={(content) => update({ ...item, content })} />
    </Section>
  ));

const styles = StyleSheet.create({
  box: { borderRadius: 8, borderWidth: StyleSheet.hairlineWidth, borderColor: colors.primary, overflow: 'hidden' },
  delete: { width: 44, height: 28, alignSelf: 'flex-end' },
  icon: { width: 18, height: 18 },
});
