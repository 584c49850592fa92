/*
 * Reads the favorites of `favoriteType` 1 and changes them by lists, so one request can add or
 * delete several. Both changes refresh the same read.
 */
import { queryUserOcFavoriteDetailPath } from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { UserOcFavorite } from '@/domain/research/management';
import { setting } from './toasts';

type Filter = Partial<Pick<UserOcFavorite, 'userId' | 'favoriteOrganId' | 'ocType'>>;

/** The teachers whom a manager spot-checks. */
export const useUserOcFavoriteDetails = readRows<UserOcFavorite, [Filter]>((filter) => ({
  path: queryUserOcFavoriteDetailPath,
  params: { ...filter, favoriteType: 1, queryAppends: ['userDomain', 'organ'] },
  isBackground: true,
}));

/**
 * `refresh` stands after the spread of `setting`, and `change` is spread last in both writes: in
 * each case the later field wins.
 */
const change = { ...setting, refresh: [queryUserOcFavoriteDetailPath] };

export const useAddUserOcFavoritesMuttion = write<Omit<UserOcFavorite, 'id'>[]>({
  path: '/qbms/userOcFavoriteRest/addUserOcFavorites',
  ...change,
});

export const useDeleteUserOcFavoritesMutation = write<{ id: string }[]>({
  path: '/qbms/userOcFavoriteRest/deleteUserOcFavorites',
  ...change,
});
