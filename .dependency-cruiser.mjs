/** The rooms of each house in their row: each may import only from those before it. */
const houses = {
  src: ['config', 'domain', 'platform', 'ui', 'store', 'popup', 'nav', 'pen', 'api', 'service', 'view', 'app'],
  school: [
    'plain',
    'catalogues',
    'drawings',
    'records',
    'stores',
    'school.ts',
    'calls',
    'rules',
    'pens',
    'seed',
    'entities',
    'server',
  ],
};

/**
 * String.raw keeps the backslashes for the pattern, which matches `.test.ts` and `.test.tsx` at
 * the end of a path.
 */
const tests = String.raw`\.test\.tsx?$`;
/**
 * The closing `(/|$)` lets a room be a folder or a single file such as `school.ts`, and keeps
 * `pen` from matching `pens`.
 */
const inside = (house, rooms) => `^${house}/(${rooms.join('|')})(/|$)`;

/**
 * A room gets one rule that forbids imports from those after it, so `config` may reach none of the
 * other eleven. The last room has nothing after it and needs no rule.
 */
const rows = Object.entries(houses).flatMap(([house, rooms]) =>
  rooms.slice(0, -1).map((room, place) => ({
    name: `${house}/${room} stands before this room`,
    severity: 'error',
    from: { path: inside(house, [room]), pathNot: tests },
    to: { path: inside(house, rooms.slice(place + 1)) },
  })),
);

/**
 * `$1` stands for the room caught by the brackets in `from`.
 */
export default {
  forbidden: [
    ...rows,
    {
      name: 'the school knows only config and domain',
      severity: 'error',
      from: { path: '^school/' },
      to: { path: '^src/', pathNot: inside('src', ['config', 'domain']) },
    },
    {
      name: 'import other rooms by @/room/file',
      severity: 'error',
      from: { path: '^src/([^/]+)/', pathNot: tests },
      to: { path: '^src/', pathNot: '^src/$1/', dependencyTypesNot: ['aliased'] },
    },
    { name: 'no circles', severity: 'error', from: {}, to: { circular: true } },
  ],
  options: {
    tsConfig: { fileName: 'tsconfig.json' },
    tsPreCompilationDeps: true,
    // What is loaded later closes no circle: a sheet may open the next.
    exclude: { dynamic: true },
    doNotFollow: { path: 'node_modules' },
  },
};
