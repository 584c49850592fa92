import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { setClassCourseTeacherRelationMutation } from '@/api/classes/courseTeachers';
import { useOrganUser, type StaffMember } from '@/api/classes/teachers';
import { regMobile } from '@/config/constants';
import { typedMobile } from '@/domain/account/mobile';
import { toggled } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { LoadingMoreStatus } from '@/ui/lists/LoadingMore';
import { PagedList } from '@/ui/lists/PagedList';
import { CheckMark } from '@/ui/rows/CheckMark';

export const popUpdateClassSubjectComponentName = 'UpdateClassSubjectTeacher';

const rowHeight = 48;

interface UpdateClassSubjectTeacherProps extends PopupProps {
  title: string;
  courseId: string;
  classId: string;
  /** Teachers who are not offered: they teach the class already. */
  hasSetList: string[];
}

/** Picks further teachers for a subject of a class from the school's staff. */
function UpdateClassSubjectTeacher({
  title,
  courseId,
  classId,
  hasSetList,
  hide,
  hideThen,
}: UpdateClassSubjectTeacherProps) {
  const [mobile, setMobile] = useState('');
  const [chosen, setChosen] = useState<string[]>([]);
  const isMobile = regMobile.test(mobile);
  const query = useOrganUser({ notIds: hasSetList, mobiles: isMobile ? [mobile] : undefined });

  const submit = () =>
    hideThen(() => {
      const ccts = chosen.map((teacherId) => ({ courseId, teacherId }));
      setClassCourseTeacherRelationMutation.start({ ccts, classId });
    });

  return (
    <SheetFrame
      title={title}
      hide={hide}
      confirm={{ enabled: chosen.length > 0, onPress: submit }}
      style={styles.panel}
    >
      <AutoBlurContainer style={styles.body}>
        <SearchField
          value={mobile}
          onChangeText={(text) => setMobile(typedMobile(text))}
          placeholder="请输入手机号进行搜索"
          keyboardType="phone-pad"
          containerStyle={styles.search}
        />
        {mobile !== '' && !isMobile && <Text style={styles.hint}>请输入正确的手机号</Text>}
        <PagedList
          query={query}
          emptyTitle="暂无老师数据"
          endStatus={LoadingMoreStatus.compelete}
          onEndReachedThreshold={0.1}
          getItemLayout={(_, index) => ({ index, length: rowHeight, offset: rowHeight * index })}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <StaffRow
              member={item}
              isChosen={chosen.includes(item.id)}
              onPress={() => setChosen(toggled(chosen, item.id))}
            />
          )}
        />
      </AutoBlurContainer>
    </SheetFrame>
  );
}

interface StaffRowProps {
  member: StaffMember;
  isChosen: boolean;
  onPress: () => void;
}

const StaffRow = ({ member: { name, mobile }, isChosen, onPress }: StaffRowProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityState={{ selected: isChosen }}>
    <View style={styles.row}>
      <CheckMark checked={isChosen} />
      <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosen]}>
        {name}
      </Text>
      <Text numberOfLines={1} style={[styles.mobile, isChosen && styles.chosen]}>
        {mobile}
      </Text>
    </View>
  </TouchableWithoutFeedback>
);

export const updateClassSubjectTeacher = defineSheet(popUpdateClassSubjectComponentName, UpdateClassSubjectTeacher);

const styles = StyleSheet.create({
  panel: { height: 450 },
  body: { flex: 1, ...column.form },
  search: { marginHorizontal: 16, marginBottom: 8, backgroundColor: colors.line },
  hint: { marginHorizontal: 30, marginBottom: 8, fontSize: 12, color: colors.danger },
  row: { height: rowHeight, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, marginHorizontal: 12, fontSize: 16, color: colors.text },
  mobile: { fontSize: 16, color: colors.secondary },
  chosen: { color: colors.primary },
});
