/*
 * Lets the user search for a teacher and pick one with a single press. The search text is state
 * here and the argument of the query, so typing changes the list. Both a press on a row and "清空"
 * end in `pick`, which passes the result on through `hideThen`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOrganOwnUserV3 } from '@/api/classes/teachers';
import { namesOf, type Named } from '@/domain/account/user';
import { teacherName, type OrganTeacher } from '@/domain/classes/staff';
import { defineSheet, type PopupProps } from '@/popup/define';
import { Tag } from '@/ui/content/Tag';
import { SearchField } from '@/ui/inputs/SearchField';
import { LoadingMoreStatus } from '@/ui/lists/LoadingMore';
import { PagedList } from '@/ui/lists/PagedList';
import { ListItemItem } from '@/ui/rows/ListItemItem';
import { PickerFrame } from './PickerFrame';
import { popListComponentName } from './PopList';

interface TeacherPickerProps extends PopupProps {
  title?: string;
  selectId?: string;
  /** These are tagged as set up already. */
  hasSetList?: string[];
  hideClear?: boolean;
  /** Gets the teacher, or none after "清空", once the sheet has closed. */
  onInfoChanged: (teacher?: Named) => void;
}

/** One of the school's teachers. */
function TeacherPicker({ title, selectId, hasSetList, hideClear, onInfoChanged, hide, hideThen }: TeacherPickerProps) {
  const [search, setSearch] = useState('');
  const teachers = useOrganOwnUserV3(search);
  // Called without an argument for "清空", so the caller gets undefined and must take that as no
  // teacher.
  const pick = (teacher?: Named) => hideThen(() => onInfoChanged(teacher));

  // An entry without `userDomain` is still listed by name, but can't be pressed. The `!!user` test
  // also keeps it from being marked when both its id and `selectId` would be undefined.
  function row({ item }: { item: OrganTeacher }) {
    const { userDomain: user, gradeDomains, subjectDomains } = item;
    return (
      <ListItemItem
        name={teacherName(item)}
        isSelected={!!user && user.id === selectId}
        onPress={user && (() => pick(user))}
      >
        <View style={styles.tags}>
          {user && hasSetList?.includes(user.id) && <Tag tone="red" text="已设置" />}
          <Tag tone="green" text={namesOf(gradeDomains, ' , ')} />
          <Tag tone="green" text={namesOf(subjectDomains, ' , ')} />
        </View>
      </ListItemItem>
    );
  }
  // "清空" is there unless `hideClear` is set. With `keyboardShouldPersistTaps` at "handled", a
  // press on a row counts while the keyboard is still up from searching; otherwise the first press
  // would only close the keyboard.
  return (
    <PickerFrame title={title} hide={hide} clear={hideClear ? undefined : () => pick()}>
      <SearchField value={search} onChangeText={setSearch} placeholder="输入老师姓名" containerStyle={styles.search} />
      <PagedList
        query={teachers}
        renderItem={row}
        emptyTitle="暂无老师数据"
        endStatus={LoadingMoreStatus.compelete}
        keyboardShouldPersistTaps="handled"
      />
    </PickerFrame>
  );
}

export const chooseTeacher = defineSheet(popListComponentName, TeacherPicker);

/**
 * The tags take the room beside the name, keep to the right and wrap onto more lines when there
 * are many grades or subjects.
 */
const styles = StyleSheet.create({
  search: { marginHorizontal: 12, marginBottom: 4 },
  tags: { flex: 1, paddingVertical: 4, gap: 4, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
});
