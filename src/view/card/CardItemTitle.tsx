/*
 * Draws the head of a section with its title and, outside a preview, its buttons. Editing is
 * offered on new cards and templates, clearing on new cards alone, so a template keeps its
 * sections.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { edit, topic_delete } from '@/ui/images';
import type { CardMode } from './CardItemRow';

interface CardItemTitleProps extends CardMode {
  /**
   * Comes ready with the score in it, such as '一、单选题 (10分)'.
   */
  title: string;
  /**
   * Called at once on a press; asking for confirmation is left to the caller.
   */
  empty: () => void;
  modify: () => void;
}

export const CardItemTitle = ({ title, isPreview, isTemplate, empty, modify }: CardItemTitleProps) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    {!isPreview && (
      <ButtonImage
        source={edit}
        accessibilityLabel="编辑"
        onPress={modify}
        style={styles.icon}
        containerStyle={styles.edit}
      />
    )}
    {!isPreview && !isTemplate && (
      <SmallButton look="tinted" icon={topic_delete} title="清空题目" onPress={empty} containStyle={styles.clear} />
    )}
  </View>
);

/**
 * Only the upper corners are round; the last CardItemRow rounds the lower ones, so that a section
 * looks like one panel.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    marginTop: 12,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: colors.white,
  },
  title: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: colors.text },
  edit: { width: 36, height: 40 },
  icon: { width: 14, height: 14 },
  clear: { marginLeft: 'auto' },
});
