import { useCurrentStudentClassesMutation } from '@/api/account/students';
import { postAPI } from '@/api/core/client';
import { StudentMaskDataKey } from '@/api/core/keys';
import {
  bindClassToMaskPagePath,
  bindStudentToMaskPagePath,
  queryBindClassToMaskPageNeedPublishPath,
  queryStudentByPageIdPath,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import { FunctionMaskPageDataKey } from '@/api/pens/functionPages';
import { useUpdateQbAndClassesMutation } from '@/api/works/publishClasses';
import type { Named } from '@/domain/account/user';
import { classesForPage } from '@/domain/classes/scannedCode';
import { defaultQbrClassSet, handlerQbrClassSet, type QbAndClassesUpdate } from '@/domain/works/publishing';
import { confirm } from '@/popup/confirm';
import { inOneChoice, settledChoice } from '@/store/session';
import { showBindMaskAlert, type PageHolder } from './BindMaskAlert';
import { chooseBindClass } from './ChooseBindClass';

const loading = '正在处理';

/** A page of the book in which a student's writing is found by its number. */
interface PrintedPage {
  pageId: string;
  paperType: string;
}

export const useBindStudentToMaskPageMutation = write<PrintedPage & { classId: string }>({
  path: bindStudentToMaskPagePath,
  loading,
  refresh: [StudentMaskDataKey],
  then: () => void confirm({ title: '学号本已被您绑定成功', force: true }),
});

const askForClass = (classes: Named[]) =>
  new Promise<string>((onPress) => chooseBindClass({ classes, force: true, onPress }));

/** Binds the page to the student in use and one of the classes, if need be after a word with who holds it. */
export const useQueryStudentByPageIdMutation = write<PrintedPage, PageHolder | null>({
  path: queryStudentByPageIdPath,
  loading,
  // A page that was scanned for one child must not go to another, who was chosen meanwhile.
  async post(page) {
    await settledChoice();
    return inOneChoice(() => postAPI<PageHolder | null>(queryStudentByPageIdPath, page));
  },
  async then(holder, page) {
    const classes = classesForPage((await inOneChoice(() => useCurrentStudentClassesMutation.send())) ?? []);
    if (classes.length === 0) return;
    const classId = classes.length === 1 ? classes[0]!.id : await askForClass(classes);
    const bind = () => useBindStudentToMaskPageMutation.start({ ...page, classId });
    if (holder?.mobile || holder?.name || holder?.bindMsg) showBindMaskAlert({ data: holder, submit: bind });
    else bind();
  },
});

/** The pen learns of a newly bound notebook by these. */
const pageSets = [StudentMaskDataKey, FunctionMaskPageDataKey];

/** Binds a smart notebook to all students of a class. */
export const useBindClassToMaskPageMutation = write<{ classId: string; qbId: string }>({
  path: bindClassToMaskPagePath,
  loading,
  success: '绑定成功',
  refresh: pageSets,
  processing: 5000,
});

/** Binds a notebook, after publishing its work where the class doesn't have that yet. */
export const useQueryBindClassToMaskPageNeedPublishMutation = write<
  { classId: string; qbId: string },
  (Omit<QbAndClassesUpdate, 'qbrClassSets'> & { classId: string }) | null
>({
  path: queryBindClassToMaskPageNeedPublishPath,
  loading,
  async then(needed, binding, from) {
    if (needed?.qbId) {
      const qbrClassSets = [handlerQbrClassSet(defaultQbrClassSet(), needed.classId, true)];
      await useUpdateQbAndClassesMutation.send({ ...needed, qbrClassSets, isFirst: true }, { from });
    }
    await useBindClassToMaskPageMutation.send(binding, { from });
  },
});
