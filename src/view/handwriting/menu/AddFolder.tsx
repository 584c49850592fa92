/*
 * Asks for a name and one further choice, then creates a folder. A teacher chooses the kind and
 * sees no subjects; a child chooses a subject and keeps the private kind. Both choices are held in
 * `AddFolder`, while `NameSheet` supplies the name when it calls `submit`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useOrganSubjects } from '@/api/account/organs';
import { useAddOwnHandwritingClassifyMutation } from '@/api/notebooks/handwriting';
import { isTeacher } from '@/platform/appType';
import { defineSheet, type PopupProps } from '@/popup/define';
import { NameSheet } from '@/popup/sheets/NameSheet';
import { useLoginUserStudent } from '@/store/loginState';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { colors } from '@/ui/colors';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { CheckRow } from '@/ui/rows/CheckRow';

export const addFolderComponentName = 'AddFolder';

/** By their `isSyncStudent`. */
const kinds = [
  { name: '作业夹', note: '用于搜集学生同名作业夹中的笔迹' },
  { name: '文件夹', note: '个人私密文件夹' },
];

/**
 * The place in `kinds` is itself the value stored and sent, so reordering that array would change
 * what is created: the first entry gives 0, the second 1.
 */
const Kinds = ({ chosen, choose }: { chosen: number; choose: (kind: number) => void }) =>
  kinds.map(({ name, note }, kind) => (
    <CheckRow
      key={name}
      role="radio"
      name={name}
      note={note}
      checked={kind === chosen}
      onPress={() => choose(kind)}
      style={styles.kind}
    />
  ));

function Subjects({ chosen, choose }: { chosen?: string; choose: (subjectId?: string) => void }) {
  const query = useOrganSubjects(useLoginUserStudent()?.organDomain?.id);
  const subjects = query.data ?? [];
  // The grid is drawn even when there are no subjects, with the query's state above it. The added
  // last item has an undefined `id`, so it appears selected while nothing is chosen, and pressing
  // it clears an earlier choice.
  return (
    <View>
      {subjects.length === 0 && <ListStateLine query={query} />}
      <ChipGrid
        items={[...subjects, { id: undefined, name: '不选' }]}
        isSelected={({ id }) => id === chosen}
        onPress={({ id }) => choose(id)}
        rowCount={4}
      />
    </View>
  );
}

interface AddFolderProps extends PopupProps {
  /** The one under which the user looks at folders. */
  subjectId?: string;
}

/** Makes a folder: a teacher's of either kind, a child's private and under a subject or none. */
function AddFolder({ subjectId: shownSubject, ...popup }: AddFolderProps) {
  // A teacher starts with 0 and can switch to 1. A child starts with 1 and is never shown `Kinds`,
  // so it stays 1.
  const [isSyncStudent, setKind] = useState(isTeacher() ? 0 : 1);
  // The given subject is just the starting value. For a teacher it is sent as it came, since
  // `Subjects` is not shown.
  const [subjectId, setSubjectId] = useState(shownSubject);
  const create = (name: string) => useAddOwnHandwritingClassifyMutation.send({ name, isSyncStudent, subjectId });
  return (
    <NameSheet {...popup} title="新建文件夹" placeholder="请输入文件夹名称" submit={create}>
      <Text style={styles.heading}>{isTeacher() ? '选择类型' : '选择学科'}</Text>
      {isTeacher() ? (
        <Kinds chosen={isSyncStudent} choose={setKind} />
      ) : (
        <Subjects chosen={subjectId} choose={setSubjectId} />
      )}
    </NameSheet>
  );
}

export const openAddFolder = defineSheet(addFolderComponentName, AddFolder);

const styles = StyleSheet.create({
  heading: { margin: 16, marginBottom: 8, fontSize: 16, fontWeight: 'bold', color: colors.text },
  kind: { paddingHorizontal: 16 },
});
