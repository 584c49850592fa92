/*
 * Lets a manager tick the teachers to be spot-checked and saves only what differs from the ticks
 * on arrival. The grid and the sheet of selected teachers change the same local state, and nothing
 * is sent before the confirmation. Saving fetches the favourites anew, works out the changes
 * against them, then sends the additions and after them the removals.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  useAddUserOcFavoritesMuttion,
  useDeleteUserOcFavoritesMutation,
  useUserOcFavoriteDetails,
} from '@/api/research/favorites';
import { setting } from '@/api/research/toasts';
import type { UserOcSum } from '@/domain/research/management';
import { favoriteChanges, withName } from '@/domain/research/managementFilters';
import { ownerName } from '@/domain/research/openCourse';
import { isAmong, togglePicked } from '@/domain/toggled';
import { useParams } from '@/nav/useParams';
import { useSteps } from '@/nav/useSteps';
import { Toast } from '@/popup/Toast';
import { useLoginUserInfo } from '@/store/loginState';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { colors } from '@/ui/colors';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { showSelected } from './PopSelectList';
import { TeacherGrid, useTiles } from './TeacherGrid';
import { TeacherSearch } from './TeacherSearch';
import { TeacherTile } from './TeacherTile';

/** Chooses the teachers whom the manager spot-checks. */
export default function FavoriteListSet() {
  const { type, oldData, favoriteData } = useParams('FavoriteListSet');
  const { organId, tiles } = useTiles(type);
  const userId = useLoginUserInfo()?.id ?? '';
  const { refetch } = useUserOcFavoriteDetails({ userId, favoriteOrganId: organId, ocType: type });
  const [search, setSearch] = useState('');
  // oldData only gives the first value. It must stay unchanged itself, since saveChanges compares
  // the ticks with it.
  const [ticked, setTicked] = useState(oldData);
  const { isBusy, run } = useSteps();

  async function saveChanges() {
    // An earlier press whose reply was lost, or another device, may have made some of the changes already.
    const { data } = await refetch().finally(Toast.loading(setting.loading));
    // If the fetch brings no data, the favourites from the route are used instead. With teacher A
    // ticked on arrival and B ticked in A's place, add holds B's tile and remove is what deletes
    // A's favourite.
    const { add, remove } = favoriteChanges(oldData, ticked, data ?? favoriteData);
    const favorites = add.map((tile) => ({
      favoriteOrganId: tile.organId,
      favoriteType: 1,
      favoriteId: tile.userId,
      organId,
      userId,
      ocType: type,
    }));
    // One after the other: the success of one would cover the other's failure.
    if (favorites.length > 0) await useAddUserOcFavoritesMuttion.send(favorites);
    // Reached only when the addition succeeded or there was none to send. A refused addition
    // throws out of saveChanges, so no removal is sent.
    if (remove.length > 0) await useDeleteUserOcFavoritesMutation.send(remove);
  }
  // Closing hangs on the success of the whole save, so after a failure the page stays open with
  // its ticks. While isBusy is true the confirm button is disabled, which keeps a second press
  // from starting another save.
  const save = () => void run((from) => saveChanges().then(from.close));
  const tile = (row: UserOcSum) => (
    <TeacherTile
      name={ownerName(row)}
      isSelect={isAmong(ticked, row)}
      onPress={() => setTicked(togglePicked(ticked, row))}
    />
  );
  // The search filters a copy of the list and leaves ticked alone, so teachers it hides remain
  // ticked, are counted on the button and are saved.
  return (
    <View style={styles.screen}>
      <TeacherGrid query={{ ...tiles, list: withName(tiles.list, search) }} tile={tile}>
        <TeacherSearch value={search} onChangeText={setSearch} />
      </TeacherGrid>
      <ButtonRow
        buttons={[
          {
            title: `已选(${ticked.length})`,
            look: 'tinted',
            // The sheet hands back a complete list, which replaces the ticks here; sending still
            // waits for the confirm button.
            onPress: () => showSelected({ hasChooseData: ticked, submit: setTicked }),
          },
          { title: '确定', enabled: !isBusy, onPress: save },
        ]}
        style={usePageEnd()}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.page } });
