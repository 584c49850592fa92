import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUploadWordUrlToPdf } from '@/api/shell/documents';
import { HeaderButton } from '@/nav/HeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { system } from '@/platform/device/system';
import { PdfView } from '@/platform/pdf/PdfView';
import { downloadDocument } from '@/service/files/downloadDocument';
import { openShareView } from '@/service/share/ShareView';
import { changeGlobalUrl } from '@/store/slices/smart';
import { dispatch } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { share as shareIcon } from '@/ui/images';

const longestTitle = 20;
/** The server may still be writing a changed document when it is first fetched. */
const secondLookDelay = 500;

/** Blanks and characters outside ASCII; what is encoded already stays. */
const encodeAddress = (address: string) => address.replace(/[^\x21-\x7e]+/g, encodeURIComponent);

/** What the viewer shows: the last PDF until the next one is there. */
function useViewerSource(name: string, pdf: string | undefined, isFetchedAnew: boolean) {
  const [source, setSource] = useState<string>();
  const [looks, setLooks] = useState(1);
  useEffect(() => {
    if (!pdf) return;
    let isCurrent = true;
    const show = (next: string) => isCurrent && setSource(next);
    if (isFetchedAnew) downloadDocument(name, pdf).then(show, () => undefined);
    else show(pdf);
    return () => void (isCurrent = false);
  }, [name, pdf, isFetchedAnew, looks]);
  const lookAgain = () => {
    if (isFetchedAnew && looks === 1) setTimeout(() => setLooks(2), secondLookDelay);
  };
  return { source, lookAgain };
}

/** Any paper or homework document as a PDF, with its answers where there are some. */
export default function PreviewPdf() {
  const { qbrId = '', qbrName = '', qbrUrl, answerUrl, share, needReload } = useParams('PreviewPdf');
  const [isAnswers, setAnswers] = useState(false);
  const fileUrl = isAnswers && answerUrl ? answerUrl : encodeAddress(qbrUrl);
  const pdf = useUploadWordUrlToPdf({ fileUrl, isGetNew: 0 });
  const { source, lookAgain } = useViewerSource(qbrName, pdf, needReload === true && system.os === 'android');

  useNavHeader(qbrName.slice(0, longestTitle), colors.white, longestTitle);
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useLayoutEffect(() => {
    const sharePdf = () => openShareView({ qbrId, qbrName, qbrUrl: pdf ?? '' });
    const headerRight = () => {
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

  function loaded() {
    dispatch(changeGlobalUrl(qbrUrl));
    lookAgain();
  }

  return <View style={styles.page}>{source && <PdfView source={source} onLoadComplete={loaded} />}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  action: { height: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22 },
});
