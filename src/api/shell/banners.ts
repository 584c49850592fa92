/*
 * Reads the announcements for one place of the app, from the organisation of the signed-in user in
 * the teacher's app and from that of the current student otherwise.
 */
import { queryImageVideosPath } from '@/api/core/paths';
import { readData } from '@/api/core/read';
import { isTeacher } from '@/platform/appType';
import { useLoginUserOrgan, useLoginUserStudent } from '@/store/loginState';

export interface BannerItem {
  imageUrl: string;
  videoUrl?: string;
  pdfUrl?: string;
}

const useBanners = readData<BannerItem[], [type: number, organId?: string]>((type, organId) => ({
  path: queryImageVideosPath,
  isList: true,
  params: { type, organId },
  isBackground: true,
  staleTime: 0,
}));

/** What the school announces at one place of the app. */
export function useImageVideos({ type }: { type: number }): BannerItem[] | undefined {
  // Both are called whichever app this is, since hooks can't be called conditionally.
  const organ = useLoginUserOrgan();
  const student = useLoginUserStudent();
  return useBanners(type, isTeacher() ? organ?.id : student?.organDomain?.id);
}
