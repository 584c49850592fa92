/*
 * Shows classes as chips, one of them selected by its index; the parent holds the choice, while
 * the folding is kept here.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import type { OrganClass } from '@/domain/classes/organClass';
import { ChipSection } from '@/popup/rows/ChipSection';
import { arrow_images } from '@/ui/images';
import { ChooseItem } from '@/ui/rows/ChooseItem';

/**
 * With 8 classes there is no fold button; with 9, the first 8 show until it is pressed.
 */
const fewClasses = 8;

interface ClassChipsProps {
  classes: OrganClass[];
  chosen: number;
  choose: (index: number) => void;
}

/** One class of many: a long list starts folded. */
export function ClassChips({ classes, chosen, choose }: ClassChipsProps) {
  const [isFolded, setFolded] = useState(true);
  // Folding cuts from the end, so an index means the same class whether folded or not.
  return (
    <ChipSection
      title="班级"
      items={isFolded ? classes.slice(0, fewClasses) : classes}
      isSelected={(_, index) => index === chosen}
      onPress={(_, index) => choose(index)}
    >
      {classes.length > fewClasses && (
        <ChooseItem
          name={isFolded ? '展开' : '收起'}
          onPress={() => setFolded(!isFolded)}
          rowCount={3}
          right={() => <Image source={arrow_images[isFolded ? 0 : 1]} style={styles.arrow} />}
        />
      )}
    </ChipSection>
  );
}

const styles = StyleSheet.create({ arrow: { marginLeft: 6, width: 7.5, height: 4.5 } });
