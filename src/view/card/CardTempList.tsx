import { useQueryCardTemplateData } from '@/api/works/answerCards';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { ArrowRowItem } from '@/ui/rows/ArrowRowItem';
import { CardList } from '@/view/work/lists/CardList';

/** The school's general templates. */
export default function CardTempList() {
  const query = useQueryCardTemplateData();
  useNavHeader('通用题卡');
  return (
    <CardList
      query={query}
      emptyTitle="暂无通用题卡数据"
      card={({ id, name }) => (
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
