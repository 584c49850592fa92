/*
 * Finds the pens of a group by its code and unbinds those selected. Filling the last cell starts
 * the search, and its answer goes through show, which resets the selection and either lists the
 * pens or reports the group as missing. Confirming the unbinding sends the selected ids and, on
 * success, returns the page to its starting state.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { getSmartPenListMoreMutation, unbindSmartPensMutation } from '@/api/pens/penAdministration';
import { pairingCodeOf, penGroupLength, penGroupOf, type BoundPen } from '@/domain/pens/pen';
import { toggled } from '@/domain/toggled';
import { useSteps } from '@/nav/useSteps';
import { confirm } from '@/popup/confirm';
import { FootButton } from '@/ui/buttons/FootButton';
import { TextButton } from '@/ui/buttons/TextButton';
import { CodeCells, type CodeCellsHandle } from '@/ui/inputs/CodeCells';
import { column } from '@/ui/layout/column';
import { Table, type Column } from './Table';
import { unbindStyles } from './unbindStyles';

/** Unbinds pens of one group. */
export function UnBindPenMulty() {
  const [typed, setTyped] = useState('');
  const [isMissing, setMissing] = useState(false);
  const [pens, setPens] = useState<BoundPen[]>([]);
  // Ids of pens in the present list; show and startOver clear them whenever that list may change.
  const [selected, select] = useState<string[]>([]);
  const field = useRef<CodeCellsHandle>(null);
  const find = getSmartPenListMoreMutation();
  const ask = useLatestAsk();
  const { run } = useSteps();
  // Runs once after mounting, when the ref has been set, so typing can start without a tap.
  useEffect(() => field.current?.focus(), []);

  // Also called when the code is emptied.
  function startOver() {
    // Makes any search under way outdated; otherwise its late answer would fill the page that is
    // being cleared.
    ask();
    setTyped('');
    setMissing(false);
    setPens([]);
    select([]);
  }
  function search(code: string) {
    const isLatest = ask();
    const then = (found: BoundPen[] | null) => isLatest() && show(found);
    find.mutate({ groupNum: penGroupOf(code) }, { then });
  }
  // Null and an empty list both count as missing and leave pens untouched.
  function show(found: BoundPen[] | null) {
    select([]);
    setMissing(!found?.length);
    // Sorts a copy, as sort works in place and would reorder the answer itself. Comparing as
    // numbers puts 9 before 10, and a pen without a number counts as 0 and comes first.
    if (found?.length) setPens([...found].sort((a, b) => Number(a.num ?? 0) - Number(b.num ?? 0)));
  }
  // The ids sent are those selected when the button was pressed. Declining keeps the selection.
  async function unbindSelected() {
    const isSure = await confirm({ title: '请确定是否要解绑所选智能笔', titleStyle: unbindStyles.question });
    if (isSure) void run(() => unbindSmartPensMutation.send({ ids: selected }).then(startOver));
  }

  // Comparing counts is enough because selected holds only ids from pens: 5 of 5 offers to clear,
  // 4 of 5 offers to select all.
  const hasAll = selected.length === pens.length;
  const columns: Column<BoundPen>[] = [
    { title: '姓名', flex: 4, cell: ({ userOrStudentName }) => userOrStudentName || '未绑定' },
    { title: '编号', flex: 3, cell: ({ num }) => String(num ?? '') },
    { title: '配对码', flex: 4, cell: ({ mac }) => (mac ? pairingCodeOf(mac) : '暂无数据') },
    { title: '学校', flex: 5, cell: ({ groupOrganDomain }) => groupOrganDomain?.name ?? '' },
  ];
  // Stands as the title of the mark column, so it scrolls and sticks with the table header.
  const toggleAll = (
    <TextButton
      title={hasAll ? '取消全选' : '全选'}
      wait={0}
      onPress={() => select(hasAll ? [] : pens.map(({ id }) => id))}
      style={styles.all}
    />
  );
  return (
    <View style={styles.page}>
      <Text style={unbindStyles.heading}>请输入8位组号</Text>
      <View style={styles.field}>
        <CodeCells
          ref={field}
          count={penGroupLength}
          value={typed}
          onChange={(code) => (code ? setTyped(code) : startOver())}
          onFilled={search}
          accessibilityLabel="组号"
        />
      </View>
      <Text style={unbindStyles.missing}>{isMissing && '没有搜到该组号，请重新输入！'}</Text>
      <View style={styles.list}>
        {pens.length > 0 && (
          <Table
            columns={columns}
            rows={pens}
            choice={{
              title: toggleAll,
              flex: 4,
              nameOf: ({ num }) => `${num}号笔`,
              isChosen: ({ id }) => selected.includes(id),
              // Tapping a row adds its id or takes it out again, leaving the others selected.
              choose: ({ id }) => select(toggled(selected, id)),
            }}
          />
        )}
      </View>
      <FootButton title="解除绑定" enabled={selected.length > 0} onPress={() => void unbindSelected()} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 24 },
  field: { ...column.form, paddingLeft: 16, paddingRight: 4, paddingTop: 8 },
  list: { flex: 1 },
  all: { minWidth: 44 },
});
