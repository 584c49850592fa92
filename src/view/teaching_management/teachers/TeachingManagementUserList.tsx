/*
 * Lists the teachers with records of one kind, split into levels that the user switches between.
 * The tiles and the favourites are two queries; `tileLists` combines them into one list per level,
 * and the chosen level picks the list that the grid shows. At the spot-check level the favourites
 * also decide the loading state and the refresh, and a foot button opens the page that sets them.
 */
import { useUserOcFavoriteDetails } from '@/api/research/favorites';
import { useDeleteUserOcSumsMutation } from '@/api/research/summaries';
import type { UserOcSum } from '@/domain/research/management';
import { TileLevel, tileLists, unviewedCount } from '@/domain/research/managementFilters';
import { ownerName } from '@/domain/research/openCourse';
import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { useLoginUserInfo } from '@/store/loginState';
import { FootButton } from '@/ui/buttons/FootButton';
import { LevelSelect } from '@/view/smart_teaching/pickers/LevelSelect';
import { useTeachingManagementLevelIndex } from '../filters/managementFilters';
import { TeacherGrid, useTiles } from './TeacherGrid';
import { TeacherTile } from './TeacherTile';

/**
 * Matched by place with the lists from `tileLists`, so both have to keep the same order.
 */
const levelNames = ['全部', '未查看', '抽查'];

/**
 * Deletes only after the user confirms; the tile's own `id` is what goes to the mutation.
 */
async function remove(tile: UserOcSum) {
  if (await confirm({ title: `您确定本次移除${ownerName(tile)}老师?` }))
    useDeleteUserOcSumsMutation.start([{ id: tile.id }]);
}

/** The teachers who have records of one kind. */
export function TeachingManagementUserList({ type, hasAuthority }: { type: number; hasAuthority: boolean }) {
  const { organId, tiles } = useTiles(type);
  const favorites = useUserOcFavoriteDetails({
    userId: useLoginUserInfo()?.id ?? '',
    favoriteOrganId: organId,
    ocType: type,
  });
  const [level, setLevel] = useTeachingManagementLevelIndex();
  const lists = tileLists(tiles.list, favorites.list);
  const isSpotCheck = level === TileLevel.spotCheck;
  // Off the spot-check level the second entry is just `false`, which `Promise.all` accepts as
  // already settled.
  const refetch = () => Promise.all([tiles.refetch(), isSpotCheck && favorites.refetch()]);
  // Without the favourites nobody would seem to be chosen.
  const awaited = isSpotCheck && !favorites.data ? favorites : tiles;
  // A level shows its number only once the data behind it has come. With 12 tiles loaded and the
  // favourites still on their way, the first reads "全部 12" and the last a bare "抽查", not a
  // misleading 0.
  const isCounted = (place: number) => tiles.data && (place !== TileLevel.spotCheck || favorites.data);

  const tile = (row: UserOcSum) => (
    <TeacherTile
      name={ownerName(row)}
      checkCount={unviewedCount(row)}
      onPress={() => navigate('PublicClass', { ...row, type, name: ownerName(row) })}
      onLongPress={hasAuthority ? () => void remove(row) : undefined}
    />
  );
  const chooseFavorites = () =>
    navigate('FavoriteListSet', { type, oldData: lists[TileLevel.spotCheck], favoriteData: favorites.list });
  return (
    <>
      <TeacherGrid
        query={{ ...awaited, refetch, list: lists[level] ?? [] }}
        tile={tile}
        isQuiet={!isSpotCheck && tiles.list.length > 0}
      >
        <LevelSelect
          levels={lists.map(({ length }, place) => `${levelNames[place]}${isCounted(place) ? ` ${length}` : ''}`)}
          selectedLevel={level}
          onPress={setLevel}
        />
      </TeacherGrid>
      {isSpotCheck && <FootButton title="设置抽查老师" enabled={!!awaited.data} onPress={chooseFavorites} />}
    </>
  );
}
