/*
 * Collects a complaint or suggestion with optional pictures and a mobile number, and sends them as
 * one feedback record. The text, pictures and number are held in local state; pressing submit
 * uploads the pictures first and then passes the resulting addresses to the mutation. The busy
 * flag of the step runner feeds back into the form, where it disables the button and lifts the
 * leave guard.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import { useAddOwnFeedbackMutation } from '@/api/shell/feedback';
import { regMobile } from '@/config/constants';
import { isMainBrand } from '@/config/edition';
import { typedMobile } from '@/domain/account/mobile';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { useSteps } from '@/nav/useSteps';
import { keyboardAdjust } from '@/platform/input/keyboard';
import { showCall } from '@/service/people/callNumber';
import { AddImages } from '@/service/pictures/AddImages';
import { getLoginStatus } from '@/store/loginState';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { customer_hotline } from '@/ui/images';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { FormPage } from '@/ui/layout/FormPage';

/**
 * Used twice below, by the counter in the label and by the picker, so the number shown and the
 * number accepted stay the same.
 */
const mostImages = 4;
const longestMessage = 200;

const CallButton = () => (
  <TextButton title="联系客服" icon={customer_hotline} onPress={() => void showCall()} style={styles.call} />
);

export default function FeedBack() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const [feedbackMsg, setMessage] = useState('');
  const [images, setImages] = useState<PickedImage[]>([]);
  // The function form reads the signed-in user's number once, on the first render. It is only a
  // starting value: what the user types afterwards is not overwritten when the login state
  // changes.
  const [contactWay, setContact] = useState(() => getLoginStatus().user?.mobile ?? '');
  const { isBusy, run } = useSteps();
  // The condition turns false again as soon as sending starts, although the text is still in the
  // field. An untouched form, or one where only the number was edited, does not count as unsaved
  // work.
  useLeaveGuard((feedbackMsg !== '' || images.length > 0) && !isBusy);

  // A layout effect sets the header before the first paint, so the button does not pop in after
  // the page is visible.
  useLayoutEffect(() => {
    if (isMainBrand) navigation.setOptions({ headerRight: () => <CallButton /> });
  }, [navigation]);
  // The keyboard mode outlives this page, so the returned function puts it back to pan on unmount.
  useEffect(() => {
    keyboardAdjust.setAdjustResize();
    return keyboardAdjust.setAdjustPan;
  }, []);

  const submit = () =>
    run(async (from) => {
      // The record refers to pictures by address, so the upload has to finish first; if it throws,
      // the send below is not reached. With no pictures the upload is skipped and the field stays
      // undefined.
      const feedbackUrls = images.length > 0 ? await uploadService.uploadImages(images) : undefined;
      await useAddOwnFeedbackMutation.send({ feedbackMsg, contactWay, feedbackUrls }, { from });
    });

  return (
    <FormPage
      submit={{
        title: '提交',
        enabled: feedbackMsg !== '' && regMobile.test(contactWay) && !isBusy,
        onPress: () => void submit(),
      }}
    >
      <Text style={styles.label}>问题和建议（必填）</Text>
      <StyledTextInput
        multiline
        value={feedbackMsg}
        onChangeText={setMessage}
        maxLength={longestMessage}
        placeholder="请描述您的问题或建议（4-200字），以便 我们提供更好的服务。"
        style={styles.message}
      />
      <Text style={styles.label}>
        添加图片（选填） {images.length}/{mostImages}
      </Text>
      <AddImages images={images} maxCount={mostImages} callback={setImages} />
      <Text style={styles.label}>联系方式（必填）</Text>
      <StyledTextInput
        clearable
        value={contactWay}
        onChangeText={(text) => setContact(typedMobile(text))}
        placeholder="请输入手机号"
        keyboardType="phone-pad"
        containerStyle={styles.contact}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  label: { marginTop: 20, marginBottom: 10, fontSize: 16, fontWeight: 'bold', color: colors.text },
  message: {
    height: 130,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.page,
    lineHeight: 24,
    textAlignVertical: 'top',
  },
  contact: { height: 48, paddingLeft: 12, borderRadius: 8, backgroundColor: colors.page },
  call: { height: 44, paddingHorizontal: 12 },
});
