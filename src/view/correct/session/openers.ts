/*
 * Pairs the settings sheet and the student picker with their names, which makes the functions that
 * useMarking calls with each sheet's props.
 */
import { defineSheet } from '@/popup/define';
import { CorrectionSettings } from './CorrectionSettings';
import { PopStuWorkStatusList } from './PopStuWorkStatusList';

export const CorrectSetComponentName = 'CorrectionSettings';
export const popStuWorkStatusListComponentName = 'PopStuWorkStatusList';

export const openCorrectionSettings = defineSheet(CorrectSetComponentName, CorrectionSettings);
export const openStudentPicker = defineSheet(popStuWorkStatusListComponentName, PopStuWorkStatusList);
