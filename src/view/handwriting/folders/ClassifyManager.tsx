/*
 * Lists the folders with a button on each that adds it to the home pages or takes it off.
 * managerRows turns the query's answer into rows that already say which header stands above them
 * and which action they offer. A tap starts the mutation with the folder's id and the new isShow;
 * the row itself keeps no state.
 */
import { StyleSheet, Text } from 'react-native';
import { useQueryOwnManageUserHwcDetails, useUpdateOwnUserHwcMutation } from '@/api/notebooks/handwriting';
import { managerRows, type ManagerRow } from '@/domain/notebooks/folder';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { action_icons } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { FolderRow } from '@/view/handwriting/lists/FolderRow';

/**
 * The isShow here is the value to be sent, not the present one: adding sends 0 and removing sends
 * 1.
 */
const actions = {
  add: { name: '添加到首页', icon: action_icons[0], isShow: 0 },
  remove: { name: '从首页移除', icon: action_icons[1], isShow: 1 },
};

/**
 * A row without an action gets no button, since offered is then undefined and is passed on as
 * such.
 */
function ClassifyManagerItem({ id, folder, header, action }: ManagerRow) {
  const offered = action && actions[action];
  const button = offered && (
    <ButtonImage
      source={offered.icon}
      accessibilityLabel={offered.name}
      style={styles.icon}
      containerStyle={styles.button}
      onPress={() => useUpdateOwnUserHwcMutation.start({ id, isShow: offered.isShow })}
    />
  );
  return (
    <>
      {!!header && <Text style={styles.header}>{header}</Text>}
      <FolderRow entry={{ isNotebook: false, item: folder }} button={button} />
    </>
  );
}

/** Which folders are tabs of the home pages. */
export default function ClassifyManager() {
  // The list is rebuilt from the answer while the rest of the query is kept, so PagedList still
  // sees its state; before data arrives managerRows gets an empty object.
  const query = useQueryOwnManageUserHwcDetails();
  return (
    <PagedList
      query={{ ...query, list: managerRows(query.data ?? {}) }}
      emptyTitle="暂无文件夹"
      ListFooterComponent={null}
      style={styles.page}
      contentContainerStyle={column.list}
      renderItem={({ item }) => <ClassifyManagerItem {...item} />}
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.white },
  header: { margin: 16, marginBottom: 4, fontSize: 15, fontWeight: 'bold', color: colors.text },
  button: { width: 44, height: 44, marginRight: -10 },
  icon: { width: 22, height: 22 },
});
