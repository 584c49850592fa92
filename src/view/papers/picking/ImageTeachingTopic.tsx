/*
 * Draws a page picture at the width of the room and lays a touchable frame over each pickable
 * question. The picture's natural size is loaded first, because the scale for both the picture and
 * the frames comes from it; until then `ListState` stands in for the page. A tap hands the whole
 * box to the caller, which owns the selection and returns it as `ids`, and sideways moves go to
 * `onMove`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { boxPlace, pickableBoxes } from '@/domain/papers/picking';
import type { PictureBox, PicturePage } from '@/domain/papers/questionBank';
import { bareNumber } from '@/domain/works/question';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { useRoom } from '@/ui/layout/room';
import { ListState } from '@/ui/lists/ListState';
import { useImageSize } from '@/ui/pictures/useImageSize';
import { WebImage } from '@/ui/pictures/WebImage';
import { scrollsInSwipeArea, SwipeArea } from './SwipeArea';

interface ImageTeachingTopicProps {
  qbZipPicDomain: NonNullable<PicturePage['qbZipPicDomain']>;
  ids: Set<string>;
  onPress: (box: PictureBox) => void;
  onMove: (distance: number) => void;
}

const margin = 6;

/** A page's picture with a box around each of its questions. */
export function ImageTeachingTopic({
  qbZipPicDomain: { picUrl, userMarkCanvasDatas },
  ids,
  onPress,
  onMove,
}: ImageTeachingTopicProps) {
  const size = useImageSize(picUrl);
  const natural = size.data;
  // The margin is taken off twice, for the left and the right side, to match the style of the
  // page.
  const width = useRoom().width - 2 * margin;
  // In a room 372 wide the picture gets 360; a natural width of 1440 then gives a scale of 0.25,
  // and a height of 2000 becomes 500. The 0 is never drawn with, as the page waits for `natural`.
  const scale = natural ? width / natural.width : 0;
  return (
    <SwipeArea onMove={onMove}>
      <ScrollView style={scrollsInSwipeArea}>
        {!natural && <ListState query={size} empty={null} />}
        {natural && (
          <View style={styles.page}>
            <WebImage
              uri={picUrl}
              resizeMode="stretch"
              containerStyle={styles.picture}
              style={{ width, height: natural.height * scale }}
            />
            {pickableBoxes(userMarkCanvasDatas ?? []).map((box, place) => {
              // The same id decides the frame's colour and the selected state told to screen
              // readers, so the two agree.
              const { id } = box.questionBankTopicDomain;
              return (
                <TouchableWithoutFeedback
                  key={place}
                  onPress={() => onPress(box)}
                  accessibilityLabel={`第${bareNumber(box.questionBankTopicDomain)}题`}
                  accessibilityState={{ selected: ids.has(id) }}
                >
                  <View style={[styles.box, boxPlace(box, scale), ids.has(id) && styles.picked]} />
                </TouchableWithoutFeedback>
              );
            })}
          </View>
        )}
      </ScrollView>
    </SwipeArea>
  );
}

const styles = StyleSheet.create({
  page: { margin },
  // A mouse would drag the picture instead of turning the page.
  picture: { pointerEvents: 'none' },
  box: { position: 'absolute', borderWidth: 1, borderColor: colors.faint },
  picked: { borderColor: colors.primary },
});
