import { createSlice } from '@reduxjs/toolkit';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { setterOf } from './setterOf';

/** The questions that a picking screen hands to the preview sheet. */
const initialState = { topicList: [] as QuestionBankTopicDomain[] };

export const previewTopicSlice = createSlice({
  name: 'preview_topic',
  initialState,
  reducers: { changeTopic: setterOf<typeof initialState>()('topicList') },
});

export const { changeTopic } = previewTopicSlice.actions;
