/*
 * Draws a sideways strip of cards, one for each weekly paper that the query returns. The paper's
 * isGenerate value decides both the button's title and where a tap leads, so the two must be read
 * from the same constant. The strip takes no room while nobody is signed in, no student is known
 * or the list is empty.
 */
import { useEffect, useRef } from 'react';
import { ImageBackground, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useQueryAndAddOwnUserWeeklyQbrs, type WeeklyWrongPaper } from '@/api/works/weeklyPapers';
import { navigate } from '@/nav/navigation';
import { useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { weeklyImage } from '@/ui/images/tab';
import { useRoom } from '@/ui/layout/room';

/** What stands on a weekly paper; the page layout's own code follows. */
const outFuseSet = '111';
/**
 * In isGenerate the value 1 stands for a paper that is still to be made; anything else counts as
 * made.
 */
const notMade = 1;
const ownPapers = 1;

const open = ({ id, isGenerate }: WeeklyWrongPaper) =>
  isGenerate === notMade
    ? navigate('PaperPageLayout', { weeklyId: id, isWeekly: true, outFuseSet })
    : navigate('WrongBook', { index: ownPapers });

/** A child's wrong questions of each week, to be printed and done again. */
export function StuWeeklyTopic() {
  const isLogin = useIsLogin();
  const student = useLoginUserStudent();
  const { data: papers } = useQueryAndAddOwnUserWeeklyQbrs();
  const { width } = useRoom();
  const list = useRef<ScrollView>(null);
  // Runs after the new cards are drawn and takes the strip back to its first one. The ref is empty
  // while the component returns null, hence the optional call.
  useEffect(() => list.current?.scrollTo({ x: 0, animated: false }), [papers]);

  // Past this line there is at least one paper, so the width below only has to tell one from
  // several.
  if (!isLogin || !student || !papers?.length) return null;
  // With more than one, the next card shows at the edge.
  const cardWidth = width - (papers.length === 1 ? 20 : 54);
  // In a room 390 wide a single card gets 370, which fills the strip between its paddings of 10.
  // With two or more a card gets 336: 10 + 336 + the gap of 8 makes 354, so 36 of the next card
  // stay in sight.
  return (
    <ScrollView
      ref={list}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.cards}
    >
      {papers.map((paper) => (
        <ImageBackground
          key={paper.id}
          source={weeklyImage(paper.subjectId)}
          style={[styles.card, { width: cardWidth }]}
          imageStyle={styles.picture}
        >
          <View style={styles.texts}>
            <Text style={styles.title} numberOfLines={2}>
              第{paper.week}周 {paper.subjectDomain?.name} 错题周报
            </Text>
            <Text style={styles.detail} numberOfLines={1} adjustsFontSizeToFit>
              每周六可一键导出打印后重练
            </Text>
          </View>
          <SmallButton
            look="tinted"
            title={paper.isGenerate === notMade ? '生成错卷' : '已生成'}
            onPress={() => open(paper)}
          />
        </ImageBackground>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, minHeight: 100 },
  cards: { paddingHorizontal: 10, alignItems: 'center', gap: 8 },
  // The pen's badge covers the card's right end.
  card: {
    minHeight: 82,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 32,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  picture: { height: '100%', borderRadius: 8 },
  texts: { flex: 1, gap: 6 },
  title: { fontSize: 17, lineHeight: 21, fontWeight: 'bold', color: colors.white },
  detail: { fontSize: 12, color: colors.white },
});
