/*
 * Renders the form for a teacher's name, mobile, sex, roles and teaching. It keeps no draft of its
 * own: values come from draft, and each input reports just the fields it changes through change,
 * which the parent merges. The school's roles are read here, while the teacher's own roles are
 * read by the parent and passed in as heldRoles, so that the checkboxes can wait for both.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryOrganOwnOrganXqroles } from '@/api/classes/teachers';
import { typedMobile } from '@/domain/account/mobile';
import type { TeachingKind } from '@/domain/classes/gradeSubjectEdition';
import type { TeacherDraft } from '@/domain/classes/staff';
import { toggled } from '@/domain/toggled';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { TeachingChips } from '@/service/gradeSubjectEdition/TeachingChips';
import { colors } from '@/ui/colors';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { FormScroll } from '@/ui/layout/FormScroll';
import { isUnanswered, type ReadState } from '@/ui/lists/ListState';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { CheckRow } from '@/ui/rows/CheckRow';
import { FormRow } from '@/ui/rows/FormRow';
import { Radios } from '@/ui/rows/Radios';

// prettier-ignore
const sexes: [string, number][] = [['男', 1], ['女', 0]];

interface TeacherFieldsProps {
  draft: TeacherDraft;
  /**
   * Gets a part of the draft, such as { name: text }; fields left out must keep their values.
   */
  change: (fields: Partial<TeacherDraft>) => void;
  /** A number that is bound is its owner's to change. */
  isMobileFixed?: boolean;
  /** The read of the roles that the teacher has: none is offered before they are known. */
  heldRoles?: ReadState;
  /**
   * Passed on to the chips unchanged, with a title and a row count for each kind of teaching.
   */
  sections: Record<TeachingKind, { title: string; rowCount: number }>;
  hideEmpty?: boolean;
}

/** What an administrator fills in to add or to edit a teacher. */
export function TeacherFields({
  draft,
  change,
  isMobileFixed = false,
  heldRoles,
  sections,
  hideEmpty,
}: TeacherFieldsProps) {
  const roles = useQueryOrganOwnOrganXqroles();
  // The first read still without an answer, the school's roles before the teacher's; its state
  // takes the place of the checkboxes. Without heldRoles only the school's roles are awaited. A
  // tap sends a whole new roleIds list built from the current one, so a tap before the held roles
  // are known would leave those out.
  const awaited = [roles, heldRoles].find((query) => query && isUnanswered(query));
  const { name, mobile, sex, roleIds } = draft;

  // The mobile passes through typedMobile before it reaches the draft, so the input shows the
  // cleaned value and not the raw text. Role names come from the school's list, and a role is
  // ticked when its id is in roleIds.
  return (
    <FormScroll style={styles.body} keyboardShouldPersistTaps="handled">
      <AutoBlurContainer style={styles.column}>
        <Row title="老师">
          <StyledTextInput
            value={name}
            onChangeText={(text) => change({ name: text })}
            placeholder="请输入老师姓名"
            style={styles.field}
          />
        </Row>
        <Row title="手机号">
          <StyledTextInput
            value={mobile}
            onChangeText={(text) => change({ mobile: typedMobile(text) })}
            placeholder="请输入手机号"
            keyboardType="phone-pad"
            editable={!isMobileFixed}
            style={[styles.field, isMobileFixed && styles.fixed]}
          />
        </Row>
        <Row title="性别">
          <Radios choices={sexes} value={sex} onChange={(chosen) => change({ sex: chosen })} />
        </Row>
        <Row title="用户角色">
          <View style={styles.roles}>
            {awaited ? (
              <ListStateLine query={awaited} style={styles.state} />
            ) : (
              roles.list.map(({ id, name: title }) => (
                <CheckRow
                  key={id}
                  name={title}
                  checked={roleIds.includes(id)}
                  onPress={() => change({ roleIds: toggled(roleIds, id) })}
                />
              ))
            )}
          </View>
        </Row>
        <TeachingChips value={draft} onChange={change} sections={sections} hideEmpty={hideEmpty} />
      </AutoBlurContainer>
    </FormScroll>
  );
}

/**
 * The title has a fixed width of 84, so that the fields of all rows begin at the same place. It is
 * aligned to the top for rows that grow, such as the roles when they wrap.
 */
const Row = ({ title, children }: { title: string; children: ReactNode }) => (
  <FormRow style={styles.row}>
    <PopTitleItem title={title} needDot containerStyle={styles.title} />
    {children}
  </FormRow>
);

const styles = StyleSheet.create({
  body: { flex: 1 },
  column: { ...column.form, paddingBottom: 12 },
  row: { marginHorizontal: 16 },
  title: { alignSelf: 'flex-start', width: 84, minWidth: 0, alignItems: 'flex-start' },
  field: { flex: 1, height: 40 },
  fixed: { paddingHorizontal: 12, borderRadius: 6, backgroundColor: colors.line, color: colors.secondary },
  roles: { flex: 1, paddingVertical: 5, flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  state: { paddingHorizontal: 0, paddingBottom: 0, lineHeight: 44 },
});
