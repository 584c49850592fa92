/*
 * Shows a registration QR code with its expiry time and a button that saves the picture. The
 * parent owns the expiry time: it goes into the query for the code, and a change made in
 * ExpiryTime goes back through setExpirationTime, so that the next render asks with the new time.
 * The reply brings the address for the picture and the button.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useTeacherSimpleQrcodeUrl } from '@/api/classes/qrcodes';
import { UserType } from '@/domain/account/user';
import { CodePicture } from '@/service/pictures/CodePicture';
import { savePicture } from '@/service/pictures/savePicture';
import { useLoginUserInfo } from '@/store/loginState';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { ExpiryTime } from './ExpiryTime';

interface RegistrationCodeProps {
  organId: string;
  type: string;
  isShown: boolean;
  expirationTime: number;
  setExpirationTime: (time: number) => void;
}

/** The picture of a code that teachers scan to register for the school. */
export function RegistrationCode({ organId, type, isShown, expirationTime, setExpirationTime }: RegistrationCodeProps) {
  const userId = useLoginUserInfo()?.id ?? '';
  const query = useTeacherSimpleQrcodeUrl(isShown, {
    appId: 'hcxbTchmApp',
    jumpAddress: 'hcxbTchmApp/',
    type,
    otherParameters: `organId=${organId}`,
    isUseOrganLabel2: 0,
    organId,
    userId,
    userType: UserType.teacher,
    expirationTime,
  });
  // Once there is a reply, its expiry time is shown before the parent's; an absent time or 0 falls
  // back to the parent's.
  const code = query.data;
  // Undefined until a reply brings an address. The save button is enabled only with one, and the
  // non-null assertion in its onPress rests on that.
  const address = code?.simpleQrcodeUrl;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <CodePicture uri={address} query={query} label="注册二维码" />
      <ExpiryTime time={code?.expirationTime || expirationTime} onChange={setExpirationTime} />
      <Text style={styles.hint}>您可以修改过期时间</Text>
      <Button
        title="保存图片"
        enabled={!!address}
        onPress={() => void savePicture(address!)}
        containStyle={styles.save}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingVertical: 24, alignItems: 'center' },
  hint: { fontSize: 14, color: colors.hint },
  save: { marginTop: 24, width: 250 },
});
