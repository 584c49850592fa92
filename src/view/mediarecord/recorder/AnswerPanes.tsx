/*
 * Builds one record per pane, with its title, content and handlers, and draws both the floating
 * panes and their buttons from that list. Content decides what is open: a falsy one closes the
 * pane and leaves its button unlit. The question's button toggles it, while an answer's button
 * opens the chooser, and the pane is closed from its own cross.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Size } from '@/domain/size';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { TopicView } from '@/ui/content/TopicView';
import { chooseAnswer } from './AnswerChooser';
import { AnswerPane } from './AnswerPane';
import { AnswerPaneBar } from './AnswerPaneBar';
import { AnswerPicture } from './AnswerPicture';

/**
 * Texts that count as no question; a missing text is looked up as the first of them.
 */
const emptyTexts = ['', '<p><br></p>'];

/** The question that is being recorded, a model answer and a typical wrong one, with the bar that opens them. */
export function AnswerPanes({ room, isHorizontal }: { room: Size; isHorizontal: boolean }) {
  const { showQbtContent, zoomScalePhoneTopic, perfectList, errorList } = useParams('MovieRecord');
  const [isQuestionShown, showQuestion] = useState(false);
  // Holds the chosen place for each pane title; undefined means that the pane is closed.
  const [chosen, setChosen] = useState<Record<string, number | undefined>>({});

  // The 56 taken off the width is 16 of pane margin, 2 of border and 10 of padding, on both sides.
  const question = {
    title: '原题',
    content: isQuestionShown && (
      <TopicView
        html={showQbtContent}
        maxWidth={room.width - 56}
        zoomScale={zoomScalePhoneTopic}
        showFullImage
        containerStyle={styles.question}
      />
    ),
    onPress: () =>
      emptyTexts.includes(showQbtContent ?? '')
        ? Toast.error('暂无数据', 2, isHorizontal)
        : showQuestion(!isQuestionShown),
    close: () => showQuestion(false),
  };
  function answers(title: string, htmlList: { modelUrl: string }[] = []) {
    const index = chosen[title];
    // No choice becomes -1, where the list has no entry, so `uri` is undefined and the pane
    // closes. `??` keeps a choice of 0, which `||` would lose.
    const uri = htmlList[index ?? -1]?.modelUrl;
    const onSelect = (place?: number) => setChosen((all) => ({ ...all, [title]: place }));
    return {
      title,
      content: uri && <AnswerPicture uri={uri} width={room.width - 36} />,
      onPress: () =>
        htmlList.length > 0
          ? chooseAnswer({ title, htmlList, index, onSelect, isHorizontal })
          : Toast.error(`暂无${title}`, 2, isHorizontal),
      close: () => onSelect(),
    };
  }
  // The order sets the buttons from left to right and the stacking too: a later pane lies over an
  // earlier one.
  const panes = [question, answers('学霸答案', perfectList), answers('典型错解', errorList)];

  return (
    <>
      {panes.map(({ title, content, close }) => (
        <AnswerPane key={title} maxTop={room.height - 250} title={title} isHorizontal={isHorizontal} close={close}>
          {content}
        </AnswerPane>
      ))}
      <AnswerPaneBar buttons={panes.map(({ title, content, onPress }) => ({ title, isShown: !!content, onPress }))} />
    </>
  );
}

const styles = StyleSheet.create({ question: { minHeight: 300, padding: 10 } });
