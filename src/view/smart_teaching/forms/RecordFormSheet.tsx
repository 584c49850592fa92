/*
 * Shows the form named by formName, keeps its draft, and saves it as a new or a changed record.
 * The definition in recordForms decides which rows appear and in what order, while formRows
 * supplies their components. Every row shares one draft and one change function. Confirming checks
 * the draft first, then sends it, and closes the sheet only once the request succeeds.
 */
import { useId } from 'react';
import { ScrollView } from 'react-native';
import { addOpenCourseV3 } from '@/api/research/newRecord';
import { saveOpenCourse } from '@/api/research/records';
import {
  complaintOf,
  newRecordOf,
  recordForms,
  startOf,
  type FormName,
  type RecordForm,
} from '@/domain/research/recordForms';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { useLoginUserGradeEditionSubject, useLoginUserInfo, useLoginUserOrgan } from '@/store/loginState';
import { useSelector } from '@/store/store';
import { useDraft } from '@/ui/inputs/useDraft';
import { column } from '@/ui/layout/column';
import { formRows } from './formRows';
import type { FormOpening } from './openers';

interface RecordFormSheetProps extends FormOpening, PopupProps {
  formName: FormName;
}

/** Creates a record or, given its `item`, changes it. */
export default function RecordFormSheet({ formName, title, hide, ...opening }: RecordFormSheetProps) {
  // Stays the same while the sheet is mounted, so pressing again after a failed save sends the
  // same form value.
  const id = useId();
  const form: RecordForm = recordForms[formName];
  const tabName = useSelector(({ smart }) => smart.tabName);
  const { grades, subjects } = useLoginUserGradeEditionSubject();
  const setting = { ...opening, grades, subjects, user: useLoginUserInfo(), organId: useLoginUserOrgan()?.id };
  const { draft, change, isChanged } = useDraft(() => startOf(form, setting));

  const save = () =>
    opening.item
      ? saveOpenCourse.send({ id: opening.item.id, ...form.body(draft) })
      : addOpenCourseV3.send({ form: id, record: newRecordOf(form, draft, setting) });
  // A complaint stops before anything is sent. A rejected save skips hide, so the draft stays on
  // screen.
  function finish() {
    const complaint = complaintOf(form, draft, setting);
    if (complaint) return Toast.error(complaint);
    return save().then(hide);
  }
  return (
    <SheetFrame
      title={title ?? form.title ?? `创建${tabName}`}
      hide={hide}
      confirm={{ title: '完成', onPress: finish }}
      isUnsaved={isChanged}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={column.form}>
        {form.rows.map((name) => {
          // These components are created once with their module; building them here would remount
          // the inputs on each change.
          const Row = formRows[name];
          return <Row key={name} form={form} setting={setting} draft={draft} change={change} />;
        })}
      </ScrollView>
    </SheetFrame>
  );
}
