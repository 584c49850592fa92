import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { colors } from '@/ui/colors';
import { TabView } from '@/ui/layout/TabView';
import { InviteCode } from './InviteCode';
import { RegistrationCode } from './RegistrationCode';

const tabs = ['有班', '无班', '邀请码'];
/** Of the codes that lead to a registration with and without the choice of a class. */
const codeTypes = ['61', '62'];

/** What an administrator hands out to invite teachers to a school. */
export default function InvitationCode() {
  const { organInfo, expirationTime } = useParams('InvitationCode');
  const [tab, setTab] = useState(0);
  const [expiry, setExpiry] = useState(expirationTime);
  useNavHeader(organInfo.name);

  const renderScene = (index: number) => {
    const shown = { organId: organInfo.id, isShown: index === tab };
    const type = codeTypes[index];
    if (!type) return <InviteCode {...shown} expirationTime={expirationTime} />;
    return <RegistrationCode {...shown} type={type} expirationTime={expiry} setExpirationTime={setExpiry} />;
  };
  return (
    <View style={styles.page}>
      <TabView data={tabs} flexCount={tabs.length} renderScene={renderScene} onIndexChanged={setTab} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
