/*
 * Lists the forms laid for a class as cards, each with its time and a download button. The route's
 * parameters go whole into the query, so whoever navigates here must pass what the query expects;
 * GenerateEvaluation sends otherId and evalFrequency. The button opens the form's PDF in
 * PreviewPdf.
 */
import { Text, View } from 'react-native';
import { useQueryOrganClassEvalHandwritingDetails } from '@/api/evaluation/evalForms';
import type { EvalForm } from '@/domain/evaluation/tables';
import { formatDate } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { CardList } from '@/ui/cards/CardList';

/** The forms that were laid for a class and a kind of period. */
export default function EvaluationHistory() {
  useNavHeader('铺码历史');
  return (
    <CardList
      query={useQueryOrganClassEvalHandwritingDetails(useParams('EvaluationHistory'))}
      emptyTitle="暂无铺码记录"
      card={(item) => <FormCard {...item} />}
    />
  );
}

/**
 * A form without destPdf keeps its card but has its button disabled, so the empty fallback for the
 * address serves the types only. The file name can be missing on its own. The double negation
 * turns a missing or zero time into false, which React draws as nothing, where a bare 0 would
 * appear as text.
 */
const FormCard = ({ name, updateTime, maskDomain }: EvalForm) => (
  <Card>
    <CardTitle>{name}</CardTitle>
    <View style={cardStyles.line}>
      <Text style={cardStyles.note}>{!!updateTime && formatDate(updateTime, 'yyyy.MM.dd HH:mm')}</Text>
      <SmallButton
        look="outlined"
        containStyle={cardStyles.end}
        title="下载"
        enabled={!!maskDomain?.destPdf}
        onPress={() =>
          navigate('PreviewPdf', {
            qbrName: maskDomain?.destPdfFileName ?? '',
            qbrUrl: maskDomain?.destPdf ?? '',
            share: true,
          })
        }
      />
    </View>
  </Card>
);
