/*
 * Collects a name and a sex, creates the student and then starts the login check. Control passes
 * from `create` through the mutation's `onSuccess` to that check, which gets `showAdded` as its
 * callback. The message and the leaving of the page thus hang on the check and not directly on the
 * creation.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useCreateStudentMutation } from '@/api/students';
import { formatDate } from '@/domain/time';
import { Toast } from '@/popup/Toast';
import { leaveAddStudent } from '@/service/leaveAddStudent';
import { useCheckAutoLoginStudentMutation } from '@/service/login/login';
import { CheckMark } from '@/ui/CheckMark';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from '@/ui/touchables';
import { FormPage, FormRow } from '../login/FormPage';
import { StudentName } from './StudentName';

/**
 * `value` is what is kept in state and sent to the server.
 */
const sexes = [
  { title: '男生', value: 1 },
  { title: '女生', value: 0 },
];

/**
 * The last step, run by the login check through `createSuccessCallback`.
 */
function showAdded() {
  Toast.success('添加成功');
  leaveAddStudent();
}

/** Adds a child to the parent's account; the only one is chosen at once. */
export default function CreateStudent() {
  const [name, setName] = useState('');
  // Starts as 1, "男生", so there is a selection from the beginning and the form needs no check for
  // it.
  const [sex, setSex] = useState(1);
  const { mutate } = useCreateStudentMutation();

  // Reads name and sex from the state of the current render.
  function create() {
    Keyboard.dismiss();
    // The button is enabled by any character, spaces included. A name such as two spaces gets this
    // far and is stopped here.
    if (!name.trim()) return Toast.error('请输入姓名');
    const onSuccess = () => useCheckAutoLoginStudentMutation.start({ createSuccessCallback: showAdded });
    // The form has no field for a birthday, so today's date is sent. `brith` is the key that the
    // mutation takes.
    mutate({ name: name.trim(), sex, brith: formatDate(new Date(), 'yyyy-MM-dd') }, { onSuccess });
  }

  // Pressing the sex that is already chosen sets the same value, so one of the two stays selected.
  return (
    <FormPage submit={{ title: '确定', enabled: !!name, onPress: create }}>
      <StudentName value={name} onChange={setName} />
      <FormRow label="性别">
        {sexes.map(({ title, value }) => (
          <TouchableWithoutFeedback key={value} onPress={() => setSex(value)} accessibilityState={{ selected: value === sex }}>
            <View style={[styles.sex, value === sex && styles.chosen]}>
              <CheckMark checked={value === sex} />
              <Text style={styles.title}>{title}</Text>
            </View>
          </TouchableWithoutFeedback>
        ))}
      </FormRow>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  sex: {
    height: 36,
    marginRight: 12,
    paddingLeft: 8,
    paddingRight: 16,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: colors.disabled,
    flexDirection: 'row',
    alignItems: 'center',
  },
  chosen: { borderColor: colors.primary, backgroundColor: '#EBF7FF' },
  title: { marginLeft: 8, fontSize: 16, color: colors.text },
});
