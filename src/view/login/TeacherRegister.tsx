/*
 * Registers a teacher with a school, which comes from the route's params or is looked up by a
 * typed invitation code. The school and the chosen grades decide which classes are offered, so a
 * change further up resets what was chosen below it: another school clears the subjects, grades
 * and editions, and any change of those goes back to the first class. On submit, one registration
 * is built and sent either as a login with name and code, or as a join for the user already signed
 * in.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useListOrganClassV2, useOrgansMutation } from '@/api/account/organs';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { regMobile } from '@/config/constants';
import { idsOf } from '@/domain/account/user';
import { nothingTaught, type GradeSubjectEdition } from '@/domain/classes/gradeSubjectEdition';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { system } from '@/platform/device/system';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { Toast } from '@/popup/Toast';
import { GradeSubjectEditionChips } from '@/service/gradeSubjectEdition/GradeSubjectEditionChips';
import { useLoginMutation, useuserRegisterMutation } from '@/service/login/login';
import { useLogin } from '@/store/loginState';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { FormInput } from '@/ui/inputs/FormInput';
import { FormPage } from '@/ui/layout/FormPage';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { Radios } from '@/ui/rows/Radios';
import { ClassChips } from './ClassChips';
import { codeLength } from './CodeInput';
import { MobileAndCode } from './MobileAndCode';

/** An invitation to a school that leaves the class open. */
const organInvitation = 62;
const inviteLength = 4;

const taught = {
  subjects: { title: '学科', rowCount: 3 },
  grades: { title: '年级', rowCount: 3 },
  editions: { title: '版本', rowCount: 2 },
};

// prettier-ignore
const answers: [string, boolean][] = [['是', true], ['否', false]];

/**
 * Drops whatever lies outside the range, so "王x老师1" becomes "王老师". Android filters the name at
 * each change; elsewhere Latin letters may stand while typing and go when the field loses focus.
 */
const chineseOnly = (text: string) => text.replace(/[^\u4e00-\u9fa5]/g, '');

/** A teacher joins a school: with a new account, or with the one that is signed in. */
export default function TeacherRegister() {
  const params = useParams('TeacherRegister');
  const { codeRegister = false, smQrId } = params;
  // The type is converted before it is compared, so "62" and 62 both leave the class out. A
  // missing type gives NaN, which equals nothing, so classes are then offered unless codeRegister
  // is set.
  const hasClasses = !codeRegister && Number(params.type) !== organInvitation;
  const { isLogin, user } = useLogin();
  const typedMobile = useSelector(({ login }) => login.mobile);

  const [organId, setOrganId] = useState(params.organId);
  // A signed-in user's number is shown but can't be edited; otherwise the one typed at login is
  // the starting value.
  const [mobile, setMobile] = useState((isLogin ? user?.mobile : typedMobile) ?? '');
  const [smsCode, setSmsCode] = useState('');
  const [name, setName] = useState('');
  const [inviteCode, setInviteCode] = useState('');
  const [choice, setChoice] = useState(nothingTaught);
  const [classIndex, setClassIndex] = useState(0);
  const [isHeaderTeacher, setHeaderTeacher] = useState(false);

  const findOrgan = useOrgansMutation();
  const askForOrgan = useLatestAsk();
  const login = useLoginMutation();
  const join = useuserRegisterMutation();
  const gradeIds = idsOf(choice.grades);
  const classesRead = useListOrganClassV2({ gradeIds, organId, type: 1, unable: !hasClasses });
  const classes = classesRead.list;
  // Undefined when no class is asked for or the list is empty; the registration then carries no
  // classId, and the question about the head teacher isn't shown.
  const chosenClass = hasClasses ? classes[classIndex] : undefined;
  useNavHeader(smQrId ? '二维码注册' : '邀请码注册', colors.white);

  // The answer about the head teacher was given for the former class, so it doesn't carry over.
  function chooseClass(index: number) {
    setClassIndex(index);
    setHeaderTeacher(false);
  }

  // Other grades bring another list of classes, in which the old index would point to a different
  // class.
  function changeChoice(next: GradeSubjectEdition) {
    setChoice(next);
    chooseClass(0);
  }

  function changeInviteCode(text: string) {
    const digits = text.replace(/\D/g, '');
    setInviteCode(digits);
    // "123" asks for nothing, and "1234" looks up the school. A change that leaves the digits as
    // they were doesn't ask again: inviteCode is still the value from before this change.
    if (digits.length !== inviteLength || digits === inviteCode) return;
    // Taken before the request, so that a slow answer to an earlier code can't replace the school
    // of a later one.
    const isLatest = askForOrgan();
    findOrgan.mutate({ inviteCode: digits }, { then: (organs) => isLatest() && enterOrgan(organs?.[0]?.id) });
  }

  function enterOrgan(id?: string) {
    if (!id) return Toast.error('邀请码错误,请重新输入');
    // The same school found again keeps the choices already made.
    if (id === organId) return;
    setOrganId(id);
    changeChoice(nothingTaught);
  }

  // Each of the three lists needs at least one entry. Name and code count only without a login,
  // and the invitation code only where it is asked for.
  const isComplete =
    Object.values(choice).every((entries) => entries.length > 0) &&
    regMobile.test(mobile) &&
    (isLogin || (name !== '' && smsCode.length === codeLength)) &&
    (!codeRegister || inviteCode.length === inviteLength) &&
    // Whoever goes on without them joins no class.
    !classesRead.isLoading;

  function submit() {
    if (!organId) return;
    const registration = {
      mobile,
      organId,
      inviteCode: inviteCode.length === inviteLength ? inviteCode : undefined,
      teacherRegisterParams: {
        classId: chosenClass?.id,
        gradeIds,
        subjectIds: idsOf(choice.subjects),
        organId,
        editionIds: idsOf(choice.editions),
        isHeaderTeacher,
      },
    };
    // A new account needs the typed name and the code. The join below takes the name from the
    // user, or the username if that is empty, and goes without a code.
    if (!isLogin) return login.mutate({ name, smsCode, qrcodeId: smQrId, ...registration });
    join.mutate({ name: user?.name || user?.username || '', needSmsCode: false, qrCode: smQrId, ...registration });
  }

  return (
    <FormPage
      title={codeRegister ? '请输入学校邀请码直接进入学校' : '请填写并选择以下信息'}
      content={codeRegister ? '' : '以便您更好的管理班级'}
      submit={{ title: '确定', enabled: isComplete && !login.isPending && !join.isPending, onPress: submit }}
    >
      {isLogin ? (
        <FormInput label="手机号" value={mobile} editable={false} placeholder="请输入手机号码" />
      ) : (
        <>
          <MobileAndCode mobile={mobile} setMobile={setMobile} code={smsCode} setCode={setSmsCode} />
          <FormInput
            label="姓名"
            value={name}
            onChangeText={(text) => setName(system.os === 'android' ? chineseOnly(text) : text)}
            onBlur={() => setName(chineseOnly(name))}
            placeholder="为方便管理老师，请输入真实姓名"
          />
        </>
      )}
      {codeRegister && (
        <FormInput
          label="邀请码"
          value={inviteCode}
          onChangeText={changeInviteCode}
          placeholder="请输入邀请码"
          maxLength={inviteLength}
          keyboardType="number-pad"
        />
      )}
      <View style={styles.chips}>
        <GradeSubjectEditionChips
          organId={organId}
          value={choice}
          onChange={changeChoice}
          sections={taught}
          hideEmpty
        />
        {hasClasses && <ClassChips classes={classes} chosen={classIndex} choose={chooseClass} />}
      </View>
      {hasClasses && classes.length === 0 && (
        <ListStateLine query={classesRead} emptyText="暂无班级数据" style={styles.noClass} />
      )}
      {chosenClass && !chosenClass.headTeacherId && (
        <View style={styles.headTeacher}>
          <PopTitleItem title="班主任" containerStyle={styles.question} />
          <Radios choices={answers} value={isHeaderTeacher} onChange={setHeaderTeacher} />
        </View>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  // The sections bring their own margins.
  chips: { marginHorizontal: -16 },
  noClass: { paddingTop: 8, paddingHorizontal: 0 },
  question: { minWidth: 0 },
  headTeacher: { height: 54, flexDirection: 'row', alignItems: 'center', gap: 24 },
});
