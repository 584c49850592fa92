/*
 * Lists the tasks of the user's own school, each a teacher with grades and subjects, and leads to
 * adding, changing and deleting them. A card hands its whole task to TeacherSet, while the create
 * button tells the adding sheet which teachers have a task already. The search narrows the cards
 * shown and nothing else.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useDeleteKbSetsMutation, useQueryKbSetDetailsData } from '@/api/research/kbSets';
import { namesOf } from '@/domain/account/user';
import { taskType, type KbSetTask } from '@/domain/research/management';
import { withName } from '@/domain/research/managementFilters';
import { ownerName } from '@/domain/research/openCourse';
import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { useLoginUserInfo } from '@/store/loginState';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { CardList } from '@/ui/cards/CardList';
import { DeletableCard } from '@/ui/cards/DeletableCard';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { Link } from '@/view/smart_teaching/cards/cardLines';
import { noMatch } from '../teachers/TeacherGrid';
import { TeacherSearch } from '../teachers/TeacherSearch';
import { addTeacherSet } from './PopAddTeacherSet';

/**
 * Nothing is sent unless the question is answered with yes. The mutation takes a list, hence the
 * single id in an array.
 */
async function remove({ id }: KbSetTask) {
  if (await confirm({ title: '此操作将会删除该教师设置\n确定要删除吗？' })) useDeleteKbSetsMutation.start([{ id }]);
}

/**
 * Stands outside the component because it uses none of its state, so it stays the same function
 * while the user types a search.
 */
const card = (item: KbSetTask) => (
  <DeletableCard onDelete={() => void remove(item)}>
    <Card name={ownerName(item)} style={cardStyles.line}>
      <View style={cardStyles.texts}>
        <CardTitle>{ownerName(item)}</CardTitle>
        <Text style={styles.line}>年级：{namesOf(item.gradeDomains)}</Text>
        <Text style={styles.line}>学科：{namesOf(item.subjectDomains)}</Text>
      </View>
      <Link title="设置" hasArrow onPress={() => navigate('TeacherSet', { item })} />
    </Card>
  </DeletableCard>
);

/** Who manages which grades and subjects of the user's own school. */
export default function TeacherSetGradeSubject() {
  // The same type and organ that bodyFor writes into a task, so a task saved for this school falls
  // within this query.
  const tasks = useQueryKbSetDetailsData({ type: taskType, sgOrganId: useLoginUserInfo()?.organDomain?.id });
  const [search, setSearch] = useState('');
  // The filter works on a copy of the query and leaves tasks.list whole. hasSetList is built from
  // the whole list, so a teacher hidden by the search still counts as having a task. Taps that a
  // card handles get through while the keyboard is open, instead of only closing it.
  return (
    <View style={styles.screen}>
      <View style={styles.search}>
        <TeacherSearch value={search} onChangeText={setSearch} />
      </View>
      <CardList
        query={{ ...tasks, list: withName(tasks.list, search) }}
        card={card}
        emptyTitle={noMatch}
        keyboardShouldPersistTaps="handled"
      />
      <CreateButton
        title="新增任务"
        // An older list may lack a colleague's task, which a new one for the same teacher would replace.
        enabled={!!tasks.data && !tasks.isFetching}
        onPress={() => addTeacherSet({ hasSetList: tasks.list.map(({ userId }) => userId) })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  search: { ...column.list, paddingTop: 10 },
  line: { fontSize: 13, color: colors.secondary },
});
