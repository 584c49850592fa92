/*
 * Tells the linter what to check, as a list in which a later entry overrides an earlier one for
 * the files that both match. Two sets of forbidden syntax are kept apart: habits for all of the
 * app's sources, and calls that the phones' engine lacks. The entries at the end decide which
 * files get which set.
 */
import hooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';

/**
 * Each selector is matched against the syntax tree. `const [a, b] = [1, 2]` is reported, for
 * instance, while the same with `as const` passes, as its initializer is then another kind of
 * node.
 */
const rulesOfTheHouse = [
  {
    selector:
      "Property[key.name='refresh'] > ArrayExpression > Literal, CallExpression[callee.name='invalidate'] > Literal",
    message: "Name a read by its path or its key's constant.",
  },
  {
    selector: "Property[key.name=/^(then|onSuccess|moves)$/] Identifier[name='goBack']",
    message: 'The user may be elsewhere by the reply: say `closes: true`.',
  },
  {
    selector: 'ObjectExpression > SpreadElement > ObjectExpression',
    message: 'Write its fields into the object itself, where their types are checked.',
  },
  {
    selector: 'VariableDeclarator[id.type=ArrayPattern][init.type=ArrayExpression]',
    message: 'Declare each on a line of its own.',
  },
  {
    selector: "ImportExpression[source.value='exceljs'], ImportDeclaration[source.value='exceljs']",
    message: "Take 'exceljs/dist/exceljs.bare.min.js': the other puts a slow Promise in place of the phone's own.",
  },
];

/** `src/engine.d.ts` has the rest: what only types can tell, like a typed array's `with`. */
const lackingOnPhones = {
  selector: [
    'MemberExpression[property.name=/^(toSorted|groupBy|fromAsync)$/]',
    'MemberExpression[property.name=/^(map|filter|toArray)$/] > CallExpression[callee.property.name=/^(values|keys|entries)$/][arguments.length=0]',
    'Literal[regex.flags=/v/]',
  ].join(', '),
  message: "The phones' engine has no such thing.",
};

/**
 * Options of one rule are replaced, not merged, so the last entry repeats the house rules beside
 * the phones' own. Files ending in `.web` are left out there and keep the house rules alone; tests
 * get neither.
 */
export default tseslint.config(
  { ignores: ['node_modules/', 'dist*/', '.expo/', 'android/', 'ios/', 'test-results/', 'playwright-report/'] },
  ...tseslint.configs.recommended,
  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    plugins: { 'react-hooks': hooks },
    rules: {
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'warn',
    },
  },
  {
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
    },
  },
  {
    // Pictures are named to the bundler by require.
    files: ['*.js', 'scripts/*.js', 'phone/**/*.js', 'src/ui/images.ts', 'src/ui/images/*.ts'],
    rules: { '@typescript-eslint/no-require-imports': 'off' },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.ts', '**/*.test.tsx'],
    rules: {
      'no-restricted-syntax': ['error', ...rulesOfTheHouse],
    },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.ts', '**/*.test.tsx', '**/*.web.ts', '**/*.web.tsx'],
    rules: { 'no-restricted-syntax': ['error', ...rulesOfTheHouse, lackingOnPhones] },
  },
);
