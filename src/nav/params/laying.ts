/*
 * Types the parameters of the mask and research record screens.
 */
import type { MaskDomain, MaskExtendFile } from '@/domain/laying/files';
import type { MaskSettingRequest } from '@/domain/laying/settings';
import type { MaskTaskName } from '@/domain/laying/tasks';

export interface LayingParams {
  /**
   * The three picked settings keep the types and optionality they have in `MaskSettingRequest`.
   */
  MaskTask: MaskTaskName & Pick<MaskSettingRequest, 'autoGenerateClass' | 'classId' | 'extendCopies'>;
  MaskList: { data: MaskDomain[] };
  MaskZipList: { datas: MaskExtendFile[] };
  DownloadZip: { zipUrl: string };
  /** The school's kinds of research record. */
  LayingCode: { tabData: { name: string; hwType?: number }[] };
}
