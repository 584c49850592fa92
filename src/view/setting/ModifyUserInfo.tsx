/*
 * Lists the signed-in user's profile and lets each row start its own edit through a picture
 * chooser, a sheet or another screen. Picture, name and sex come back through callbacks into one
 * shared partial update. The rows display the login store rather than local copies, so nothing is
 * held here while an edit is under way. Teachers also get a section for school, grades, subjects
 * and editions.
 */
import { StyleSheet } from 'react-native';
import { useUpdateOwnUserMutation } from '@/api/account/account';
import { uploadService } from '@/api/core/uploadService';
import { namesOf, type LoginUser } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { isTeacher } from '@/platform/appType';
import { chooseSex, sexName } from '@/service/people/chooseSex';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';
import { getLoginStatus, useLogin, useLoginUserGradeEditionSubject } from '@/store/loginState';
import { RowsPage } from '@/ui/layout/RowsPage';
import { Avatar } from '@/ui/pictures/Avatar';
import { MenuRows } from '@/ui/rows/MenuRows';
import { modifyGradeEditionSubject } from './UpdateGradeEditionSubject';

/**
 * Sends only the given fields next to the id, so changing the name does not resend the picture or
 * the sex. The id is read at the moment of the call, which lets callbacks outside a component use
 * it.
 */
const change = (fields: Partial<LoginUser>) =>
  useUpdateOwnUserMutation.start({ id: getLoginStatus().user?.id ?? '', ...fields });

/**
 * Choosing, cropping, uploading and updating follow one another; the profile is touched only after
 * the upload has given an address.
 */
const changeAvatar = () =>
  ImagePickerHelper.chooseSource({
    isCrop: true,
    // The upload takes and returns lists, and only the first address becomes the portrait. The
    // rejection handler covers the upload alone, not the update started after it.
    success: (images) =>
      // Whoever's upload failed has been told so, and keeps the old picture.
      void uploadService.uploadImages(images).then(
        ([headPortraitUrl]) => change({ headPortraitUrl }),
        () => undefined,
      ),
  });

/** The account of whoever is signed in, row by row to be changed. */
export default function ModifyUserInfo() {
  const { user, organ } = useLogin();
  // These lists feed the teacher section, where the three rows for grades, subjects and editions
  // open the same sheet because they are edited together.
  const { grades, subjects, editions } = useLoginUserGradeEditionSubject();
  return (
    <RowsPage>
      <MenuRows
        rows={[
          {
            title: '头像',
            right: <Avatar person={user} size={50} />,
            contentStyle: styles.first,
            onPress: changeAvatar,
          },
          {
            title: '姓名',
            detail: user?.name,
            // The name screen does not save by itself: it hands the edited text to this callback,
            // and the update starts here.
            onPress: () =>
              navigate('ModifyUserName', { name: user?.name, callback: (name: string) => change({ name }) }),
          },
          { title: '性别', detail: sexName(user?.sex), onPress: () => chooseSex(user?.sex, (sex) => change({ sex })) },
        ]}
      />
      {isTeacher() && (
        <MenuRows
          style={styles.section}
          rows={[
            { title: '学校', detail: organ?.organDomain.name, onPress: () => navigate('ChooseOrgan') },
            { title: '年级', detail: namesOf(grades), onPress: modifyGradeEditionSubject },
            { title: '学科', detail: namesOf(subjects), onPress: modifyGradeEditionSubject },
            { title: '版本', detail: namesOf(editions), onPress: modifyGradeEditionSubject },
          ]}
        />
      )}
      <MenuRows
        style={styles.section}
        rows={[
          { title: '修改密码', onPress: () => navigate('ModifyPassword') },
          { title: '绑定邮箱', onPress: () => navigate('BindEmail') },
        ]}
      />
    </RowsPage>
  );
}

const styles = StyleSheet.create({ first: { height: 81 }, section: { marginTop: 25 } });
