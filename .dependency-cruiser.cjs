/** The layers from the roof to the ground. A folder imports from its own line and from the lines below it. */
const APP_LAYERS = [
  ['spare'],
  ['shell'],
  ['business', 'worker'],
  ['onboarding'],
  ['notifications', 'content'],
  ['shifts'],
  ['session'],
  ['ui'],
  ['core'],
  ['records'],
];

/**
 * From the roof down as well, with one folder to a line, so no two folders share a rank here.
 * `events` is the fourth line: its files may reach `events`, `faces`, `rules`, `store`, `data` and
 * `basics`, while `calls`, `seed` and `dev` are forbidden to them. Where a folder stands decides
 * what it may import, so moving a line changes the rules of its neighbours too. `tests` has no
 * rank and is added by hand where the known folders are listed.
 */
const MARKETPLACE_LAYERS = [
  ['dev'],
  ['seed'],
  ['calls'],
  ['events'],
  ['faces'],
  ['rules'],
  ['store'],
  ['data'],
  ['basics'],
];

/**
 * A pattern in a string, hence the doubled backslashes. As `pathNot` of a rule's `from` it frees
 * spec files from that rule.
 */
const SPEC = '\\.spec\\.ts$';
/**
 * Works in both directions: it exempts test code as an importer, and names what product code must
 * not import. An entry that fits is enough. `^marketplace/vitest` has no closing slash, so it
 * covers files whose names merely begin that way.
 */
const TEST_CODE = [SPEC, '^src/testing/', '^marketplace/tests/', '^marketplace/vitest', '^e2e/'];
// A package that is reached through its `exports` shows under its bare name.
const FRAMEWORK = '(^|node_modules/)@(angular|ionic|ngrx|ngx-translate)/';

/** One rule per layer. The files that lie directly in `root` are the roof. A test may reach upwards. */
const downwardsOnly = (root, layers) =>
  layers.map((folders, line) => ({
    name: `${folders.join('-and-')}-must-not-import-upwards`,
    from: { path: `^${root}/(${folders.join('|')})/`, pathNot: SPEC },
    to: { path: `^${root}/`, pathNot: `^${root}/(${layers.slice(line).flat().join('|')})/` },
  }));

/** A new top folder needs a line in its table, or nothing would hold it. */
const onlyKnownFolders = (root, folders) => ({
  name: 'every-folder-has-a-layer',
  from: { path: `^${root}/[^/]+/`, pathNot: `^${root}/(${folders.join('|')})/` },
  to: {},
});

/**
 * `business` and `worker` share a line in the table, so the layer rules let them import each
 * other; a rule of their own forbids it. There `$1` stands for what the bracket in `from` caught:
 * for a file in `worker` it becomes `worker`, and an import from `business` is reported. Some
 * rules only work in pairs: one says who may import a page and the next how, and the last two
 * about the marketplace together leave it nothing but types from `records`.
 */
const rules = [
  ...downwardsOnly('src/app', APP_LAYERS),
  ...downwardsOnly('marketplace', MARKETPLACE_LAYERS),
  onlyKnownFolders('src/app', APP_LAYERS.flat()),
  onlyKnownFolders('marketplace', [...MARKETPLACE_LAYERS.flat(), 'tests']),
  {
    name: 'business-and-worker-stay-apart',
    comment: 'What both sides need moves down a layer.',
    from: { path: '^src/app/(business|worker)/' },
    to: { path: '^src/app/(business|worker)/', pathNot: '^src/app/$1/' },
  },
  {
    name: 'no-circles',
    comment:
      'Not even through a type or an import(): two files that need each other belong together, or share a third.',
    from: {},
    to: { circular: true },
  },
  {
    name: 'records-and-rules-know-no-framework',
    comment: 'Not even by way of another file.',
    from: { path: ['^src/app/records/', '^src/app/.*/rules/', '^src/app/.*-rules\\.ts$'], pathNot: SPEC },
    to: { path: FRAMEWORK, reachable: true },
  },
  {
    name: 'no-test-code-in-the-product',
    from: { path: '^(src|marketplace)/', pathNot: TEST_CODE },
    to: { path: [...TEST_CODE, '(^|node_modules/)(@?vitest|@playwright)(/|$)'] },
  },
  {
    name: 'pages-only-from-route-tables',
    comment: 'Only a route table imports a page, always lazily.',
    from: { path: '^src/app', pathNot: '(-routes?\\.ts|\\.routes\\.ts|\\.spec\\.ts)$' },
    to: { path: '-page\\.ts$' },
  },
  {
    name: 'pages-are-lazy',
    comment: 'All but the login page, which most people see first.',
    from: { path: '(-routes?|\\.routes)\\.ts$' },
    to: { path: '-page\\.ts$', pathNot: '/login-page\\.ts$', dependencyTypesNot: ['dynamic-import'] },
  },
  {
    name: 'services-do-not-import-components',
    comment: 'A service that opens a modal loads it with import().',
    from: { path: '-(service|effects)\\.ts$' },
    to: { path: '-(component|page)\\.ts$', dependencyTypesNot: ['dynamic-import', 'type-only'] },
  },
  {
    name: 'the-app-does-not-need-its-marketplace',
    from: { path: '^src', pathNot: TEST_CODE },
    to: { path: '^marketplace' },
  },
  {
    name: 'the-marketplace-knows-only-records',
    comment: 'A rule shared by the app and its server would hide its own mistakes.',
    from: { path: '^marketplace', pathNot: SPEC },
    to: { path: '^src', pathNot: '^src/app/records/' },
  },
  {
    name: 'the-marketplace-takes-only-types',
    from: { path: '^marketplace', pathNot: SPEC },
    to: { path: '^src', dependencyTypesNot: ['type-only'] },
  },
  {
    name: 'dates-behind-the-time-module',
    from: { path: '^src/app', pathNot: '^src/app/core/time/time' },
    to: { path: 'node_modules/(@types/)?luxon' },
  },
  {
    name: 'decimals-behind-the-money-module',
    from: { path: '^src/app', pathNot: '^src/app/core/money/money' },
    to: { path: 'node_modules/(@types/)?big\\.js' },
  },
];

// The severity stands before the spread, so a rule that names its own would win.
// `tsPreCompilationDeps` keeps imports that vanish when TypeScript is compiled; without it the
// rules on circles and on `type-only` would miss them.
module.exports = {
  forbidden: rules.map((rule) => ({ severity: 'error', ...rule })),
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.app.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.js'] },
  },
};
