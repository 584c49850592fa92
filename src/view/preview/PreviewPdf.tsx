/*
 * Turns the address of a document into a PDF through `useUploadWordUrlToPdf` and hands the result
 * to `DocumentView`, which shows it or the state of the conversion. `isAnswers` picks the address,
 * so pressing the header's switch takes the other document along the same path. The header offers
 * either sharing or that switch, and `attempt` counts the retries.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useUploadWordUrlToPdf } from '@/api/shell/documents';
import { HeaderButton } from '@/nav/HeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { system } from '@/platform/device/system';
import { openShareView } from '@/service/share/ShareView';
import { changeGlobalUrl } from '@/store/slices/smart';
import { dispatch } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { share as shareIcon } from '@/ui/images';
import { DocumentView } from './DocumentView';

const longestTitle = 20;

/** Blanks and characters outside ASCII; what is encoded already stays. */
const encodeAddress = (address: string) => address.replace(/[^\x21-\x7e]+/g, encodeURIComponent);

/** Any paper or homework document as a PDF, with its answers where there are some. */
export default function PreviewPdf() {
  const { qbrId = '', qbrName = '', qbrUrl, answerUrl, share, needReload } = useParams('PreviewPdf');
  const [isAnswers, setAnswers] = useState(false);
  const fileUrl = isAnswers && answerUrl ? answerUrl : encodeAddress(qbrUrl);
  const { pdf, conversion } = useUploadWordUrlToPdf({ fileUrl, isGetNew: 0 });
  // Serves as the key of `DocumentView`: a new number mounts it afresh, which drops the failed
  // address and the source it remembers.
  const [attempt, setAttempt] = useState(0);

  useNavHeader(qbrName.slice(0, longestTitle), colors.white, longestTitle);
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  // `sharePdf` and the switch close over `pdf` and `isAnswers`, so the header is set again
  // whenever one of them changes; before the conversion has brought a PDF, sharing passes an empty
  // address.
  useLayoutEffect(() => {
    const sharePdf = () => openShareView({ qbrId, qbrName, qbrUrl: pdf ?? '' });
    const headerRight = () => {
      // Sharing takes precedence: with `share` set there is no switch, so the shared PDF is that
      // of `qbrUrl`.
      if (share) {
        return (
          <ButtonImage
            source={shareIcon}
            accessibilityLabel="分享"
            style={styles.icon}
            containerStyle={styles.action}
            onPress={sharePdf}
          />
        );
      }
      return answerUrl ? (
        <HeaderButton title={isAnswers ? '题目' : '答案'} onPress={() => setAnswers(!isAnswers)} />
      ) : null;
    };
    navigation.setOptions({ headerRight });
  }, [navigation, share, answerUrl, isAnswers, qbrId, qbrName, pdf]);

  return (
    <DocumentView
      key={attempt}
      name={qbrName}
      pdf={pdf}
      conversion={conversion}
      isFetchedAnew={needReload === true && system.os === 'android'}
      onLoad={() => dispatch(changeGlobalUrl(qbrUrl))}
      retry={() => setAttempt(attempt + 1)}
    />
  );
}

const styles = StyleSheet.create({
  action: { height: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22 },
});
