import { StyleSheet } from 'react-native';
import { useOrganSubjects } from '@/api/account/organs';
import { useQueryOwnUserHwcSubjects } from '@/api/notebooks/handwriting';
import { useSubjectQuery } from '@/api/shell/lookups';
import { useLoginUserStudent } from '@/store/loginState';
import { ChipRow } from '@/ui/chips/ChipRow';
import { useChoice } from '@/ui/chips/useChoice';
import { colors } from '@/ui/colors';

interface SubjectFilterViewProps {
  /** "未分类" stands first. */
  withDefault?: boolean;
  /** The subjects of the user's folders, in place of the school's. */
  useHwcSubject?: boolean;
  /** The subject chosen at first. */
  initSubject?: string;
  /** Gets the chosen subject, at first and after every change; none for "未分类". */
  subjectCallback: (subjectId?: string) => void;
}

const unsorted: { id?: string; name?: string } = { name: '未分类' };

/** A child's subjects as tabs. */
export function SubjectFilterView(props: SubjectFilterViewProps) {
  const { withDefault = true, useHwcSubject = true, initSubject, subjectCallback } = props;
  const ofFolders = useQueryOwnUserHwcSubjects();
  const ofSchool = useOrganSubjects(useLoginUserStudent()?.organDomain?.id, { isBackground: true }).list;
  const all = useSubjectQuery();
  const subjects = useHwcSubject ? ofFolders : ofSchool.length ? ofSchool : all;
  const tabs = withDefault ? [unsorted, ...subjects] : subjects;
  const { chosen, choose } = useChoice<typeof unsorted>(tabs, ({ id }) => subjectCallback(id), initSubject);
  return <ChipRow look="tab" items={tabs} isSelected={(tab) => tab === chosen} onPress={choose} style={styles.tabs} />;
}

const styles = StyleSheet.create({ tabs: { backgroundColor: colors.white } });
