/*
 * Renders a tab for each kind of record that the query returns, a list of records inside the open
 * tab and a button that creates one of that kind. The tab index is the only state held here: the
 * kind, the header button and the create button are derived from it on each render. As long as the
 * list is empty, the state of the query takes the place of the tabs.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOwnOcTypeOrgans } from '@/api/research/records';
import { RecordKind, type OcTypeOrgan } from '@/domain/research/openCourse';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { changeTabName } from '@/store/slices/smart';
import { dispatch } from '@/store/store';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { BookList } from './BookList';
import { createListenCourse, createMeeting, createOwnOpenCourse, createPrepareCourse } from './forms/openers';
import { KindTabs } from './KindTabs';

/**
 * A kind without an entry falls back to `createMeeting`, so a new kind needs a line here only if
 * it opens another form.
 */
const creators = new Map<number, typeof createMeeting>([
  [RecordKind.course, createOwnOpenCourse],
  [RecordKind.observation, createListenCourse],
  [RecordKind.preparation, createPrepareCourse],
]);

/** A teacher's own research records, a tab for each kind that her school keeps. */
export default function SmartTeaching() {
  const kinds = useOwnOcTypeOrgans();
  const [index, setIndex] = useState(0);
  // Undefined while the list is empty, hence the checks in the effect and around the create
  // button.
  const kind = kinds.list[index];
  useEffect(() => {
    if (kind) dispatch(changeTabName(kind.name));
  }, [kind]);

  // Courses are left out of the notebooks, so `initIndex` counts in this shorter list and not
  // among the tabs: with course, meeting and observation, the third tab has index 2 here but
  // `initIndex` 1. On the course tab it is -1, and the header button gets no title.
  const tabData = kinds.list.filter(({ type }) => type !== RecordKind.course);
  const initIndex = tabData.findIndex((each) => each === kind);
  useHeaderButton(initIndex < 0 ? undefined : '查看本子', () => navigate('NoteBookList', { initIndex, tabData }));

  const create = ({ type }: OcTypeOrgan) => (creators.get(type) ?? createMeeting)({ type });
  return (
    <View style={styles.screen}>
      {kinds.list.length === 0 ? (
        <View style={styles.screen}>
          <ListState query={kinds} />
        </View>
      ) : (
        <KindTabs
          kinds={kinds.list}
          onlyCurrent
          onIndexChanged={setIndex}
          page={(shown) => <BookList key={shown.type} {...shown} />}
        />
      )}
      {kind && <CreateButton title={`创建${kind.name}`} onPress={() => create(kind)} />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.page } });
