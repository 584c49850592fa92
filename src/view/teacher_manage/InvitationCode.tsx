import { useRoute, type RouteProp } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrganDomain } from '@/domain/account/user';
import { useNavHeader } from '@/nav/useNavHeader';
import { colors } from '@/ui/colors';
import { TabView } from '@/ui/layout/TabView';
import { InviteCode } from './InviteCode';
import { RegistrationCode } from './RegistrationCode';

interface InvitationCodeParams {
  organInfo: OrganDomain;
  expirationTime: number;
}

const tabs = ['有班', '无班', '邀请码'];
/** Of the codes that lead to a registration with and without the choice of a class. */
const codeTypes = ['61', '62'];

/** What an administrator hands out to invite teachers to a school. */
export default function InvitationCode() {
  const { organInfo, expirationTime } = useRoute<RouteProp<{ InvitationCode: InvitationCodeParams }>>().params;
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
