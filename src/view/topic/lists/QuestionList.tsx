/*
 * Draws the rows of a question list as editors above a row of buttons. The rows belong to the hook
 * behind `list`: each editor gets its `rowActions`, and an edit comes back here as new
 * `list.rows`. Scrolling runs the same way, as an action sets `shown` and an effect follows it. A
 * failed read among `needs` empties the data, so that the list's empty component can show the
 * failure.
 */
import { useCallback, useEffect, useLayoutEffect, useRef, type ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { QuestionRow } from '@/domain/editing/questionRows';
import type { ButtonProps } from '@/ui/buttons/Button';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { ListState, type ReadState } from '@/ui/lists/ListState';
import { NewEditor, type RowOptions } from '../editor/NewEditor';
import type { QuestionListState } from './useQuestionList';

interface QuestionListProps extends Omit<RowOptions, 'isShowMovie'> {
  list: QuestionListState;
  buttons: ButtonProps[];
  /** Without these nothing could be saved, so a failed one takes the place of the rows. */
  needs?: ReadState[];
  empty?: ReactElement;
  /** With it each question offers "录制微课". */
  record?: (key: number) => void;
}

export function QuestionList({ list, buttons, needs = [], empty, record, ...options }: QuestionListProps) {
  const view = useRef<FlatList<QuestionRow>>(null);
  const atEnd = usePageEnd();
  const { shown, now } = list;
  useEffect(() => {
    // The row is looked up first because `scrollToIndex` throws for an index outside the data, as
    // index 0 is once the last row has been deleted.
    if (shown && now().rows[shown.index]) view.current?.scrollToIndex(shown);
  }, [shown, now]);

  const latestRecord = useRef(record);
  useLayoutEffect(() => void (latestRecord.current = record));
  // Keeps one identity while it calls the newest `record`, so a parent's fresh closure doesn't by
  // itself change a prop of every row.
  const start = useCallback((key: number) => latestRecord.current?.(key), []);

  return (
    <View style={styles.page}>
      <FlatList
        ref={view}
        data={needs.some(({ isError }) => isError) ? [] : list.rows}
        keyExtractor={({ key }) => String(key)}
        renderItem={({ item }) => (
          <NewEditor
            row={item}
            defaultTypes={list.types}
            isShowMovie={!!record}
            start={start}
            {...list.rowActions}
            {...options}
          />
        )}
        ListEmptyComponent={<ListState query={needs} empty={empty ?? null} />}
        initialNumToRender={5}
        maxToRenderPerBatch={2}
        windowSize={7}
        // A row that has just been added isn't measured yet; it stands next to one that is in view.
        onScrollToIndexFailed={() => undefined}
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={column.list}
      />
      <ButtonRow buttons={buttons} style={atEnd} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
