/*
 * Draws one node of a knowledge tree and, while it is open, renders itself again for each child.
 * Being open is local state of the node, whereas the chosen id is passed down unchanged to every
 * open level and taps go up through the same `onPress`. A closed node doesn't mount its children,
 * so folding a branch also forgets which nodes inside it were open.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { idsUnder, type KnowledgePoint } from '@/domain/lessons/microLesson';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { stepers } from '@/ui/images';

interface ChapterItemProps {
  item: KnowledgePoint;
  /** Of the chosen one; empty for none. */
  chapterKnowledgeId: string;
  onPress: (point: KnowledgePoint) => void;
}

/** A node of the tree; it opens by itself to show what is chosen in it. */
export function ChapterItem({ item, chapterKnowledgeId, onPress }: ChapterItemProps) {
  const [isOpen, setOpen] = useState(false);
  // The chosen id that this node last acted on. It starts out as none, so a node that mounts with
  // a choice inside it opens on its first render.
  const [seenId, see] = useState('');
  // Acts once for each new id. Without this memory, a branch that holds the choice would spring
  // open again as soon as the user folds it.
  if (seenId !== chapterKnowledgeId) {
    see(chapterKnowledgeId);
    // Only ever opens: a branch that the choice has left keeps its state.
    if (idsUnder(item).includes(chapterKnowledgeId)) setOpen(true);
  }
  const children = item.children ?? [];
  const isChosen = item.id === chapterKnowledgeId;
  return (
    <View>
      <View style={styles.row}>
        {children.length > 0 && (
          <ButtonImage
            source={stepers[isOpen ? 0 : 1]}
            accessibilityLabel={`${isOpen ? '收起' : '展开'}${item.name}`}
            style={styles.icon}
            containerStyle={styles.toggle}
            wait={0}
            onPress={() => setOpen(!isOpen)}
          />
        )}
        <TouchableWithoutFeedback onPress={() => onPress(item)} accessibilityState={{ selected: isChosen }}>
          <View style={[styles.choice, isChosen && styles.chosen]}>
            <Text style={[styles.name, isChosen && styles.chosenName]}>{item.name}</Text>
          </View>
        </TouchableWithoutFeedback>
      </View>
      {isOpen && (
        <View style={styles.children}>
          {children.map((child) => (
            <ChapterItem key={child.id} item={child} chapterKnowledgeId={chapterKnowledgeId} onPress={onPress} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  toggle: { width: 32, height: 42 },
  icon: { width: 16, height: 16 },
  choice: { flex: 1, paddingHorizontal: 8, paddingVertical: 10, borderRadius: 6 },
  chosen: { backgroundColor: colors.tint },
  name: { fontSize: 15, lineHeight: 22, color: colors.text },
  chosenName: { color: colors.primary },
  children: { marginLeft: 28 },
});
