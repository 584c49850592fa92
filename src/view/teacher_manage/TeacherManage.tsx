/*
 * Lists the school's teachers under filters for grade, subject, mobile and name, and leads to
 * adding, editing and removing them. The four filters are local state and feed one query, so a
 * change to any of them renders the list with new parameters. Grade and subject are chosen
 * together in a sheet, while the two text fields act as they are typed in. Editing passes the time
 * of the list's data along, which lets the edit sheet judge whether the list is older than the
 * last edit.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { deleteUserOrganMutation, useOrganOwnUser } from '@/api/classes/teachers';
import { typedMobile } from '@/domain/account/mobile';
import { idsOf, type Named } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { confirm } from '@/popup/confirm';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { ChoiceBox } from '@/ui/inputs/ChoiceBox';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { isUnanswered } from '@/ui/lists/ListState';
import { LoadingMoreStatus } from '@/ui/lists/LoadingMore';
import { PagedList } from '@/ui/lists/PagedList';
import { createTeacher } from './CreateTeacher';
import { selectGradesSubjects } from './SelectGradesSubjects';
import { cardHeight, TeacherCard } from './TeacherCard';
import { updateTeacher } from './UpdateTeacher';

/**
 * Nothing is sent unless the dialog is confirmed. The mutation takes a list, here with a single
 * entry, and its outcome is not awaited.
 */
async function remove(id: string) {
  if (await confirm({ title: '此操作将会删除该教师\n确定要删除吗？' })) deleteUserOrganMutation.start([{ id }]);
}

/** The teachers of the school, for its administrators. */
export default function TeacherManage() {
  const [mobile, setMobile] = useState('');
  const [name, setName] = useState('');
  // One of each at most.
  const [grades, setGrades] = useState<Named[]>([]);
  const [subjects, setSubjects] = useState<Named[]>([]);
  // An empty text field is sent as undefined, which leaves the filter out instead of searching for
  // an empty string. Grades go as a list of ids but the subject as a single id, undefined when
  // none is chosen.
  const query = useOrganOwnUser({
    gradeIds: idsOf(grades),
    subjectId: subjects[0]?.id,
    mobileLike: mobile || undefined,
    name: name || undefined,
  });
  useHeaderButton('班务管理', () => navigate('ClassAffairsManage'));

  const chooseFilter = () =>
    selectGradesSubjects({
      userData: { grades, subjects },
      // Takes the first entry of each list, which keeps the state at one grade and one subject. An
      // empty list leaves its filter as it is; clearFilter is what empties them.
      submit: (chosen) => {
        if (chosen.grades.length > 0) setGrades(chosen.grades.slice(0, 1));
        if (chosen.subjects.length > 0) setSubjects(chosen.subjects.slice(0, 1));
      },
    });
  // Leaves the mobile and the name as they were typed.
  function clearFilter() {
    setGrades([]);
    setSubjects([]);
  }

  // The choice box joins the names, so 七年级 and 数学 read "七年级、数学、"; with neither, the empty string
  // becomes undefined and the placeholder shows. The count is a blank, not "共0人", while there is
  // no answer, which also keeps the line's height. Rows are placed by calculation: row 3 starts at
  // 3 * 110 = 330.
  return (
    <View style={styles.page}>
      <View style={[styles.column, styles.filters]}>
        <ChoiceBox
          value={[...grades, ...subjects].map((entry) => `${entry.name}、`).join('') || undefined}
          placeholder="全部"
          accessibilityLabel="筛选年级和学科"
          onPress={chooseFilter}
          clear={{ accessibilityLabel: '清空筛选', onPress: clearFilter }}
          style={styles.filter}
        />
        <SearchField
          value={mobile}
          onChangeText={(text) => setMobile(typedMobile(text))}
          placeholder="请输入手机号"
          keyboardType="phone-pad"
          containerStyle={styles.filter}
        />
        <SearchField value={name} onChangeText={setName} placeholder="请输入姓名" containerStyle={styles.filter} />
      </View>
      <Text style={[styles.column, styles.count]}>
        {query.list.length === 0 && isUnanswered(query) ? ' ' : `共${query.total}人`}
      </Text>
      <PagedList
        query={query}
        emptyTitle="暂无老师数据"
        endStatus={LoadingMoreStatus.compelete}
        onEndReachedThreshold={0.1}
        getItemLayout={(_, index) => ({ index, length: cardHeight, offset: cardHeight * index })}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.column}
        renderItem={({ item }) => (
          <TeacherCard
            teacher={item}
            edit={() => updateTeacher({ teacher: item, readAt: query.dataUpdatedAt })}
            remove={() => void remove(item.id)}
          />
        )}
      />
      <FootButton title="新增老师" onPress={createTeacher} />
    </View>
  );
}

/**
 * Filters wrap by their basis of 220: three need 3 * 220 + 2 * 10 = 680 of inner width to share a
 * line, two need 450, and flexGrow hands out what is left.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { ...column.list, paddingHorizontal: 16 },
  // Below each other on a phone, side by side on a tablet.
  filters: { paddingTop: 8, flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  filter: { flexGrow: 1, flexBasis: 220 },
  count: { paddingVertical: 12, fontSize: 14, color: colors.secondary },
});
