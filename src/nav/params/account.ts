import type { OrganDomain, StudentRecord } from '@/domain/account/user';

export interface AccountParams {
  LoginWebView: { title: string; uri: string };
  VerifyCode: {
    /** Opened with the code, by which a signed-in user proves a change; without it the code signs in. */
    navigateName?: 'NewPassword';
    /** false: the caller has sent the code. */
    autoSendCode?: boolean;
  };
  NewPassword: { code: string };
  /** Either the invitation code is typed there, or the rest tells of a scanned invitation. */
  TeacherRegister: {
    codeRegister?: boolean;
    organId?: string;
    organDomain?: OrganDomain;
    type?: number;
    smQrId?: string;
  };
  MacMobileVerify: { mac: string };
  ModifyUserName: { name?: string; callback?: (name: string) => void };
  BindEmail: { isStudent?: boolean };
  ChooseStudent: { isDelete?: boolean };
  ChooseStudentDelete: { isDelete: true };
  AssociatedStudentList: { data?: StudentRecord[] | null };
  AddStudentToClass: { classId: string };
  Scan: { classId?: string; className?: string; isSave?: boolean };
  ScanRegister: { isRegister: true };
}
