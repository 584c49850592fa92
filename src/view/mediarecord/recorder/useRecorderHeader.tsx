/*
 * Ties the navigation header and the status bar to a recording's status. A layout effect writes
 * the header's options and a second effect hides the status bar. Both depend on booleans derived
 * from the status, so a change of status that alters neither boolean leaves header and bar alone.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { isUnderWay, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { HeaderButton } from '@/nav/HeaderButton';
import { NavBack } from '@/nav/NavBack';
import { navigate } from '@/nav/navigation';
import { setStatusBarHidden } from '@/platform/device/appControl';

/** Header and status bar are no part of a lesson: they go while it is being recorded. */
export function useRecorderHeader(status: MediaRecordStatus, actions: { back: () => void; upload: () => void }) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  // Effect events run the newest `actions` without being dependencies of the layout effect, so a
  // caller may pass new closures at each render and the options are not set again.
  const back = useEffectEvent(actions.back);
  const upload = useEffectEvent(actions.upload);
  const isHidden = isUnderWay(status);
  const isIdle = status === MediaRecordStatus.Idle;

  useLayoutEffect(() => {
    navigation.setOptions({
      headerShown: !isHidden,
      headerLeft: () => <NavBack canGoBack onPress={() => back()} />,
      headerRight: () =>
        isIdle && (
          <View style={styles.buttons}>
            <HeaderButton title="说明" onPress={() => navigate('RecordDescription')} />
            <HeaderButton title="上传" onPress={() => upload()} />
          </View>
        ),
    });
  }, [navigation, isHidden, isIdle]);

  // The cleanup shows the bar again when recording ends and also when the screen unmounts in the
  // middle of one.
  useEffect(() => {
    if (!isHidden) return;
    setStatusBarHidden(true);
    return () => setStatusBarHidden(false);
  }, [isHidden]);
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row' } });
