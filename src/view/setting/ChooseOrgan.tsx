/*
 * Lists the user's schools and starts a login or a switch with the one tapped, depending on
 * whether the user is logged in. The list is read whole and searched here by name, so typing sends
 * no request. When logged out, the screen also draws its own title, moved down by the top inset.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUserOrgans } from '@/api/account/organs';
import { useSwitchAddOrganMutation } from '@/api/account/switches';
import { Toast } from '@/popup/Toast';
import { useLoginAddOrganMutation } from '@/service/login/login';
import { useIsLogin, useLoginUserOrgan } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { HeaderTitle } from '@/ui/layout/HeaderTitle';
import { ListState } from '@/ui/lists/ListState';
import { ArrowRowItem } from '@/ui/rows/ArrowRowItem';

/**
 * With 10 schools there is no search field, with 11 there is. The count is of all schools, not of
 * those found, so the field doesn't vanish as the matches dwindle.
 */
const mostWithoutSearch = 10;

/** The user's schools: chooses the one to log in to or to switch to. */
export default function ChooseOrgan() {
  const { top } = useSafeAreaInsets();
  const isLogin = useIsLogin();
  const query = useUserOrgans(true);
  const organs = query.list;
  // The school of the login is highlighted, or without one the first in the list; while the list
  // is empty there is none.
  const currentId = useLoginUserOrgan()?.id ?? organs[0]?.organId;
  const [search, setSearch] = useState('');
  // Matches any part of the name, with case: 二中 finds 第二中学, but abc doesn't find ABC.
  const found = organs.filter(({ organDomain }) => (organDomain?.name ?? '').includes(search));

  // A school without an id ends in a toast, and no request starts.
  function choose(userOrganId: string) {
    if (!userOrganId) return Toast.error('请选择您的学校');
    // Only the static `start` of the one picked is called, not the hook itself, so the choice may
    // be made inside a handler.
    const goOn = isLogin ? useSwitchAddOrganMutation : useLoginAddOrganMutation;
    goOn.start({ userOrganId });
  }

  // Persisting taps let the first tap on a row choose it while the keyboard is up, instead of just
  // closing the keyboard. Rows without an id use their place as key. `ListState` also stands in
  // when a search finds nothing.
  return (
    <View style={styles.page}>
      <View style={styles.column}>
        {!isLogin && (
          <View style={[styles.title, { marginTop: top }]}>
            <HeaderTitle title="请选择您的学校" />
          </View>
        )}
        {organs.length > mostWithoutSearch && (
          <SearchField
            value={search}
            onChangeText={setSearch}
            placeholder="请输入想要搜索的学校"
            containerStyle={styles.search}
          />
        )}
        <FlatList
          data={found}
          ListEmptyComponent={<ListState query={query} />}
          keyExtractor={({ organId }, index) => organId || String(index)}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          renderItem={({ item: { organId, organDomain }, index }) => (
            <ArrowRowItem
              title={organDomain?.name}
              isFirst={index === 0}
              isLast={index === found.length - 1}
              showArrow={false}
              textStyle={organId === currentId && styles.current}
              onPress={() => choose(organId)}
            />
          )}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { flex: 1, ...column.list },
  title: { paddingHorizontal: 16, paddingTop: 40, paddingBottom: 12 },
  search: { marginTop: 12, marginHorizontal: 16 },
  list: { paddingVertical: 12 },
  current: { color: colors.primary },
});
