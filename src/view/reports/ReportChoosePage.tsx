/*
 * Shows the page number kept in the report slice and changes it by two buttons or by a keyboard
 * sheet. While keys are typed, their text takes the number's place, and the store hears of it only
 * when the sheet closes. Both ways end in `turnTo`, which holds the lower limit.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { HeaderButton } from '@/nav/HeaderButton';
import { changePage } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { typeKey } from '@/ui/inputs/typeKey';
import { openPageKeyboard } from './sheets/PageKeyboard';

const digits = 3;

/**
 * There is no upper limit here; 0 or less becomes 1.
 */
const turnTo = (page: number) => dispatch(changePage(Math.max(1, page)));

/** Chooses the page of a question bank: step by step, or by its number. */
export function ReportChoosePage() {
  const page = useSelector(({ report }) => report.page);
  const [typed, setTyped] = useState<string>();
  function type() {
    // Kept in a variable, since the sheet's callbacks stay those of this render and would read an
    // old `typed`.
    let text = String(page);
    openPageKeyboard({
      onPress: (key) => setTyped((text = typeKey(text, key, digits))),
      onClosed() {
        // An emptied field leaves the page as it was, while 0 leads to page 1.
        if (text) turnTo(Number(text));
        setTyped(undefined);
      },
    });
  }
  return (
    <View style={styles.row}>
      <HeaderButton title="上一页" wait={0} onPress={() => turnTo(page - 1)} />
      <Text style={styles.text}>第</Text>
      <TouchableWithoutFeedback accessibilityLabel="页码" onPress={type}>
        <View style={styles.box}>
          <Text style={styles.text}>{typed ?? page}</Text>
        </View>
      </TouchableWithoutFeedback>
      <Text style={styles.text}>页</Text>
      <HeaderButton title="下一页" wait={0} onPress={() => turnTo(page + 1)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  box: {
    width: 44,
    height: 28,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.placeholder,
    justifyContent: 'center',
  },
  text: { fontSize: 16, color: colors.text, textAlign: 'center' },
});
