import { createSlice } from '@reduxjs/toolkit';
import { MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { setterOf } from './setterOf';

/** The recorder of screen and voice, and the upload of what it made. */
interface Media {
  /** Seconds recorded so far. */
  time: number;
  status: MediaRecordStatus;
  /** Bytes sent and bytes in all; both 0 while nothing is uploaded. */
  progress: [sent: number, total: number];
  /** Path of the video without "file://". */
  pathUrl: string;
}

const initialState: Media = { time: 0, status: MediaRecordStatus.Idle, progress: [0, 0], pathUrl: '' };
const set = setterOf<Media>();

export const mediaSlice = createSlice({
  name: 'media',
  initialState,
  reducers: {
    changeTime: set('time'),
    changeStatus: set('status'),
    changeProgress: set('progress'),
    changePathUrl: set('pathUrl'),
  },
});

export const { changeTime, changeStatus, changeProgress, changePathUrl } = mediaSlice.actions;
