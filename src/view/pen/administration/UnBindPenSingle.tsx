/*
 * Takes the last characters of a pen's mac from an on-screen pad, looks the pen up once all are
 * typed and asks before unbinding it. Key presses go through type, which starts the search; offer
 * then picks the matching pen.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { getSmartPenListMutation, unbindSmartPensMutation } from '@/api/pens/penAdministration';
import { plainMac, strInsert, type BoundPen } from '@/domain/pens/pen';
import { useSteps } from '@/nav/useSteps';
import { confirm } from '@/popup/confirm';
import { colors } from '@/ui/colors';
import { HexPad } from '@/ui/inputs/HexPad';
import { typeKey } from '@/ui/inputs/typeKey';
import { unbindStyles } from './unbindStyles';

/**
 * Limits the typing, sizes the pad and triggers the search, so all three change together.
 */
const endLength = 6;

/** Unbinds the pen whose address ends in what is typed. */
export function UnBindPenSingle() {
  const [typed, setTyped] = useState('');
  const [isMissing, setMissing] = useState(false);
  const find = getSmartPenListMutation();
  const ask = useLatestAsk();
  const { run } = useSteps();

  // Takes the first pen whose id has the given ending. With none, or a null answer, it shows the
  // message and asks nothing.
  async function offer(pens: BoundPen[] | null, end: string) {
    const id = pens?.find((pen) => plainMac(pen.id).endsWith(end))?.id;
    if (!id) return setMissing(true);
    const isSure = await confirm({
      title: '请确定是否要解绑此智能笔',
      titleStyle: unbindStyles.question,
      description: `mac：${plainMac(id)}`,
      descriptionStyle: styles.mac,
    });
    if (isSure) void run(() => unbindSmartPensMutation.send({ ids: [id] }).then(() => setTyped('')));
  }
  // A key that leaves the text unchanged is ignored, so it can't start the same search again.
  function type(key: string) {
    const next = typeKey(typed, key, endLength);
    if (next === typed) return;
    setTyped(next);
    setMissing(false);
    // Called on each change, not just at full length: deleting a character outdates the search for
    // the former six.
    const isLatest = ask();
    const opens = (pens: BoundPen[] | null) => {
      // Passes next because typed still holds the text from before this key.
      if (isLatest()) offer(pens, next);
    };
    if (next.length === endLength) find.mutate({ mac: strInsert(next) }, { opens });
  }
  return (
    <ScrollView contentContainerStyle={styles.column}>
      <Text style={unbindStyles.heading}>请输入mac码后6位</Text>
      <HexPad text={typed} count={endLength} onPress={type}>
        <Text style={unbindStyles.missing}>{isMissing && '没有搜到对应的智能笔，请重新输入！'}</Text>
      </HexPad>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { paddingTop: 24, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.disabled },
  mac: { fontSize: 20, lineHeight: 32, fontWeight: 'bold', color: colors.text },
});
