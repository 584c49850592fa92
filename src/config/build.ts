import { settingsOfSchool } from './localSchool';

/**
 * What one build fixes: flags, branding and the addresses and ids that belong to the maker's services.
 *
 * The defaults below are those of the local build, which talks to the stand-in school. A real school's build sets
 * others: on phones as JSON text in EXPO_PUBLIC_BUILD while bundling, on the web as `appBuild` in the served page.
 */
export interface PackageRecord {
  name: string;
  /** false marks a development build. */
  release: boolean;
  /** Write the optional log files also in release builds. */
  log: boolean;
  appType: string;
  /** Branded build code; selects the edition record. */
  nativeType: string;
  /** The client may be chosen on the device in release builds. */
  dynamicClient: boolean;
}

export interface Settings {
  /** Without TLS only for the local build. */
  secure: boolean;
  /** "//host" that lists the server hosts and the maintenance notice. */
  fixedHost: string;
  /** "//host" entries used when the fixed host gives no list. */
  builtInHosts: readonly string[];
  /** Host of the test server that development builds talk to. */
  developmentHost: string;
  /**
   * "host" that is polled while the system says that the internet can't be reached; never recorded in the request log.
   * Without one the school is asked.
   */
  reachabilityHost: string;
  website: string;
  /** "https://host" that serves the games' fixed pictures. */
  staticPictureHost: string;
  customerHotline: string;
  defaultOrganId: string;
  defaultOrganId2: string;
  /** AES-128 key of the login password, 16 characters; the server holds the same. */
  passwordKey: string;
  /** Sent with every application for a teaching aid; the server holds the same. */
  applicationCode: string;
  /** Address of the picture that goes with a shared lesson. */
  lessonThumbnail: string;
  teacherMessagingId: string;
  studentMessagingId: string;
  weChatPackage: string;
  qqPackage: string;
  dingTalkPackage: string;
  /** "https://key@host/project", as the service for crash reports names it; empty for none. */
  crashReportDsn: string;
  crashReportId: { android: string; ios: string };
  /** By client: the operator's contracts are for one app each. */
  operatorLoginKeys: Record<'xq' | 'xqteacher', { android: string; ios: string }>;
  /** Taps on a maintenance notice's period that bring its close button. */
  maintenanceUnlockTaps: number;
  /** Socket address of the stand-in school's desk with simulated pens; empty in a real school's build. */
  desk: string;
}

export interface Build {
  package: PackageRecord;
  settings: Settings;
  /** Keeps the stored data of builds apart that share one browser address. */
  dataSpace: string;
}

const defaults: Build = {
  package: {
    name: 'mrkw',
    release: true,
    log: true,
    appType: 'xqteacher',
    nativeType: 'xqteacher',
    dynamicClient: false,
  },
  settings: {
    ...settingsOfSchool('localhost:8080'),
    secure: true,
    desk: '',
    reachabilityHost: '',
    customerHotline: '400-000-0000',
    defaultOrganId: 'organ-default-0001',
    defaultOrganId2: 'organ-default-0002',
    passwordKey: 'school-pen-local',
    applicationCode: 'SCHOOL',
    teacherMessagingId: 'messaging-teacher',
    studentMessagingId: 'messaging-student',
    weChatPackage: 'com.tencent.mm',
    qqPackage: 'com.tencent.mobileqq',
    dingTalkPackage: 'com.alibaba.android.rimet',
    crashReportDsn: '',
    crashReportId: { android: '', ios: '' },
    operatorLoginKeys: { xq: { android: '', ios: '' }, xqteacher: { android: '', ios: '' } },
    maintenanceUnlockTaps: 6,
  },
  dataSpace: '',
};

export type GivenBuild = {
  package?: Partial<PackageRecord>;
  settings?: Partial<Settings>;
  dataSpace?: string;
  /** "host:port" of a stand-in school, which then takes the part of every server and brings its desk of pens. */
  localSchool?: string;
};

function completeBuild(given: GivenBuild): Build {
  const local = given.localSchool && settingsOfSchool(given.localSchool);
  return {
    package: { ...defaults.package, ...given.package },
    settings: { ...defaults.settings, ...local, ...given.settings },
    dataSpace: given.dataSpace ?? defaults.dataSpace,
  };
}

declare global {
  var appBuild: GivenBuild | undefined;
}

export const build = completeBuild(
  globalThis.appBuild ?? (JSON.parse(process.env.EXPO_PUBLIC_BUILD || '{}') as GivenBuild),
);
export const packageRecord = build.package;
export const settings = build.settings;
/** Scheme of every request: only the local build goes without TLS. */
export const httpScheme = settings.secure ? 'https:' : 'http:';
export const socketScheme = settings.secure ? 'wss:' : 'ws:';
