/*
 * Lists the picked questions in a sheet where they can be unticked, read in full, cleared together
 * or submitted. The list comes from the store, but changes go out through the caller's callbacks:
 * a tap on a tick calls `deleteTopic`, and the row goes only when the slice gets a new list. Once
 * that list is empty the sheet hides itself.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { AlertTitle } from '@/popup/alerts/AlertTitle';
import { confirm } from '@/popup/confirm';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { useSelector } from '@/store/store';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { topic_delete } from '@/ui/images';
import { column, useColumnWidth } from '@/ui/layout/column';
import { previewOneTopic } from './PreviewOneTopic';
import { TopicItem, topicItemHeight } from './TopicItem';

export const previewTopicComponentName = 'PreviewTopic';

interface PreviewTopicProps extends PopupProps {
  title?: string;
  deleteTopic: (topic: QuestionBankTopicDomain) => void;
  /**
   * Without it the header has no chip to clear the list.
   */
  clearTopics?: () => void;
  buttonTitle?: string;
  /**
   * Runs by way of `hideThen`. Without it the sheet has no confirm button, and `buttonTitle` goes
   * unused.
   */
  submitAction?: () => void;
}

/**
 * `getItemLayout` relies on each row having exactly this height, and `styles.row` sets it: the row
 * at index 3 begins at 3 * 112 = 336.
 */
const rowHeight = topicItemHeight + 12;

/** The picked questions. The screen that opens it keeps them up to date in the slice `previewTopic`. */
function PreviewTopic(props: PreviewTopicProps) {
  const { title = '预览错题', buttonTitle = '出卷', deleteTopic, clearTopics, submitAction, hide, hideThen } = props;
  const topics = useSelector((state) => state.previewTopic.topicList);
  const width = useColumnWidth('list');
  const isEmpty = topics.length === 0;
  // One rule for each way to an empty list: the last tick removed, all cleared, or nothing picked
  // when the sheet opens.
  useEffect(() => {
    if (isEmpty) hide();
  }, [isEmpty, hide]);

  return (
    <SheetFrame
      hide={hide}
      style={styles.sheet}
      header={
        <AlertTitle title={title} hide={hide} width={128} left={clearTopics && <ClearChip clear={clearTopics} />} />
      }
      confirm={submitAction && { title: buttonTitle, onPress: () => hideThen(submitAction) }}
    >
      <FlatList
        data={topics}
        contentContainerStyle={column.list}
        initialNumToRender={5}
        windowSize={3}
        getItemLayout={(_, index) => ({ index, length: rowHeight, offset: index * rowHeight })}
        renderItem={({ item: topic, index }) => (
          <View style={styles.row}>
            <TopicItem
              questionNumber={String(index + 1)}
              showQbtContent={topic.showQbtContent}
              zoomScalePhoneTopic={topic.zoomScalePhoneTopic}
              maxWidth={width}
              isSelected
              onPress={() => deleteTopic(topic)}
              previewAction={() => previewOneTopic({ topic })}
            />
          </View>
        )}
      />
    </SheetFrame>
  );
}

export const previewTopics = defineSheet(previewTopicComponentName, PreviewTopic);

function ClearChip({ clear }: { clear: () => void }) {
  async function ask() {
    // Nothing is hidden from here: when `clear` empties the slice, the sheet closes by its own
    // effect.
    if (await confirm({ title: '确定清空所有已勾选的\n错题吗？' })) clear();
  }
  return (
    <SmallButton
      look="tinted"
      icon={topic_delete}
      title="清空选题"
      onPress={() => void ask()}
      containStyle={styles.chip}
    />
  );
}

const styles = StyleSheet.create({
  sheet: { height: 500 },
  row: { height: rowHeight },
  chip: { marginLeft: 16 },
});
