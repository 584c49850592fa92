/*
 * Offers a fixed list of violation kinds and sends the tapped one at once as ordinary feedback,
 * with no form and no confirmation.
 */
import { StyleSheet, Text } from 'react-native';
import { useAddOwnFeedbackMutation } from '@/api/shell/feedback';
import { getLoginStatus } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { RowsPage } from '@/ui/layout/RowsPage';
import { MenuRows } from '@/ui/rows/MenuRows';

/**
 * Each text is both the row's title and the message that is sent, so rewording one changes the
 * reported content too.
 */
const categories = ['色情', '违法犯罪及危险品', '赌博', '政治谣言', '恐怖血腥', '其他违规内容'];

/**
 * The contact number is read at the moment of the tap and is blank when the user has none.
 */
const report = (category: string) =>
  useAddOwnFeedbackMutation.start({
    feedbackMsg: category,
    contactWay: getLoginStatus().user?.mobile ?? '',
    feedbackUrls: [],
  });

/** Reports content that breaks the law; a tap on its kind is enough. */
export default function Report() {
  return (
    <RowsPage>
      <Text style={styles.heading}>请选择哪一类违法内容：</Text>
      <MenuRows rows={categories.map((title) => ({ title, onPress: () => report(title) }))} />
    </RowsPage>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: 20, marginHorizontal: 16, fontSize: 14, color: colors.secondary },
});
