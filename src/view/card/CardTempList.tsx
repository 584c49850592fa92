/*
 * Lists the card templates and opens the pressed one in Card with isTemplate set, where its
 * questions can be adjusted but no section added or cleared.
 */
import { StyleSheet } from 'react-native';
import { useQueryCardTemplateData } from '@/api/works/answerCards';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { cardListStyles } from '@/ui/cards/CardList';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { ArrowRowItem } from '@/ui/rows/ArrowRowItem';

/** The school's general templates. */
export default function CardTempList() {
  // The first and last rows are recognised by id, so ids have to be unique in the list. Which row
  // is last shifts when the list grows.
  const query = useQueryCardTemplateData();
  useNavHeader('通用题卡');
  return (
    <PagedList
      query={query}
      emptyTitle="暂无通用题卡数据"
      style={cardListStyles.list}
      contentContainerStyle={styles.rows}
      renderItem={({ item: { id, name } }) => (
        <ArrowRowItem
          hideLine
          title={name}
          isFirst={id === query.list[0]?.id}
          isLast={id === query.list.at(-1)?.id}
          onPress={() => navigate('Card', { previewData: { id, name }, isTemplate: true })}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({ rows: { ...column.list, paddingVertical: 12 } });
