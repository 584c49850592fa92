/*
 * Asks the server for the record of a scanned QR code and acts on it. `purposeOf` weighs the
 * record, the scan, the user's role and the login state, and names one purpose, which picks the
 * entry of `actions` to run. The entries ask for confirmation, start another request, open a
 * screen or refuse the code. Where a login has to come first, they store an id, so that the scan
 * isn't lost on the way.
 */
import { queryOneQrcodeFromRedisPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { storageQrcodeIdKey } from '@/config/storageKeys';
import { purposeOf, type CodePurpose, type QrcodeDomain } from '@/domain/classes/scannedCode';
import { getQueryVariableParams } from '@/domain/text/queryText';
import { navigate } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { loginStackRouteName } from '@/nav/routes';
import { isTeacher } from '@/platform/appType';
import { storage } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { useQueryBindClassToMaskPageNeedPublishMutation, useQueryStudentByPageIdMutation } from './bindPaper';
import { useScanDataMutation } from './scanData';
import { storageClassIdKey } from './waitingCode';

/** A code and where it was scanned. */
interface Scan {
  id: string;
  /** The class from whose menu a teacher scans a notebook. */
  classId?: string;
  className?: string;
  /** A signed-out parent joins the class after the login. */
  isSave?: boolean;
}

type Scanned = Scan & { from: Origin };

export const refuseCode = () => Toast.error('请扫描正确的二维码');

/**
 * The id is stored before the login screens open, and also when the origin is no longer on top and
 * nothing opens.
 */
function signInFirst({ id, from }: Scanned) {
  storage.set(storageQrcodeIdKey, id);
  if (from.isOnTop()) navigate(loginStackRouteName);
}

type Parameters = { [name in 'organClassId' | 'hwId' | 'pageId' | 'paperType' | 'organId']: string };

/** What follows a scan. Whatever an action reads of the code is there: its purpose depends on it. */
const actions: Record<CodePurpose, (code: Parameters, scan: Scanned, record: QrcodeDomain) => unknown> = {
  async scanFromClass(_, { from }) {
    if (!isTeacher()) {
      await confirm({ title: '当前二维码为学生智能本，请联系老师在班级管理中绑定', force: true });
      return;
    }
    // Read before the dialog is awaited: what counts is whether the user was still at the origin
    // when the reply came, not what is on top after the dialog.
    const isOnTop = from.isOnTop();
    const title = '当前二维码为学生智能本，请前往班级管理选择班级点击‘...’点击绑定智能本进行绑定';
    await confirm({ title, force: true });
    if (isOnTop) navigate('ClassManager');
  },
  joinClass: ({ organClassId }, { from }) => useScanDataMutation.start(organClassId, { from }),
  joinClassLater({ organClassId }, scan) {
    storage.set(storageClassIdKey, organClassId);
    signInFirst(scan);
  },
  // The class comes from the scan and only the notebook from the code, whose `hwId` goes out as
  // `qbId`.
  async bindNotebook({ hwId }, { classId = '', className = '' }) {
    const title = `确定给${className}批量绑定当前智能本？`;
    if (await confirm({ title })) useQueryBindClassToMaskPageNeedPublishMutation.start({ classId, qbId: hwId });
  },
  bindPage: ({ pageId, paperType }) => useQueryStudentByPageIdMutation.start({ pageId, paperType }),
  bindPageLater: (_, scan) => signInFirst(scan),
  // `smQrId` is the id in the server's record, not the scanned one.
  registerTeacher: ({ organId }, { from }, { organDomain, type, id }) =>
    from.isOnTop() && navigate('TeacherRegister', { organId, organDomain, type, smQrId: id }),
  refuseParent: () => Toast.error('非老师用户不可扫码当前二维码'),
  refuse: refuseCode,
};

/** Looks a scanned code up, and does what it is for. */
export const useQueryOneQrcodeMutation = write<Scan, QrcodeDomain | null>({
  path: queryOneQrcodeFromRedisPath,
  loading: '正在处理',
  body: ({ id }) => ({ id }),
  then(record, scan, from) {
    // A login state that isn't exactly `true` counts as signed out.
    const purpose = purposeOf(record, { ...scan, isTeacher: isTeacher(), isLogin: getLoginStatus().isLogin === true });
    const parameters = getQueryVariableParams(record?.otherParameters) as Parameters;
    // A null record gets this far too, so an action may read the record only if its purpose
    // implies that there is one.
    void actions[purpose](parameters, { ...scan, from }, record as QrcodeDomain);
  },
});
