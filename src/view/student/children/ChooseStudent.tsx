/*
 * Shows the children of an account and does one of three things with them: logs in with one,
 * switches to one, or only deletes. `isLogin` and the route's `isDelete` decide the title, the
 * ticks, the foot button and which request is started. The tick is worked out anew from the
 * current list at each render, so it stays valid when children vanish. An empty list makes the
 * page leave by itself, back when deleting and on to adding a child otherwise.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUserDeleteStudentMutation, useUserStudents } from '@/api/account/students';
import { useSwitchAddStudentMutation } from '@/api/account/switches';
import { goBack, navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { system } from '@/platform/device/system';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { useLoginAddStudentMutation } from '@/service/login/login';
import { hasWaitingClass } from '@/service/scan/waitingCode';
import { useLogin } from '@/store/loginState';
import { AddButton } from '@/ui/buttons/AddButton';
import { colors } from '@/ui/colors';
import { HeaderTitle } from '@/ui/layout/HeaderTitle';
import { ListState } from '@/ui/lists/ListState';
import { ArrowRowItem } from '@/ui/rows/ArrowRowItem';
import { SwipeRow } from '@/ui/rows/SwipeRow';
import { ChoicePage } from './ChoicePage';

/** iOS opens no second flow while the first one still moves. */
const flowDelay = system.os === 'ios' ? 500 : 0;

/** A class that waits for the end of the login needs no more than the child's name. */
const navigateToAddStudent = () => navigate(hasWaitingClass() ? 'CreateStudent' : 'AddStudent');

/**
 * Runs from the swipe action of a row, in both modes. A refused confirmation ends it with no
 * request.
 */
async function remove(studentId: string) {
  const title = '此操作将会删除该学生所有\n数据，确定要删除吗？';
  if (await confirm({ title })) useUserDeleteStudentMutation.start({ studentId });
}

/** A parent's children: chooses the one to log in with or to switch to, or only deletes. */
export default function ChooseStudent() {
  const { isDelete } = useParams('ChooseStudent');
  const { top } = useSafeAreaInsets();
  const { isLogin, student: current } = useLogin();
  const query = useUserStudents(true);
  const { data: students, isFetching } = query;
  const [chosenId, choose] = useState(current?.id);
  // An id that is not in the list falls back to the first child. With children 7 and 9 and 9
  // chosen, deleting 9 leaves 7 as the chosen one without a tap. It is undefined only while there
  // is no list or an empty one, which is why rows and `submit` use `chosen` and not `chosenId`.
  const chosen = students?.find(({ id }) => id === chosenId) ?? students?.[0];

  // A list that never arrived is undefined, not empty, so a failed read keeps the user here with
  // `ListState`. During a read it is false too, so an old empty list does not send anyone away.
  const isEmpty = !isFetching && students?.length === 0;
  useEffect(() => {
    if (!isEmpty) return;
    // Must come before the timer: after the last child is deleted the page closes instead of
    // offering to add one.
    if (isDelete) return goBack();
    const timer = setTimeout(navigateToAddStudent, flowDelay);
    // Leaving the page, or a new read that turns `isEmpty` false, cancels the pending move;
    // otherwise it could fire over another screen.
    return () => clearTimeout(timer);
  }, [isEmpty, isDelete]);

  function submit() {
    if (!chosen) return Toast.error('请选择您的学生');
    // Only `start` is used and neither hook is called, so the choice can be made inside a handler.
    const goOn = isLogin ? useSwitchAddStudentMutation : useLoginAddStudentMutation;
    goOn.start({ studentId: chosen.id });
  }

  return (
    <ChoicePage submit={isDelete ? undefined : submit}>
      {!isLogin && !isDelete && (
        <View style={[styles.title, { marginTop: top }]}>
          <HeaderTitle title="请选择您的学生" />
        </View>
      )}
      {!students?.length && <ListState query={query} empty={null} />}
      {students?.map(({ id, name }, index) => (
        <View key={id} style={styles.row}>
          <SwipeRow onPress={() => void remove(id)}>
            <ArrowRowItem
              title={name}
              isFirst={index === 0}
              isLast={index === students.length - 1}
              showArrow={false}
              checked={isDelete ? undefined : id === chosen?.id}
              contentStyle={styles.content}
              onPress={() => choose(id)}
            />
          </SwipeRow>
        </View>
      ))}
      {isDelete ? (
        <Text style={styles.hint}>向左滑动学生，即可删除</Text>
      ) : (
        <AddButton
          title="添加学生"
          containerStyle={styles.add}
          onPress={isLogin ? () => navigate('CreateStudent') : navigateToAddStudent}
        />
      )}
    </ChoicePage>
  );
}

/**
 * The outer row carries the side margin and clips what slides, so the content inside must have a
 * margin of 0 or it would be indented twice.
 */
const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, paddingVertical: 24 },
  row: { marginHorizontal: 16, overflow: 'hidden' },
  content: { marginHorizontal: 0 },
  hint: { marginTop: 16, fontSize: 13, color: colors.hint, textAlign: 'center' },
  add: { marginHorizontal: 16, marginTop: 24, borderWidth: 1, borderColor: colors.primary },
});
