/*
 * Shows one stored text log as a list of lines, with buttons to copy it whole or delete it. The
 * route's key decides the file path, and one read function fills the text state both on opening
 * and after a deletion, so the list follows what is on disk.
 */
import { useCallback, useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useParams } from '@/nav/useParams';
import { files } from '@/platform/files/files';
import { getStrokesPath } from '@/platform/logs/logs';
import { copyToClipboard } from '@/popup/copyToClipboard';
import { Toast } from '@/popup/Toast';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { colors } from '@/ui/colors';
import { usePageEnd } from '@/ui/layout/usePageEnd';

/** One log of the app. */
export default function Log() {
  // A caller that gives no key gets 'pen_log'.
  const { key = 'pen_log' } = useParams('Log');
  const path = getStrokesPath(key);
  const [text, setText] = useState('');
  // A failed read counts as an empty log. Tying the callback to the path makes the effect below
  // read again only when another log is opened.
  const readText = useCallback(() => files.readText(path).then(setText, () => setText('')), [path]);
  useEffect(() => void readText(), [readText]);

  const copy = () => copyToClipboard(text);
  // The second read empties the list once the file is gone. If the deletion rejects, neither the
  // read nor the toast happens.
  async function clear() {
    await files.delete(path);
    await readText();
    Toast.success('清除成功');
  }
  // Text such as "a\nb" becomes two rows, which lets the list render a long log piece by piece.
  return (
    <View style={styles.page}>
      <FlatList
        data={text.split('\n')}
        keyExtractor={(_, index) => String(index)}
        initialNumToRender={60}
        contentContainerStyle={styles.text}
        renderItem={({ item }) => (
          <Text selectable style={styles.line}>
            {item}
          </Text>
        )}
      />
      <ButtonRow
        buttons={[
          { title: '复制', onPress: copy },
          // Without a file there is nothing to clear.
          { title: '清除', onPress: () => void clear().catch(() => undefined) },
        ]}
        style={usePageEnd()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  text: { padding: 12 },
  line: { minHeight: 18, fontSize: 12, lineHeight: 18, color: colors.text },
});
