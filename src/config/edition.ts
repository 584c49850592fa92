/*
 * Settles once, while the module loads, which brand this build carries. The package's nativeType
 * selects an entry of the brand table, and the links that depend on teacher or student are then
 * filled in from the settings. Since nothing is computed again later, the build record must be in
 * place before this module is first imported.
 */
import { packageRecord, settings } from './build';

/** What a branded build carries; chosen by the package's `nativeType`. */
export interface EditionRecord {
  version: string;
  build: number;
  appName: string;
  websiteName: string;
  packageId: string;
  specifier: string;
  specifierDis: string;
  wxUrlScheme: string;
  associatedDomains: string;
  nativeType: string;
  release: boolean;
}

/**
 * The omitted fields aren't written per brand because they are derived below; `client` exists only
 * to steer that.
 */
type Brand = Omit<EditionRecord, 'wxUrlScheme' | 'associatedDomains' | 'nativeType' | 'release'> & {
  client: 'teacher' | 'student';
};

const brands: Record<string, Brand> = {
  xqteacher: {
    version: '5.5.1',
    build: 140,
    appName: '禾川学伴老师',
    websiteName: '禾川学伴',
    packageId: 'com.mrkwt.app.xqteacher',
    specifier: 'xq_tea_dev',
    specifierDis: 'xq_tea_dis',
    client: 'teacher',
  },
  xq: {
    version: '5.5.1',
    build: 131,
    appName: '禾川学伴',
    websiteName: '禾川学伴',
    packageId: 'com.mrkwt.app.xq',
    specifier: 'xq_dev',
    specifierDis: 'xq_dis',
    client: 'student',
  },
  qwk: {
    version: '9.9.5',
    build: 91,
    appName: '栖梧客老师',
    websiteName: '栖梧客智能',
    packageId: 'com.mrkwt.app.wuyanteacher',
    specifier: 'qwk_tea_dev',
    specifierDis: 'qwk_tea_dis',
    client: 'teacher',
  },
  qwk_xq: {
    version: '9.9.2',
    build: 89,
    appName: '栖梧客智能',
    websiteName: '栖梧客智能',
    packageId: 'com.mrkwt.app.wuyan',
    specifier: 'qwk_dev',
    specifierDis: 'qwk_dis',
    client: 'student',
  },
};

const { nativeType, release } = packageRecord;
/**
 * Taking `client` out keeps it from being spread into the edition. An unknown nativeType falls
 * back to the xqteacher entry, with build 140, yet the edition still reports the unknown name and
 * isMainBrand is false.
 */
const { client, ...brand } = brands[nativeType] ?? brands.xqteacher!;

export const edition: EditionRecord = {
  ...brand,
  wxUrlScheme: client === 'teacher' ? settings.teacherMessagingId : settings.studentMessagingId,
  associatedDomains: settings.website + (client === 'teacher' ? '/app_xq_teacher' : '/app_xq'),
  nativeType,
  release,
};
/** Builds under the makers' own brand; some pages are for them alone. */
export const isMainBrand = ['xqteacher', 'xq'].includes(nativeType);
