/*
 * Shows the teacher's applications as cards, each with a coloured button that names its state.
 * `applicationState` turns the status into a title and a tone, and the tone selects the button's
 * colours. A granted application opens `ApplyTip`, which gets the whole record as a parameter and
 * so needs no query of its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useQueryOwnQuestionBankApplyDetails } from '@/api/papers/questionBanks';
import { applicationState, doneStatus } from '@/domain/papers/application';
import type { BankApplicationRecord } from '@/domain/papers/questionBank';
import { formatDate } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { Button } from '@/ui/buttons/Button';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { CardList } from '@/ui/cards/CardList';
import { tones } from '@/ui/colors';

/** The teacher's applications for teaching aids. */
export default function ApplyList() {
  return (
    <CardList
      query={useQueryOwnQuestionBankApplyDetails()}
      emptyTitle=""
      card={(item) => <Application item={item} />}
    />
  );
}

/**
 * The button is enabled whatever the state. With a status other than `doneStatus` the `&&` stops
 * before `navigate`, so the press does nothing.
 */
function Application({ item }: { item: BankApplicationRecord }) {
  const { title, tone } = applicationState(item.status);
  // Each tone that `applicationState` gives must be a key of `tones`, or this destructuring
  // throws.
  const { color, backgroundColor } = tones[tone];
  return (
    <Card name={item.name}>
      <View style={cardStyles.line}>
        <CardTitle numberOfLines={2}>{item.name}</CardTitle>
        <Button
          enabled
          title={title}
          onPress={() => item.status === doneStatus && navigate('ApplyTip', { item })}
          containStyle={[cardStyles.end, styles.state, { backgroundColor }]}
          textStyle={[styles.stateText, { color }]}
        />
      </View>
      <Text style={cardStyles.note}>申请时间：{formatDate(item.createTime, 'MM.dd HH:mm')}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  state: { width: 72, height: 28 },
  stateText: { fontSize: 14 },
});
