/*
 * Shows one question in full in a scrolling panel that covers the screen. Callers open it through
 * `previewOneTopic` with just a `topic`; the popup layer adds `hide`, which goes to both the title
 * bar and the back key.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ShownQuestion } from '@/domain/works/question';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { AlertTitle } from '@/popup/alerts/AlertTitle';
import { defineAlert, type PopupProps } from '@/popup/define';
import { colors } from '@/ui/colors';
import { TopicView } from '@/ui/content/TopicView';
import { column, useColumnWidth } from '@/ui/layout/column';

export const previewOneTopicComponentName = 'PreviewOneTopic';

const margin = 16;

/** One question in full. */
function PreviewOneTopic({ topic, hide }: { topic: ShownQuestion } & PopupProps) {
  // The panel reaches under the system bars, so it keeps clear of them itself: the top inset pads
  // the panel, the bottom one the scrolled content.
  const { top, bottom } = useSafeAreaInsets();
  // The padding on both sides comes off for the question: a column of 600 leaves 600 - 2 * 16 =
  // 568.
  const width = useColumnWidth('list');
  useBackKeyCloses(hide);
  return (
    <View style={[styles.panel, { paddingTop: top }]}>
      <AlertTitle hide={hide} />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + margin }]}>
        <TopicView
          html={topic.showQbtContent}
          zoomScale={topic.zoomScalePhoneTopic}
          maxWidth={width - 2 * margin}
          showFullImage
        />
      </ScrollView>
    </View>
  );
}

export const previewOneTopic = defineAlert(previewOneTopicComponentName, PreviewOneTopic, {
  closable: false,
  alpha: 0,
});

const styles = StyleSheet.create({
  panel: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colors.white,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  content: { ...column.list, paddingHorizontal: margin },
});
