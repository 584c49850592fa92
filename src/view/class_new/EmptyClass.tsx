/*
 * Shows a hint and two pictures that act as buttons, for creating a student and for inviting some.
 * The caller brings both actions; the pictures are sized to the window here.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { empty_student } from '@/ui/images';

interface EmptyClassProps {
  create: () => void;
  invite: () => void;
}

/** Beyond this the pictures would lose their sharpness. */
const widest = 480;

/** The two ways in which a class gets its first student. */
export function EmptyClass({ create, invite }: EmptyClassProps) {
  // Leaves 16 free on each side: a window of 360 gives pictures 328 wide and, at 49 to 11, about
  // 74 high. From 512 on they stay at 480.
  const width = Math.min(useWindowDimensions().width - 32, widest);
  // The order has to match `empty_student`, whose pictures are taken by index.
  const ways = [
    { title: '新建学生', start: create },
    { title: '邀请进班', start: invite },
  ];
  return (
    <View style={styles.page}>
      <Text style={styles.hint}>还没有学生，您可以通过以下两种方式添加学生</Text>
      {ways.map(({ title, start }, index) => (
        <ButtonImage
          key={title}
          source={empty_student[index]}
          accessibilityLabel={title}
          style={{ width, height: (width * 11) / 49 }}
          onPress={start}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 24, alignItems: 'center', gap: 16 },
  hint: { marginBottom: 4, fontSize: 14, color: colors.hint },
});
