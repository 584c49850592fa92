/*
 * Searches pens by mac or box id and binds one of those found to a student. Pressing a row's
 * button opens the bindStudent sheet, whose submit leads to bind; once that request succeeds, the
 * last search is repeated so that the table shows the new owner. The search last sent is kept in a
 * ref, apart from the text being typed.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { forceBindSmartPenMutation, getSmartPenListMoreMutation } from '@/api/pens/penAdministration';
import { strInsert, type BoundPen } from '@/domain/pens/pen';
import { confirm } from '@/popup/confirm';
import { Button } from '@/ui/buttons/Button';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { fieldPill } from '@/ui/inputs/fieldPill';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { bindStudent } from './BindStudent';
import { Table, type Column } from './Table';

/**
 * Label and value pairs for one pen. The labels double as React keys, so they must differ; an
 * absent value leaves its label with nothing after it.
 */
const linesOf = ({ mac, penBoxId, groupOrganDomain, userOrStudentName, groupNum, num }: BoundPen) => [
  ['mac地址', mac],
  ['笔盒ID', penBoxId],
  ['机构', groupOrganDomain?.name],
  ['姓名', userOrStudentName],
  ['组号', groupNum],
  ['编号', num],
];

interface PenSearch {
  mac?: string;
  penBoxId?: string;
}

/** Finds pens of the school and gives one to a student. */
export function SingleBindPen() {
  const [mac, setMac] = useState('');
  const [penBoxId, setPenBoxId] = useState('');
  const [pens, setPens] = useState<BoundPen[]>([]);
  const { mutate } = getSmartPenListMoreMutation();
  const ask = useLatestAsk();

  /** What the list was last asked for, whatever has been typed since. */
  const wanted = useRef<PenSearch>({});
  // Serves both the search button and the refresh after a binding. Remembering the search first
  // lets the refresh repeat it even if the fields have been edited meanwhile.
  function find(search: PenSearch) {
    wanted.current = search;
    const isLatest = ask();
    // Answers to superseded searches are dropped; null counts as no pens.
    const then = (found: BoundPen[] | null) => isLatest() && setPens(found ?? []);
    mutate(search, { then });
  }
  function search() {
    Keyboard.dismiss();
    // A blank field is sent as undefined, so filling in just the box id searches by that alone.
    find({ mac: mac || undefined, penBoxId: penBoxId || undefined });
  }
  // Runs after the student has been picked. Only a pen that is already bound needs a confirmation,
  // as its present binding will be undone; declining ends here with nothing sent.
  async function bind(pen: BoundPen, userOrStudentId: string) {
    const title = '当前设备已有绑定关系，继续操作将解除原有绑定';
    if (pen.bind && !(await confirm({ title, submitTitle: '继续' }))) return;
    // The ref is read when the request succeeds, not when it starts, so a search made in between
    // is the one repeated. On failure the rows stay as they are.
    forceBindSmartPenMutation.send({ mac: pen.mac, userOrStudentId }).then(
      () => find(wanted.current),
      () => undefined,
    );
  }

  const columns: Column<BoundPen>[] = [
    {
      title: '信息',
      flex: 3,
      cell: (pen) => (
        <View style={styles.information}>
          {linesOf(pen).map(([label, value]) => (
            <Text key={label} style={styles.line}>
              {label}：{value}
            </Text>
          ))}
        </View>
      ),
    },
    {
      title: '操作',
      flex: 1,
      // Each button closes over its own row's pen, so the sheet need only return a student id.
      cell: (pen) => (
        <TextButton
          title="绑定"
          onPress={() => bindStudent({ submit: (studentId) => void bind(pen, studentId) })}
          style={styles.action}
        />
      ),
    },
  ];
  return (
    <View style={styles.page}>
      <View style={styles.fields}>
        <StyledTextInput
          clearable
          value={mac}
          onChangeText={(text) => setMac(strInsert(text))}
          placeholder="请输入mac地址"
          autoCapitalize="characters"
          autoCorrect={false}
          containerStyle={fieldPill}
        />
        <StyledTextInput
          clearable
          value={penBoxId}
          onChangeText={setPenBoxId}
          placeholder="请输入笔盒ID"
          autoCorrect={false}
          containerStyle={fieldPill}
        />
        <Button title="搜索" enabled={!!mac || !!penBoxId} onPress={search} />
      </View>
      <Table columns={columns} rows={pens} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  fields: { ...column.form, padding: 16, gap: 10 },
  information: { width: '100%', paddingHorizontal: 10, paddingVertical: 4 },
  line: { fontSize: 14, lineHeight: 24, color: colors.text },
  action: { height: 44, paddingHorizontal: 12 },
});
