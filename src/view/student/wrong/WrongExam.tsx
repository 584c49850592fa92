/*
 * Lists the papers made from wrong questions, each of which can be opened, shared or followed by a
 * similar paper. A similar paper takes three steps: the child confirms, a first request counts the
 * matching questions, and only a count above zero starts the second request, whose result goes to
 * the share view.
 */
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
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { CardList } from '@/ui/cards/CardList';
import { Tag } from '@/ui/content/Tag';

/**
 * Used by the card's button and, as opens, by the request for a similar paper, so both end in the
 * same view.
 */
const share = ({ qbrId, qbrName, qbrUrl }: PaperDocument) => openShareView({ qbrId, qbrName, qbrUrl: qbrUrl ?? '' });

async function makeSimilarPaper(paper: WrongPaper) {
  if (!(await confirm({ title: '确定要生成相似卷吗？' }))) return;
  useQueryOneQbrMatchReelCountMutation.start(paper, {
    then(count, _, from) {
      // Number takes a count that comes as text: "3" gives 3 and goes on. A missing count gives
      // NaN, which is not above 0, so it ends in the toast just as 0 does.
      if (Number(count) > 0) useOutOneQbrMatchReelMutation.start(paper, { from, opens: share });
      else Toast.error('相似卷未配题，无法生成试卷');
    },
  });
}

/**
 * A paper without wordUrl can be neither opened nor shared: the press handler is undefined and the
 * share button disabled, which is what makes the non-null assertion in its handler hold. The
 * button for a similar paper needs both flags, isSimilar and isOutSimilar, to be 1.
 */
function WrongExamItem({ item }: { item: WrongPaper }) {
  const { id: qbrId, name: qbrName, wordUrl: qbrUrl, answerUrl, subjectDomain, createTime } = item;
  return (
    <Card name={qbrName} style={cardStyles.tight}>
      <TouchableWithoutFeedback
        onPress={qbrUrl ? () => navigate('PreviewPdf', { qbrName, qbrUrl, answerUrl }) : undefined}
      >
        <View style={styles.texts}>
          <CardTitle numberOfLines={2}>{qbrName}</CardTitle>
          <View style={styles.line}>
            <Tag isOutlined text={subjectDomain?.name} />
            {!!createTime && (
              <Text style={[cardStyles.note, styles.time]}>{formatDate(createTime, 'yyyyMMdd HH:mm')}</Text>
            )}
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
    </Card>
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

/**
 * The buttons reuse line with its height of 30, and their bottom of 14 equals the vertical padding
 * of texts. Change these together, or the buttons leave the level of the tag and time.
 */
const styles = StyleSheet.create({
  texts: { paddingVertical: 14, gap: 10 },
  line: { minHeight: 30, flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Large letters take two lines, so as not to run under the buttons.
  time: { maxWidth: 112 },
  // Beside the last line, but no part of what opens the paper.
  buttons: { position: 'absolute', right: 14, bottom: 14 },
});
