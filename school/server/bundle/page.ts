import type { GivenBuild } from '@/config/build';
import { settingsOfSchool } from '@/config/localSchool';

/** The builds that one bundle serves, by the path of their page. Each keeps its stored data apart. */
const builds = new Map<string, GivenBuild>([
  ['/', { package: { dynamicClient: true } }],
  ['/teacher/', { package: { appType: 'xqteacher', nativeType: 'xqteacher' }, dataSpace: 'teacher' }],
  ['/student/', { package: { appType: 'xq', nativeType: 'xq' }, dataSpace: 'student' }],
  ['/dev/', { package: { release: false }, dataSpace: 'dev' }],
]);

export const isPage = (path: string) => builds.has(path);

/** The build's record as the page carries it: every host is the one that the page was asked from. */
function buildOf(path: string, host: string, preset: GivenBuild): GivenBuild {
  const build = builds.get(path);
  return {
    package: { ...build?.package, ...preset.package },
    settings: { ...settingsOfSchool(host), ...preset.settings },
    dataSpace: preset.dataSpace ?? build?.dataSpace,
  };
}

const inScript = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c');

/** The bundle's page, made that of one build. */
export function pageOf(page: string, path: string, host: string, preset: GivenBuild): string {
  const head = [
    '<link rel="icon" type="image/svg+xml" href="/icon.svg">',
    `<script>globalThis.appBuild = ${inScript(buildOf(path, host, preset))}</script>`,
  ];
  return page.replace('<title>', () => [...head, '<title>'].join('\n    '));
}
