import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PdfView } from '@/platform/pdf/PdfView';
import { downloadDocument } from '@/service/files/downloadDocument';
import { colors } from '@/ui/colors';
import { ListState, type ReadState } from '@/ui/lists/ListState';

/** The server may still be writing a changed document when it is first fetched. */
const secondLookDelay = 500;

interface DocumentViewProps {
  name: string;
  /** None until `conversion` has brought it. */
  pdf?: string;
  conversion: ReadState;
  isFetchedAnew: boolean;
  onLoad: () => void;
  retry: () => void;
}

/** A PDF, or why it isn't there; the last one stays in view under the sign that the next is on its way. */
export function DocumentView({ name, pdf, conversion, isFetchedAnew, onLoad, retry }: DocumentViewProps) {
  const [source, setSource] = useState<string>();
  const [looks, setLooks] = useState(1);
  const [shownPdf, setShownPdf] = useState<string>();
  const [failedPdf, setFailedPdf] = useState<string>();
  useEffect(() => {
    if (!pdf) return;
    let isCurrent = true;
    const show = (next: string) => isCurrent && setSource(next);
    if (isFetchedAnew) downloadDocument(name, pdf).then(show, () => setFailedPdf(pdf));
    else show(pdf);
    return () => void (isCurrent = false);
  }, [name, pdf, isFetchedAnew, looks]);

  function loaded() {
    setShownPdf(pdf);
    onLoad();
    if (isFetchedAnew && looks === 1) setTimeout(() => setLooks(2), secondLookDelay);
  }

  const isError = pdf === failedPdf && pdf !== shownPdf;
  const viewing = { isLoading: pdf !== shownPdf && !isError, isFetching: false, isError, refetch: async () => retry() };
  const query = pdf ? viewing : conversion;
  const isShown = !!pdf && pdf === shownPdf;
  return (
    <View style={styles.page}>
      {!!source && <PdfView source={source} onLoadComplete={loaded} onError={() => setFailedPdf(pdf)} />}
      {(!isShown || query.isError) && (
        <View style={[StyleSheet.absoluteFill, !(shownPdf && query.isLoading) && styles.page]}>
          <ListState query={query} emptyTitle="文档还在生成，请稍后再看" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
