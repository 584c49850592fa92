/*
 * Shows a sheet of answer pictures, each in a box of its own, and reports the place of the one
 * that is tapped. `chooseAnswer` opens it with the list and the index on show, which gets the
 * coloured border and the selected state. `Turned` hands down the width that the pictures are
 * fitted to.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { Turned } from '@/ui/layout/Turned';
import { AnswerPicture } from './AnswerPicture';

interface AnswerChooserProps extends PopupProps {
  title: string;
  htmlList: { modelUrl: string }[];
  /** Of the one on show. */
  index?: number;
  /**
   * Gets the place in `htmlList`, counted from 0, whereas the accessibility label counts from 1.
   */
  onSelect: (index: number) => void;
  isHorizontal: boolean;
}

/** The model answers of a question, or its typical wrong ones. */
const AnswerChooser = ({ title, htmlList, index, onSelect, isHorizontal, hide }: AnswerChooserProps) => (
  <Turned isTurned={isHorizontal}>
    {({ width }) => (
      <SheetFrame
        hide={hide}
        title={title}
        header={null}
        style={[styles.sheet, isHorizontal ? { height: 210 } : { maxHeight: 600 }]}
      >
        <ScrollView contentContainerStyle={styles.list}>
          {htmlList.map(({ modelUrl }, place) => (
            <ScrollView key={place} nestedScrollEnabled style={[styles.box, place === index && styles.chosen]}>
              <TouchableWithoutFeedback
                accessibilityLabel={`${title}${place + 1}`}
                accessibilityState={{ selected: place === index }}
                onPress={() => {
                  // A tap on the answer already chosen reports it again; the choice cannot be
                  // cleared from this sheet.
                  onSelect(place);
                  hide();
                }}
              >
                <View>
                  <AnswerPicture uri={modelUrl} width={width - 36} />
                </View>
              </TouchableWithoutFeedback>
            </ScrollView>
          ))}
        </ScrollView>
      </SheetFrame>
    )}
  </Turned>
);

export const chooseAnswer = defineSheet('AnswerInfo', AnswerChooser, { alpha: 0 });

/**
 * The pictures are 36 narrower than the sheet: 16 of list padding and 2 of border on both sides,
 * so `width - 36` must follow a change here. A tall answer is cut at 105 and scrolls within its
 * own box.
 */
const styles = StyleSheet.create({
  sheet: { boxShadow: '0 -2px 12px rgba(0,14,24,0.15)' },
  list: { padding: 16, gap: 12 },
  box: { maxHeight: 105, borderWidth: 2, borderRadius: 8, borderStyle: 'dotted', borderColor: colors.faint },
  chosen: { borderColor: colors.primary },
});
