import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { OrganClass } from '@/domain/classes/organClass';
import { arrow_images } from '@/ui/images';
import { ChooseItem } from '@/ui/rows/ChooseItem';

const fewClasses = 8;

interface ClassChipsProps {
  classes: OrganClass[];
  chosen: number;
  choose: (index: number) => void;
  maxWidth: number;
}

/** One class of many: a long list starts folded. */
export function ClassChips({ classes, chosen, choose, maxWidth }: ClassChipsProps) {
  const [isFolded, setFolded] = useState(true);
  return (
    <View style={styles.grid}>
      {(isFolded ? classes.slice(0, fewClasses) : classes).map(({ id, name }, index) => (
        <ChooseItem
          key={id}
          name={name}
          isSelected={index === chosen}
          onPress={() => choose(index)}
          maxWidth={maxWidth}
        />
      ))}
      {classes.length > fewClasses && (
        <ChooseItem
          name={isFolded ? '展开' : '收起'}
          onPress={() => setFolded(!isFolded)}
          maxWidth={maxWidth}
          right={() => <Image source={arrow_images[isFolded ? 0 : 1]} style={styles.arrow} />}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  arrow: { marginLeft: 6, width: 7.5, height: 4.5 },
});
