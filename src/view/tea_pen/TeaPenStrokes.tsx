/*
 * Serves two routes with one screen: it takes the work from the route's parameters and the student
 * from the login, and passes both to the viewer. The route's name decides whether a class and a
 * user type go along.
 */
import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { UserType } from '@/domain/account/user';
import type { RouteParams } from '@/nav/routeParams';
import { useNavHeader } from '@/nav/useNavHeader';
import { useLoginUserStudent } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { useLandscape } from './useLandscape';
import { PageButtons } from './viewer/PageButtons';
import { PenStrokesViewer } from './viewer/PenStrokesViewer';

/** What the current child wrote on the pages of a work; a work's card opens it as `StuPenStrokes`. */
export default function TeaPenStrokes() {
  const route = useRoute();
  const work = route.params as RouteParams['TeaPenStrokes'] & { title?: string };
  // Under the other route name classId and userType stay undefined, and the viewer then uses its
  // default class.
  const isFromCard = route.name === 'StuPenStrokes';
  useNavHeader(work.title ?? work.name, colors.white, isFromCard ? 16 : undefined);
  const student = useLoginUserStudent();
  // Read once here and given to both the viewer and the buttons, so that they agree on the
  // orientation.
  const isLandscape = useLandscape();
  return (
    <View style={styles.page}>
      <PenStrokesViewer
        qbId={work.qbId}
        periodId={work.periodId}
        isPublish={work.isPublish}
        studentId={student?.id}
        {...(isFromCard && { classId: student?.organClass?.id, userType: UserType.student })}
        isLandscape={isLandscape}
      />
      <PageButtons isLandscape={isLandscape} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
