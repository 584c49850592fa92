import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useUpdateUserHwsFavoriteMutation } from '@/api/notebooks/notebooks';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { collection_icon } from '@/ui/images';

interface BookDetailRightProps {
  id: string;
  /** 0: it is one when the screen opens. */
  isFavorite: number;
  hideControl?: boolean;
}

/** Makes the notebook a favourite, or no longer one. */
export function BookDetailRight({ id, isFavorite, hideControl }: BookDetailRightProps) {
  const [isMarked, setMarked] = useState(isFavorite === 0);
  const { mutate } = useUpdateUserHwsFavoriteMutation();
  if (hideControl) return null;
  return (
    <ButtonImage
      source={collection_icon[isMarked ? 0 : 1]}
      accessibilityLabel={isMarked ? '取消收藏' : '收藏'}
      style={styles.icon}
      containerStyle={styles.button}
      onPress={() => mutate({ ids: [id], isFavorite: isMarked ? 1 : 0 }, { then: () => setMarked(!isMarked) })}
    />
  );
}

const styles = StyleSheet.create({
  // In one column with the other floating buttons.
  button: { position: 'absolute', right: 10, bottom: 132, width: 30, height: 30 },
  icon: { width: 28, height: 28 },
});
