import { StyleSheet, View } from 'react-native';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useLoginUserStudent } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { PageButtons } from './PageButtons';
import { PenStrokesViewer } from './PenStrokesViewer';
import { useLandscape } from './useLandscape';

/** What the current child wrote on the pages of a work. */
export default function TeaPenStrokes() {
  const { name, ...work } = useParams('TeaPenStrokes');
  useNavHeader(name, colors.white);
  const studentId = useLoginUserStudent()?.id;
  const isLandscape = useLandscape();
  return (
    <View style={styles.page}>
      <PenStrokesViewer
        qbId={work.qbId}
        periodId={work.periodId}
        isPublish={work.isPublish}
        studentId={studentId}
        isLandscape={isLandscape}
      />
      <PageButtons isLandscape={isLandscape} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
