/*
 * Lets the user tap one of the layout pictures, then makes the paper, or a preview of it, in that
 * layout. The index of the chosen picture is the state that both halves share: it marks the
 * picture and selects the code sent along. Both buttons go through `make` to `makePaper`, and
 * `isBusy` disables them while a run is under way.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { pageLayoutCodes } from '@/domain/papers/paperOptions';
import { useParams } from '@/nav/useParams';
import { useSteps } from '@/nav/useSteps';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { page_layout_choose, page_layout_images } from '@/ui/images';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { hasPreview, makePaper } from './makePaper';

/** How the pages of a paper are laid out: the last step before it is made. */
export default function PaperPageLayout() {
  const paper = useParams('PaperPageLayout');
  // Indexes `page_layout_images` and `pageLayoutCodes` alike, so the two must keep the same order.
  // The start value 1 is the second picture, labelled 版式2.
  const [chosen, setChosen] = useState(1);
  const { isBusy, run } = useSteps();
  const atEnd = usePageEnd();
  // The code is appended to a fresh string at each press; the route's `outFuseSet` stays as it
  // came, so making after a preview does not append twice. A preview is the falsy 0, so
  // `isPreview` must be compared with 0, not tested for truth.
  const make = (isPreview?: 0) => run(() => makePaper(paper, paper.outFuseSet + pageLayoutCodes[chosen], isPreview));

  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.layouts}>
        {page_layout_images.map((picture, index) => (
          <TouchableWithoutFeedback
            key={index}
            onPress={() => setChosen(index)}
            accessibilityLabel={`版式${index + 1}`}
            accessibilityState={{ selected: index === chosen }}
          >
            <View>
              <Image source={picture} style={styles.picture} />
              <Image source={page_layout_choose[index === chosen ? 1 : 0]} style={styles.mark} />
            </View>
          </TouchableWithoutFeedback>
        ))}
      </ScrollView>
      <ButtonRow
        buttons={[
          hasPreview(paper) && { title: '预览', enabled: !isBusy, onPress: () => void make(0) },
          { title: '出卷', enabled: !isBusy, onPress: () => void make() },
        ]}
        style={atEnd}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  layouts: { padding: 16, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 16 },
  picture: { width: 236, height: 318 },
  mark: { position: 'absolute', right: 12, bottom: 12, width: 24, height: 24 },
});
