/*
 * Draws the agreement tick with links to the two texts, and clears the tick for login screens that
 * use the hook. The tick lives in the login slice of the store, so it outlasts a screen and is
 * shared by whatever reads it; that is why it has to be cleared on mount.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { agreement1, agreement2 } from '@/platform/clientTexts';
import { toggleClicked } from '@/store/slices/login';
import { dispatch, store, useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { CheckMark } from '@/ui/rows/CheckMark';

/**
 * The action toggles, so without the check an empty box would become ticked. The state is read at
 * call time, outside of rendering.
 */
export function untickAgreement() {
  if (store.getState().login.clicked) dispatch(toggleClicked());
}

/** Every login screen asks for the agreement anew. */
export const useUntickedAgreement = () => useEffect(untickAgreement, []);

/**
 * name is the link as shown in the line, title is what LoginWebView receives.
 */
const Page = ({ name, title, uri }: { name: string; title: string; uri: string }) => (
  <TouchableWithoutFeedback accessibilityRole="link" onPress={() => navigate('LoginWebView', { title, uri })}>
    <Text style={[styles.text, styles.link]}>{name}</Text>
  </TouchableWithoutFeedback>
);

/** The tick without which nobody signs in. */
export function Agreement() {
  const isTicked = useSelector(({ login }) => login.clicked);
  // The links stand outside the checkbox, so opening a text leaves the tick as it is.
  return (
    <View style={[styles.row, styles.line]}>
      <TouchableWithoutFeedback
        accessibilityRole="checkbox"
        accessibilityState={{ checked: isTicked }}
        onPress={() => dispatch(toggleClicked())}
      >
        <View style={[styles.row, styles.tick]}>
          <CheckMark checked={isTicked} size={16} />
          <Text style={styles.text}>我已阅读并同意</Text>
        </View>
      </TouchableWithoutFeedback>
      <Page name="《用户协议》" title="用户服务协议" uri={agreement1} />
      <Text style={styles.text}>、</Text>
      <Page name="《隐私条款》" title="用户隐私政策" uri={agreement2} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  text: { fontSize: 12, lineHeight: 20, color: colors.hint },
  link: { color: colors.primary },
  line: { flexWrap: 'wrap' },
  tick: { gap: 8 },
});
