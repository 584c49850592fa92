/*
 * Lists the entries of a teaching aid's catalogue in a sheet, each with its page number in front.
 * A tap first closes the sheet and then reports the page, converted to a number, to whoever opened
 * it through `showTeachingCatalogue`.
 */
import { ScrollView, StyleSheet, Text, useWindowDimensions } from 'react-native';
import type { CatalogueEntry } from '@/domain/papers/questionBank';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

export const teachingCatalogueComponentName = 'TeachingCatalogue';

interface TeachingCatalogueProps extends PopupProps {
  entries: CatalogueEntry[];
  /**
   * Called by way of `hideThen`, so the page is turned after the sheet has gone and not underneath
   * it.
   */
  onPress: (jumpPage: number) => void;
}

export default function TeachingCatalogue({ entries, onPress, hide, hideThen }: TeachingCatalogueProps) {
  // Follows the window and leaves 100 of it free: a window 800 high gives a sheet of 700, and the
  // entries scroll inside it.
  const height = useWindowDimensions().height - 100;
  return (
    <SheetFrame title="" hide={hide} style={{ height }}>
      <ScrollView contentContainerStyle={styles.list}>
        {entries.map(({ jumpPage, topicContent }, place) => (
          <TouchableOpacity key={place} onPress={() => hideThen(() => onPress(Number(jumpPage)))} style={styles.entry}>
            <Text style={styles.text}>
              <Text style={styles.page}>{jumpPage}</Text>
              {`  ${topicContent}`}
            </Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </SheetFrame>
  );
}

export const showTeachingCatalogue = defineSheet(teachingCatalogueComponentName, TeachingCatalogue);

const styles = StyleSheet.create({
  list: { ...column.list, paddingHorizontal: 16 },
  entry: { paddingVertical: 14, borderBottomWidth: 1, borderBottomColor: colors.line },
  page: { color: colors.primary },
  text: { fontSize: 16, color: colors.text },
});
