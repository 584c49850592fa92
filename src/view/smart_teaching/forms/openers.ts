/*
 * Defines the functions that open the record form, one for each way of creating or changing a
 * record. All of them show the same sheet component and differ in the popup name and in the form
 * name passed to it. Callers may add an opening, such as the item to change.
 */
import type { FormName, FormSetting } from '@/domain/research/recordForms';
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';

// Each has a name of its own: they open over each other, and showing a name again closes its earlier sheet.
export const createOpenCourseComponentName = 'CreateOpenCourse';
export const createOpenCourseByPreComponentName = 'CreateOpenCourseByPre';
export const updateOpenCourseComponentName = 'UpdateOpenCourse';
export const createOtherOpenCourseComponentName = 'createOtherOpenCourseComponentName';
export const updateOtherOpenCourseComponentName = 'updateOtherOpenCourse';
export const createPrepareCourseComponentName = 'CreatePrepareCourse';
export const createListenCourseComponentName = 'CreateListenCourse';
export const createMeetingComponentName = 'CreateMeeting';

/**
 * An item here makes the form change that record; without one it creates a new record.
 */
export type FormOpening = Pick<FormSetting, 'item' | 'type' | 'chapterKnowledge' | 'prepareCourse'> & {
  title?: string;
};

/**
 * The import runs only when the function is called, which keeps the form with its rows and pickers
 * out of this module's own loading.
 */
const RecordFormSheet = lazyPopup(() => import('./RecordFormSheet'));

/**
 * defineSheet runs once for each opener at load time, not at each opening. A missing opening
 * spreads to nothing, leaving just the form name.
 */
function openerOf(name: string, formName: FormName) {
  const open = defineSheet(name, RecordFormSheet);
  return (opening?: FormOpening) => open({ formName, ...opening });
}

/**
 * Shares its popup name with the next opener, so only one of the two can be open at a time.
 */
export const createOpenCourse = openerOf(createOpenCourseComponentName, 'course');
/** The same with a row for its preparation. */
export const createOwnOpenCourse = openerOf(createOpenCourseComponentName, 'ownCourse');
export const createOpenCourseByPre = openerOf(createOpenCourseByPreComponentName, 'courseOfPreparation');
export const updateOpenCourse = openerOf(updateOpenCourseComponentName, 'changedCourse');
export const createOtherOpenCourse = openerOf(createOtherOpenCourseComponentName, 'colleaguesCourse');
export const updateOtherOpenCourse = openerOf(updateOtherOpenCourseComponentName, 'changedColleaguesCourse');
export const createPrepareCourse = openerOf(createPrepareCourseComponentName, 'preparation');
export const createListenCourse = openerOf(createListenCourseComponentName, 'observation');
export const createMeeting = openerOf(createMeetingComponentName, 'meeting');
