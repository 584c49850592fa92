import { addUserCachePath, queryUserCachePath } from '@/api/core/paths';
import { write } from '@/api/core/write';

/** What the server keeps for a user under a key, such as the layout of the home menu. */
export const useUserCacheMutation = write<{ userCacheKey: string }, { menu?: string } | null>({
  path: queryUserCachePath,
  isBackground: true,
});

interface UserCacheRecord {
  userCacheKey: string;
  userCacheJson: { menu: string };
}
const useSaveCacheMutation = write<UserCacheRecord>({
  path: addUserCachePath,
  loading: '正在保存',
  success: '保存成功',
});
/** The user did nothing and need not hear of it. */
const useQuietSaveCacheMutation = write<UserCacheRecord>({ path: addUserCachePath, isBackground: true });

export const addUserCachePathMutation = (isQuiet: boolean) =>
  isQuiet ? useQuietSaveCacheMutation : useSaveCacheMutation;
