/*
 * Lets the user pick a frequency, a way of counting and a class, then starts the mutation that
 * lays the cards for them. The class id is worked out from the managed classes and the last tap,
 * and the grouped read follows it. Only a grouped read with entries enables the foot button. The
 * header button opens the history for the same class and frequency.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { useClassEvalHwToMaskMutation, useQueryEvalGroupedClasses } from '@/api/evaluation/evalForms';
import { evalFrequencies, evalHwTypes } from '@/domain/evaluation/tables';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { FootButton } from '@/ui/buttons/FootButton';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { Radios } from '@/ui/rows/Radios';

/** Has a class's plus or minus cards laid on dot paper. */
export default function GenerateEvaluation() {
  // Holds a code from evalFrequencies, not a place in that list; evalHwType does the same with
  // evalHwTypes.
  const [evalFrequency, setFrequency] = useState(1);
  const [evalHwType, setHwType] = useState(81);
  const [chosenId, setChosenId] = useState<string>();
  const managed = useManagedClasses();
  const classes = managed.data ?? [];
  // Worked out on each render instead of stored, so the first class counts as chosen until another
  // is tapped, and again if the tapped one drops out of the list. With classes A and B and no tap
  // it is A. Without classes it is undefined, which the later steps check for.
  const classId = (classes.find(({ id }) => id === chosenId) ?? classes[0])?.id;
  // Without a class the query gets an empty list, as a hook cannot be skipped.
  const grouped = useQueryEvalGroupedClasses(classId ? [classId] : []);
  useNavHeader('生成综评表单');
  // Does nothing while there is no class to show the history of.
  useHeaderButton('铺码历史', () => classId && navigate('EvaluationHistory', { otherId: classId, evalFrequency }));

  // Both lists of choices have the same shape, so one helper turns them into the pairs of name and
  // code that Radios takes.
  const radios = (choices: typeof evalHwTypes, chosen: number, choose: (code: number) => void) => (
    <Radios
      choices={choices.map(({ name, code }) => [name, code])}
      value={chosen}
      onChange={choose}
      style={styles.radios}
    />
  );
  // The state line follows the read that is holding things up: the managed classes while no class
  // is known, then the grouped read. It goes away once the grouped read has data.
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.form}>
        <Text style={styles.title}>选择类型</Text>
        {radios(evalFrequencies, evalFrequency, setFrequency)}
        <Text style={styles.title}>统计方式</Text>
        {radios(evalHwTypes, evalHwType, setHwType)}
        <Text style={styles.title}>选择班级</Text>
        <ChipGrid
          items={classes}
          isSelected={({ id }) => id === classId}
          onPress={({ id }) => setChosenId(id)}
          style={styles.classes}
          rowCount={4}
        />
        {!grouped.data && <ListStateLine query={classId ? grouped : managed} style={styles.state} />}
      </ScrollView>
      <FootButton
        title="铺码下载"
        enabled={grouped.list.length > 0}
        onPress={() => classId && useClassEvalHwToMaskMutation.start({ classId, evalFrequency, evalHwType })}
      />
    </View>
  );
}

/**
 * The negative margin of the class grid cancels the form's side padding of 16, so the grid spans
 * the full width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  form: { ...column.form, paddingHorizontal: 16 },
  title: { marginTop: 20, marginBottom: 6, fontSize: 16, fontWeight: 'bold', color: colors.text },
  radios: { flexWrap: 'wrap' },
  state: { paddingTop: 12 },
  classes: { marginHorizontal: -16 },
});
