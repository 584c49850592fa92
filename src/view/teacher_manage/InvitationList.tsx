/*
 * Lists the schools that the administrator manages and opens the invitation screen for the one
 * tapped. The school itself is passed along with a proposed time of expiry.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useManagedOrgans } from '@/api/account/organs';
import type { OrganDomain } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { ArrowRowItem } from '@/ui/rows/ArrowRowItem';

/** For how long an invitation is good unless the administrator says otherwise. */
const halfADay = 12 * 3600_000;

/**
 * The time is taken at the tap, not when the list is drawn: a school opened at 09:00 is offered
 * 21:00 of the same day.
 */
const open = (organInfo: OrganDomain) =>
  navigate('InvitationCode', { organInfo, expirationTime: Date.now() + halfADay });

/** The schools to which the administrator can invite teachers. */
export default function InvitationList() {
  const query = useManagedOrgans();
  // `isLast` is measured against the rows loaded so far, so it moves on when the list grows.
  return (
    <View style={styles.page}>
      <Text style={styles.hint}>请选择要查看邀请码的学校</Text>
      <PagedList
        query={query}
        emptyTitle="暂无学校数据"
        onEndReachedThreshold={0.9}
        contentContainerStyle={styles.column}
        renderItem={({ item, index }) => (
          <ArrowRowItem
            title={item.name}
            isFirst={index === 0}
            isLast={index === query.list.length - 1}
            onPress={() => open(item)}
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  hint: { paddingVertical: 16, fontSize: 14, color: colors.hint, textAlign: 'center' },
  column: column.list,
});
