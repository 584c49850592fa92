/*
 * Lets an administrator set the school's invitation code and its expiry, and copy the code. The
 * stored values come from the query and are written into local state until the user edits
 * something; from then on the fields belong to the user. Submitting sends both values together
 * and, on success, lets stored values in again.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { updateOrganInviteCodeMutation, useOneOrgan } from '@/api/account/organs';
import { inviteCodeText, isInviteCode } from '@/domain/account/inviteCode';
import { useSteps } from '@/nav/useSteps';
import { copyToClipboard } from '@/popup/copyToClipboard';
import { Toast } from '@/popup/Toast';
import { Button } from '@/ui/buttons/Button';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { copy } from '@/ui/images';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { isUnanswered, ListState } from '@/ui/lists/ListState';
import { ExpiryTime } from './ExpiryTime';

interface InviteCodeProps {
  organId: string;
  isShown: boolean;
  /** Until the school has a time of its own. */
  expirationTime: number;
}

/** The code that teachers type to register for the school. */
export function InviteCode({ organId, isShown, expirationTime }: InviteCodeProps) {
  const query = useOneOrgan(isShown, organId);
  const organ = query.data;
  const [text, setText] = useState('');
  // With `||` a stored time of 0 counts as none and falls back to `expirationTime`. This holds for
  // the first render only; later answers come in through the effect.
  const [expiry, setExpiry] = useState(organ?.inviteExpireTime || expirationTime);
  /** What the school has stored may come after what was typed since. */
  const isChanged = useRef(false);
  const { isBusy, run } = useSteps();
  // An edit of either field holds back both stored values, so a half-edited pair isn't mixed with
  // an older one. A missing code or time leaves its field as it is.
  useEffect(() => {
    if (isChanged.current) return;
    if (organ?.inviteCode) setText(inviteCodeText(organ.inviteCode));
    if (organ?.inviteExpireTime) setExpiry(organ.inviteExpireTime);
  }, [organ]);

  // Copies what stands in the field, whether or not it has been saved.
  const copyCode = () => (text ? copyToClipboard(text) : Toast.error('请输入邀请码'));
  // The code travels as a number, so leading zeros are lost on the way: "0042" is sent as 42. If
  // the request fails, `isChanged` stays set and a later answer can't overwrite the entry.
  const submit = () =>
    updateOrganInviteCodeMutation
      .send({ id: organId, inviteCode: Number(text), inviteExpireTime: expiry })
      .then(() => (isChanged.current = false));
  // Only the user's typing comes through here; the effect calls `setText` directly, so a stored
  // code isn't taken for a change.
  function changeText(next: string) {
    isChanged.current = true;
    setText(next);
  }
  function changeExpiry(next: number) {
    isChanged.current = true;
    setExpiry(next);
  }

  // An empty field would say that the school has no code, and invite replacing the one that teachers were given.
  if (!organ && isUnanswered(query)) return <ListState query={query} />;
  // With "handled" a tap on a button works while the keyboard is open, instead of merely closing
  // it.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <View style={styles.card}>
        <View style={styles.row}>
          <Text style={styles.label}>邀请码</Text>
          <StyledTextInput
            value={text}
            onChangeText={changeText}
            placeholder="请自定义4位数字"
            keyboardType="number-pad"
            style={styles.code}
          />
          <TextButton style={styles.link} icon={copy} title="复制" onPress={copyCode} />
        </View>
        <ExpiryTime time={expiry} onChange={changeExpiry} />
      </View>
      <Text style={styles.hint}>您可以设置邀请码和过期时间</Text>
      <Button title="确定" enabled={isInviteCode(text) && !isBusy} onPress={() => void run(submit)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { ...column.form, padding: 16 },
  card: { paddingLeft: 16, borderRadius: 10, backgroundColor: colors.white },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.line },
  label: { width: 80, fontSize: 16, fontWeight: 'bold', color: colors.text },
  code: { flex: 1, height: '100%', fontSize: 20, letterSpacing: 2 },
  hint: { marginTop: 12, marginBottom: 24, fontSize: 14, color: colors.hint, textAlign: 'center' },
  link: { height: '100%', paddingLeft: 8, paddingRight: 16 },
});
