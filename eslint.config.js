/*
 * Sets the lint rules for the TypeScript files and the HTML templates. When several entries match
 * a file, the later one replaces a rule's earlier setting, so the order of entries carries
 * meaning: broad rules first, exceptions after them. `oneHand` names member accesses that are
 * allowed in a few files only, and `onlyThere` turns such records into a rule setting.
 */
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

/**
 * These files are freed from the line limit below; their other rules stay.
 */
const dataTables = ['marketplace/seed/**', 'marketplace/data/**', '**/*-table.ts', '**/*-texts.ts'];

/** What would be lost or overwritten if it were written in more places than these. */
const oneHand = [
  {
    in: ['src/app/core/storage/*', 'src/app/shifts/booked/stored-shifts*'],
    selector: 'MemberExpression[property.name=/^[gs]etTalentUpcomingShifts$/]',
    message: 'Worked hours are money: only `StoredShifts` reads and changes them, one change at a time.',
  },
  {
    in: ['src/app/session/signed-in-user.ts', 'src/app/shifts/applying/hiring.ts'],
    selector:
      'MemberExpression[object.property.name=/^user/][property.name=/^(updateUserPromise|updateStafferA.+|updateEntity)$/]',
    message: 'Hand the change to `SignedInUser`: it is made to the record as the server has it now.',
  },
];
/**
 * Puts all selectors into one setting, because ESLint replaces a rule's options and does not merge
 * them: with an entry for each selector, just the last would count. `in` is left out, as the rule
 * accepts no such key.
 */
const onlyThere = (rules) => ({
  'no-restricted-syntax': ['error', ...rules.map(({ selector, message }) => ({ selector, message }))],
});

/**
 * All of `src` gets both bans of `oneHand`, then each record's own files get the setting again
 * without that record. So `hiring.ts` may call `updateEntity` but still may not touch
 * `getTalentUpcomingShifts`. A file listed under both records would take the later setting and
 * lose the first exemption. The 400-line limit skips blank lines and comments in TypeScript, but
 * counts them in templates.
 */
export default defineConfig(
  { ignores: ['dist', '.angular', 'android', 'ios', 'out-tsc', 'coverage', 'test-results', 'playwright-report'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommendedTypeChecked, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    languageOptions: {
      parserOptions: {
        project: ['./tsconfig.app.json', './tsconfig.spec.json', './tsconfig.node.json', './marketplace/tsconfig.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    rules: {
      'max-lines': ['error', { max: 400, skipBlankLines: true, skipComments: true }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: '@angular/core',
              importNames: ['injectAsync'],
              message: 'It keeps a failed load for good: take `injectLate`.',
            },
            {
              name: '@ionic/angular',
              allowTypeImports: true,
              message:
                "Import each control from its own path ('@ionic/angular/ion-button'): else all load at the start.",
            },
          ],
        },
      ],
      'no-restricted-properties': [
        'error',
        ...['parse', 'canParse'].map((property) => ({
          object: 'URL',
          property,
          message: 'Missing on iPhones before iOS 18 and 17: take `parseUrl`.',
        })),
      ],
      '@typescript-eslint/require-await': 'off',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      // Screens open and place components by these selectors.
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: ['app', 'page', 'shared'], style: 'kebab-case' },
      ],
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
    },
  },
  { files: ['src/**/*.ts'], rules: onlyThere(oneHand) },
  ...oneHand.map((rule) => ({ files: rule.in, rules: onlyThere(oneHand.filter((other) => other !== rule)) })),
  { files: dataTables, rules: { 'max-lines': 'off' } },
  { files: ['**/*.spec.ts'], rules: { '@typescript-eslint/unbound-method': 'off' } },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: { 'max-lines': ['error', { max: 400 }] },
  },
);
