import { volumeSlice } from '@/store/slices/volume';
import { useSelector } from '@/store/store';

/** The slice that the sections of the teacher's screening stand on. */
export const { actions } = volumeSlice;
export const useVolume = () => useSelector(({ volume }) => volume);
