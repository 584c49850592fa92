/*
 * Draws a class as a card with its name, student count, series and date of creation. Pressing the
 * card opens the class through `onPress`. The button does the same, unless the class is empty and
 * may invite: then it shares the class instead.
 */
import { Text, View } from 'react-native';
import type { OrganClass } from '@/domain/classes/organClass';
import { formatDate } from '@/domain/time/time';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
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
  // A missing `studentCount` is taken as 0, so such a class is treated as empty.
  const { id, name, studentCount = 0, seriesName, createTime } = item;
  const { shareClass } = useClassManager();
  // With `canInvite` false an empty class keeps the button that opens it, and its count of 0 is
  // left out below.
  const invites = canInvite && studentCount === 0;
  return (
    <TouchableWithoutFeedback onPress={onPress}>
      <Card>
        <CardTitle>{name}</CardTitle>
        <View style={cardStyles.line}>
          {(canInvite || studentCount > 0) && <Text style={cardStyles.note}>共{studentCount}人</Text>}
          <Text style={cardStyles.note}>{seriesName}级</Text>
          <Text style={cardStyles.note}>{!!createTime && formatDate(createTime, 'yyyy.MM.dd')}</Text>
          <SmallButton
            title={invites ? '邀请进班' : '进入班级'}
            onPress={() => (invites ? shareClass(id) : onPress())}
            containStyle={cardStyles.end}
          />
        </View>
      </Card>
    </TouchableWithoutFeedback>
  );
}
