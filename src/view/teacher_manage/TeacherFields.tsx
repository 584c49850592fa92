import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useQueryOrganOwnOrganXqroles } from '@/api/classes/teachers';
import { typedMobile } from '@/domain/account/mobile';
import type { TeachingKind } from '@/domain/classes/gradeSubjectEdition';
import type { TeacherDraft } from '@/domain/classes/staff';
import { toggled } from '@/domain/toggled';
import { PopTitleItem } from '@/popup/PopTitleItem';
import { sheetMargin, TeachingChips } from '@/service/gradeSubjectEdition/TeachingChips';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { ChoicePill } from '@/ui/chips/ChoicePill';
import { colors } from '@/ui/colors';
import { defalt, select } from '@/ui/images';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { useColumnWidth } from '@/ui/layout/column';
import { FormRow } from '@/ui/rows/FormRow';

const sexes = [
  { title: '男', value: 1 },
  { title: '女', value: 0 },
];

interface TeacherFieldsProps {
  draft: TeacherDraft;
  change: (fields: Partial<TeacherDraft>) => void;
  /** A number that is bound is its owner's to change. */
  isMobileFixed?: boolean;
  sections: Record<TeachingKind, { title: string; rowCount: number }>;
  hideEmpty?: boolean;
}

/** What an administrator fills in to add or to edit a teacher. */
export function TeacherFields({ draft, change, isMobileFixed = false, sections, hideEmpty }: TeacherFieldsProps) {
  const roles = useQueryOrganOwnOrganXqroles();
  const width = useColumnWidth('form');
  const { name, mobile, sex, roleIds } = draft;

  return (
    <ScrollView style={styles.body} keyboardShouldPersistTaps="handled">
      <AutoBlurContainer style={[styles.column, { width }]}>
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
          {sexes.map(({ title, value }) => (
            <ChoicePill key={value} title={title} isSelected={value === sex} onPress={() => change({ sex: value })} />
          ))}
        </Row>
        <Row title="用户角色">
          <View style={styles.roles}>
            {roles.map(({ id, name: title }) => (
              <Role
                key={id}
                title={title}
                isChosen={roleIds.includes(id)}
                onPress={() => change({ roleIds: toggled(roleIds, id) })}
              />
            ))}
          </View>
        </Row>
        <TeachingChips value={draft} onChange={change} sections={sections} hideEmpty={hideEmpty} />
      </AutoBlurContainer>
    </ScrollView>
  );
}

const Row = ({ title, children }: { title: string; children: ReactNode }) => (
  <FormRow style={styles.row}>
    <PopTitleItem title={title} needDot containerStyle={styles.title} />
    {children}
  </FormRow>
);

const Role = ({ title, isChosen, onPress }: { title: string; isChosen: boolean; onPress: () => void }) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityState={{ selected: isChosen }}>
    <View style={styles.role}>
      <Image source={isChosen ? select : defalt} style={styles.check} />
      <Text style={styles.roleName}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  body: { flex: 1 },
  column: { alignSelf: 'center', paddingBottom: 12 },
  row: { marginHorizontal: sheetMargin },
  title: { alignSelf: 'flex-start', width: 84, minWidth: 0, alignItems: 'flex-start' },
  field: { flex: 1, height: 40 },
  fixed: { paddingHorizontal: 12, borderRadius: 6, backgroundColor: colors.line, color: colors.secondary },
  roles: { flex: 1, paddingVertical: 7, flexDirection: 'row', flexWrap: 'wrap' },
  role: { height: 40, marginRight: 20, flexDirection: 'row', alignItems: 'center' },
  check: { width: 18, height: 18 },
  roleName: { marginLeft: 8, fontSize: 16, color: colors.text },
});
