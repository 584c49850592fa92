import { StyleSheet, Text, View } from 'react-native';
import type { OrganClass } from '@/domain/classes/organClass';
import { formatDate } from '@/domain/time/time';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { useClassManager } from './useClassManager';

interface ClassManagerItemProps {
  item: OrganClass;
  /** Opens the class. */
  onPress: () => void;
  /** A class without students offers to invite some, in place of being opened by its button. */
  canInvite?: boolean;
}

/** A class as a card. */
export function ClassManagerItem({ item, onPress, canInvite = true }: ClassManagerItemProps) {
  const { id, name, studentCount = 0, seriesName, createTime } = item;
  const { shareClass } = useClassManager();
  const invites = canInvite && studentCount === 0;
  return (
    <TouchableWithoutFeedback onPress={onPress}>
      <View style={styles.card}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <View style={styles.row}>
          {(canInvite || studentCount > 0) && <Text style={styles.detail}>共{studentCount}人</Text>}
          <Text style={styles.detail}>{seriesName}级</Text>
          <Text style={styles.detail}>{!!createTime && formatDate(createTime, 'yyyy.MM.dd')}</Text>
          <SmallButton
            title={invites ? '邀请进班' : '进入班级'}
            onPress={() => (invites ? shareClass(id) : onPress())}
            containStyle={styles.button}
          />
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 14, borderRadius: 12, backgroundColor: colors.white },
  name: { fontSize: 18, fontWeight: 'bold', color: colors.text },
  row: { marginTop: 8, flexDirection: 'row', alignItems: 'center', gap: 14 },
  detail: { fontSize: 14, color: colors.secondary },
  button: { marginLeft: 'auto' },
});
