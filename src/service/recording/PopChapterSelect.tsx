import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { idsUnder, type KnowledgePoint } from '@/domain/lessons/microLesson';
import type { PopupProps } from '@/popup/define';
import { ChipsRow } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { ChapterItem } from './ChapterItem';
import { useKnowledgeTree, type TreeStart } from './useKnowledgeTree';

export interface PickerPresets extends TreeStart {
  /** For a screen in landscape: all scrolls as one, lifted off the lower edge. */
  needBottom?: boolean;
}

interface PopChapterSelectProps extends PickerPresets, PopupProps {
  /** The point that is chosen at first. */
  knowledgeId?: KnowledgePoint;
  /** Offered in place of the tree. */
  initData?: KnowledgePoint[];
  /** There is no going on without a point. */
  hideButton?: boolean;
  /** An empty `id` stands for no point. */
  submit: (point: Partial<KnowledgePoint> & { id: string }, ids?: string[]) => void;
}

/** The chapter or knowledge point that a lesson belongs to. */
export default function PopChapterSelect(props: PopChapterSelectProps) {
  const { initData, hideButton, needBottom, submit, hide, hideThen } = props;
  const [chosen, choose] = useState(props.knowledgeId?.id ? props.knowledgeId : undefined);
  const { rows, points, hasAnswer, reads } = useKnowledgeTree(props, !initData);
  const offered = initData ?? points;

  const chips = rows.map(({ title, choice, resets }) => (
    <ChipsRow
      key={title}
      title={title}
      items={choice.items}
      id={choice.item?.id}
      onChange={(id, index) => {
        choice.choose(index);
        resets?.choose(0);
        // Its branch is no longer on show.
        if (id !== choice.item?.id) choose(undefined);
      }}
    />
  ));
  return (
    <SheetFrame
      title="选择知识点"
      hide={hide}
      beside={!hideButton && { title: '暂不关联', onPress: () => hideThen(() => submit({ id: '' })) }}
      confirm={{ enabled: !!chosen, onPress: () => chosen && hideThen(() => submit(chosen, idsUnder(chosen))) }}
      style={[styles.sheet, needBottom && styles.lifted]}
    >
      <View style={[column.form, styles.body]}>
        {!needBottom && chips}
        <ScrollView>
          {needBottom && chips}
          <View style={styles.tree}>
            {offered.map((point) => (
              <ChapterItem key={point.id} item={point} chapterKnowledgeId={chosen?.id ?? ''} onPress={choose} />
            ))}
          </View>
          {offered.length === 0 && (
            <ListState
              query={reads}
              emptyTitle="暂无知识点数据"
              empty={hasAnswer ? undefined : null}
              style={styles.state}
            />
          )}
        </ScrollView>
      </View>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  sheet: { height: 560 },
  lifted: { marginBottom: 40 },
  body: { flex: 1 },
  state: { paddingTop: 24 },
  tree: { paddingHorizontal: 12 },
});
