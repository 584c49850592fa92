import { StyleSheet, Text, View } from 'react-native';
import {
  useOutOneQbrMatchReelMutation,
  useQueryOneQbrMatchReelCountMutation,
  useQueryOwnQuestionRegroups,
  type WrongPaper,
} from '@/api/papers/wrongPapers';
import { formatDate } from '@/domain/time/time';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { openShareView } from '@/service/share/ShareView';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { cardStyles } from '@/view/work/cards/cardStyles';
import { CardList } from '@/view/work/lists/CardList';

const share = ({ qbrId, qbrName, qbrUrl }: PaperDocument) => openShareView({ qbrId, qbrName, qbrUrl: qbrUrl ?? '' });

async function makeSimilarPaper(paper: WrongPaper) {
  if (!(await confirm({ title: '确定要生成相似卷吗？' }))) return;
  useQueryOneQbrMatchReelCountMutation.start(paper, {
    onSuccess(count, from) {
      if (Number(count) > 0) useOutOneQbrMatchReelMutation.start(paper, { from, moves: share });
      else Toast.error('相似卷未配题，无法生成试卷');
    },
  });
}

function WrongExamItem({ item }: { item: WrongPaper }) {
  const { id: qbrId, name: qbrName, wordUrl: qbrUrl, answerUrl, subjectDomain, createTime } = item;
  return (
    <View role="group" aria-label={qbrName} style={cardStyles.card}>
      <TouchableWithoutFeedback
        onPress={qbrUrl ? () => navigate('PreviewPdf', { qbrName, qbrUrl, answerUrl }) : undefined}
      >
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={2}>
            {qbrName}
          </Text>
          <View style={styles.line}>
            {!!subjectDomain?.name && <Text style={styles.subject}>{subjectDomain.name}</Text>}
            {!!createTime && <Text style={styles.time}>{formatDate(createTime, 'yyyyMMdd HH:mm')}</Text>}
          </View>
        </View>
      </TouchableWithoutFeedback>
      <View style={[styles.line, styles.buttons]}>
        <SmallButton
          look="outlined"
          title="相似卷"
          enabled={item.isSimilar === 1 && item.userQuestionBankDomain?.isOutSimilar === 1}
          onPress={() => void makeSimilarPaper(item)}
        />
        <SmallButton
          look="outlined"
          title="分享打印"
          enabled={!!qbrUrl}
          onPress={() => share({ qbrId, qbrName, qbrUrl: qbrUrl! })}
        />
      </View>
    </View>
  );
}

/** The papers that the child has made. */
export const WrongExam = () => (
  <CardList
    query={useQueryOwnQuestionRegroups()}
    card={(item) => <WrongExamItem item={item} />}
    emptyTitle="暂无错卷数据"
  />
);

const styles = StyleSheet.create({
  texts: { paddingVertical: 14, gap: 10 },
  name: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  line: { height: 30, flexDirection: 'row', alignItems: 'center', gap: 8 },
  subject: {
    paddingHorizontal: 5,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.primary,
    fontSize: 12,
    lineHeight: 18,
    color: colors.primary,
  },
  time: { fontSize: 13, color: colors.hint },
  // Beside the last line, but no part of what opens the paper.
  buttons: { position: 'absolute', right: 14, bottom: 14 },
});
