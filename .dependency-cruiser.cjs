/** Imports run one way: route table → page → card or modal → service → rule and record. */
module.exports = {
  forbidden: [
    {
      name: 'no-circles',
      comment: 'Two files that need each other belong together, or share a third. Dynamic imports are the way upwards.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['dynamic-import', 'type-only'] } },
    },
    {
      name: 'pages-only-from-route-tables',
      comment: 'Only a route table imports a page, always lazily.',
      severity: 'error',
      from: { path: '^src/app', pathNot: '(-routes?\\.ts|\\.routes\\.ts|\\.spec\\.ts)$' },
      to: { path: '-page\\.ts$' },
    },
    {
      name: 'pages-are-lazy',
      comment: 'All but the login page, which most people see first.',
      severity: 'error',
      from: { path: '(-routes?|\\.routes)\\.ts$' },
      to: { path: '-page\\.ts$', pathNot: '/login-page\\.ts$', dependencyTypesNot: ['dynamic-import'] },
    },
    {
      name: 'services-do-not-import-components',
      comment: 'A service that opens a modal loads it with import().',
      severity: 'error',
      from: { path: '-(service|effects)\\.ts$' },
      to: { path: '-(component|page)\\.ts$', dependencyTypesNot: ['dynamic-import', 'type-only'] },
    },
    {
      name: 'the-app-does-not-need-its-marketplace',
      severity: 'error',
      from: { path: '^src', pathNot: '\\.spec\\.ts$' },
      to: { path: '^marketplace' },
    },
    {
      name: 'the-marketplace-knows-only-records',
      comment: 'A rule shared by the app and its server would hide its own mistakes.',
      severity: 'error',
      from: { path: '^marketplace', pathNot: '\\.spec\\.ts$' },
      to: { path: '^src', dependencyTypesNot: ['type-only'] },
    },
    {
      name: 'dates-behind-the-time-module',
      severity: 'error',
      from: { path: '^src/app', pathNot: '^src/app/core/time/time' },
      to: { path: 'node_modules/(@types/)?luxon' },
    },
    {
      name: 'decimals-behind-the-money-module',
      severity: 'error',
      from: { path: '^src/app', pathNot: '^src/app/core/money/money' },
      to: { path: 'node_modules/(@types/)?big\\.js' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.app.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.js'] },
  },
};
