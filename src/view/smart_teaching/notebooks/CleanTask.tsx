/*
 * Follows a running archive task by its `progressKey` until it is done or has failed. Each answer
 * updates the texts and the bar; the final step sets `isOver`, which stops the query, has the
 * changed data read again and enables the button to the notebook.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { OpenCourseKey } from '@/api/core/keys';
import { queryOwnQbMaskPagesPath } from '@/api/core/paths';
import { useCleanProgress } from '@/api/research/researchNotebooks';
import { doneStep, failedStep, lastMessage, taskPercent } from '@/domain/longTask';
import { replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { readChanged } from '@/store/queryClient';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { ProgressBar } from '@/ui/progress/ProgressBar';

/** Watches the archiving of a notebook. */
export default function CleanTask() {
  const { progressKey, item } = useParams('CleanTask');
  // Stays the same while the screen lives, so rerenders keep to one query; opening the screen
  // later starts with another key.
  const [queryKey] = useState(Date.now);
  const [isOver, setOver] = useState(false);
  const { currentStep, currentStepString, stepMsg } = useCleanProgress({ progressKey, enabled: !isOver, queryKey });
  // Set while rendering, so the query is already off in the next pass. The `!isOver` test keeps
  // this from repeating without end. A failed step ends the watching too.
  if (!isOver && (currentStep === doneStep || currentStep === failedStep)) setOver(true);
  // Runs after a failure as well as a success, so the lists are read again in both cases.
  useEffect(() => {
    if (isOver) readChanged([OpenCourseKey, queryOwnQbMaskPagesPath]);
  }, [isOver]);

  // Takes the place of this screen, so going back from the notebook does not return to a finished
  // task. Without a `currentIndex` the notebook starts at its first page.
  const showNotebook = () => replaceRoute('CleanStrokerPage', { item, userOrStudentId: item.userOrStudentId });
  return (
    <View style={styles.screen}>
      <Text style={styles.step}>{lastMessage(currentStepString)}</Text>
      {!!stepMsg && <Text style={styles.detail}>{lastMessage(stepMsg)}</Text>}
      <View style={styles.bar}>
        <ProgressBar percent={taskPercent(currentStep)} />
      </View>
      <Button title="查看" enabled={isOver} onPress={showNotebook} containStyle={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: 120, gap: 10, backgroundColor: colors.white, alignItems: 'center' },
  step: { minHeight: 24, fontSize: 17, color: colors.text },
  detail: { fontSize: 14, color: colors.secondary },
  bar: { marginVertical: 40 },
  button: { width: 225 },
});
