/*
 * Draws one work as a card: its name, a divider and a row of buttons that publish it, open its
 * report or open its strokes. The same keys, taken from the work and its type, go to the
 * publishing service and into both screens' parameters.
 */
import { StyleSheet, View } from 'react-native';
import { isReportedOn, workKeys, workName } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { publishToClasses } from '@/service/publishing/publishToClasses';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { work_fun_images } from '@/ui/images';
import type { NamedCardWork } from '@/view/work/cards/cardWork';
import { WorkFunRow } from '@/view/work/cards/WorkFunRow';

/** A plain card of a work: it belongs to no class, and offers its buttons whatever the school has switched on. */
export function PenWorkListItem({ name, item, type }: Pick<NamedCardWork, 'name' | 'item' | 'type'>) {
  const keys = workKeys(item, type);
  const publish = () => void publishToClasses({ ...keys, title: workName(item) });
  // The order matters: a work that isn't reported on gets `funs.slice(-1)`, so the strokes button
  // must stay last to be the one that is left.
  const funs = [
    { name: '发布班级', icon: work_fun_images[0], onPress: publish },
    { name: '答题报告', icon: work_fun_images[1], onPress: () => navigate('ClassReport', { name, ...keys }) },
    { name: '师生笔迹', icon: work_fun_images[2], onPress: () => navigate('TeaPenStrokes', { name, ...keys }) },
  ];
  return (
    <Card name={name} style={cardStyles.tight}>
      <CardTitle style={styles.name}>{name}</CardTitle>
      <View style={styles.divider} />
      <WorkFunRow funs={isReportedOn(item) ? funs : funs.slice(-1)} />
    </Card>
  );
}

const styles = StyleSheet.create({
  name: { lineHeight: 53 },
  divider: { height: 1, backgroundColor: colors.line },
});
