/*
 * Collects an aid's name, textbook, printing and one cover picture, and sends them as an
 * application. The draft holds the fields that are sent; the textbook's label and the picked cover
 * have state of their own. `submit` asks `applicationRefusal` first and shows its text if there is
 * one. Otherwise it runs `apply`, which uploads the cover before it sends the form, because the
 * request carries the picture's address.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import { useAddQuestionBankApply } from '@/api/papers/questionBanks';
import { applicationRefusal, type ApplicationForm } from '@/domain/papers/application';
import type { BankApplication } from '@/domain/papers/questionBank';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { navigate } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { useSteps } from '@/nav/useSteps';
import { keyboardAdjust } from '@/platform/input/keyboard';
import { Toast } from '@/popup/Toast';
import { AddImages } from '@/service/pictures/AddImages';
import { colors } from '@/ui/colors';
import { FormChoice } from '@/ui/inputs/FormChoice';
import { FormInput } from '@/ui/inputs/FormInput';
import { useDraft } from '@/ui/inputs/useDraft';
import { FormPage } from '@/ui/layout/FormPage';
import { FormRow } from '@/ui/rows/FormRow';
import { chooseGradeEditionSubject } from '@/view/student/choosers/openers';

/** By picture: its address since an earlier press, by which the application is known as the same. */
const addresses = new WeakMap<PickedImage, string>();

async function apply(form: ApplicationForm, cover: PickedImage, from: Origin) {
  // The map is keyed by the picked object itself. If the send below fails, another press with the
  // same object skips the upload and sends the same `coverUrl`. Picking again gives a new object
  // and so a new upload. If the upload rejects, nothing is stored and the next press tries it
  // afresh.
  const coverUrl = addresses.get(cover) ?? (await uploadService.uploadImages([cover]))[0]!;
  addresses.set(cover, coverUrl);
  await useAddQuestionBankApply.send({ ...form, coverUrl } as BankApplication, { from });
}

/** Asks for a printed teaching aid to be taken into the school's. */
export default function ApplyForTeaching() {
  const { draft: form, change, isChanged } = useDraft<ApplicationForm>(() => ({ termIndex: 0 }));
  const [textbook, setTextbook] = useState('');
  const [cover, setCover] = useState<PickedImage[]>([]);
  const { isBusy, run } = useSteps();
  // The textbook's label needs no check here, since it is set together with ids in the draft. The
  // guard is lifted while the steps run.
  useLeaveGuard((isChanged || cover.length > 0) && !isBusy);
  useHeaderButton('申请列表', () => navigate('ApplyList'));
  // The keyboard mode outlasts this screen, so the cleanup has to set one for the screens after
  // it; it sets pan, whatever was in force before.
  useEffect(() => {
    keyboardAdjust.setAdjustResize();
    return () => keyboardAdjust.setAdjustPan();
  }, []);

  const chooseTextbook = () =>
    chooseGradeEditionSubject({
      termEnabled: true,
      // The ids go into the draft for the request, the names only into the label. `join` writes a
      // missing name as nothing: 七年级, no subject and 人教版 give 七年级人教版.
      submit: ({ gradeId, subjectId, editionId, termIndex, grade, subject, edition }) =>
        chooseGradeEditionSubject.hideThen(() => {
          change({ gradeId, subjectId, editionId, termIndex });
          setTextbook([grade?.name, subject?.name, edition?.name].join(''));
        }),
    });

  function submit() {
    const refusal = applicationRefusal(form, cover.length);
    // `cover[0]!` holds only as long as `applicationRefusal` refuses a count of 0.
    if (refusal) Toast.error(refusal);
    else void run((from) => apply(form, cover[0]!, from));
  }

  return (
    <FormPage submit={{ title: '提交', enabled: !isBusy, onPress: submit }}>
      <Text style={styles.label}>教辅名称</Text>
      <FormInput
        placeholder="请输入您要申请的教辅名称"
        value={form.name ?? ''}
        onChangeText={(name) => change({ name })}
      />
      <Text style={styles.label}>年级/学科/版本</Text>
      <FormRow>
        <FormChoice value={textbook} placeholder="请选择" onPress={chooseTextbook} />
      </FormRow>
      <Text style={styles.label}>印刷版次</Text>
      <FormInput
        placeholder="例:2015年7月第1版 2018年7月第7次印刷"
        value={form.printingDateStr ?? ''}
        onChangeText={(printingDateStr) => change({ printingDateStr })}
      />
      <Text style={styles.label}>上传教辅封面图</Text>
      <View style={styles.cover}>
        <AddImages images={cover} maxCount={1} callback={setCover} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  label: { marginTop: 16, fontSize: 16, fontWeight: 'bold', color: colors.text },
  cover: { marginTop: 12 },
});
