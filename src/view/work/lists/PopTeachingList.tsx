/*
 * Wraps the shared search sheet for picking one teaching aid out of those the opener passes as
 * `data`. The sheet gets names only, in the order of `data`, and an aid without a name gives an
 * empty string instead of being dropped, so a position in `names` stays the same position in
 * `data`.
 */
import { StyleSheet } from 'react-native';
import type { TeachingAid } from '@/domain/works/work';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SearchSheet, type PlaceChoice } from '@/popup/sheets/SearchSheet';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

export const popTeachingListComponentName = 'PopTeachingList';

/** All teaching aids, to search among. */
const PopTeachingList = ({ data, ...sheet }: PlaceChoice & PopupProps & { data: TeachingAid[] }) => (
  <SearchSheet
    {...sheet}
    title="教辅列表"
    placeholder="请输入想要搜索的教辅"
    names={data.map(({ questionBankDomain }) => questionBankDomain?.name ?? '')}
    empty={<EmptyComponent title="暂无教辅数据" containerStyle={styles.empty} />}
    height={400}
  />
);

export const openTeachingList = defineSheet(popTeachingListComponentName, PopTeachingList);

const styles = StyleSheet.create({ empty: { paddingTop: 12 } });
