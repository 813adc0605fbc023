const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

// From the ground up. A folder imports only from itself and from those before it.
const ORDER =
  `platform core i18n ui shell identity safety notifications rewards referral about-me profile-setup
  cards games chat discover nearby travel profile account arrival dev routes`.split(/\s+/);

// Imports that work, and cost more than they look.
const TRAPS = [
  {
    name: 'phosphor-react-native',
    message: 'The index weighs 6 MB. Import from phosphor-react-native/src/icons/Heart, and so on.',
  },
  {
    name: 'react-native',
    importNames: ['I18nManager'],
    message: 'The direction changes while the app runs: ask useI18n.',
  },
];

const layerRules = ORDER.slice(0, -1).map((folder, i) => ({
  files: [`src/${folder}/**/*.{ts,tsx}`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        paths: TRAPS,
        patterns: [
          {
            regex: `^(@/|(\\.\\./)+(src/)?)(${ORDER.slice(i + 1).join('|')})/`,
            message: 'Imports go down: see ORDER.',
          },
        ],
      },
    ],
  },
}));

// Types, browsers and Node have it, and the phone's engine doesn't.
const MISSING = [
  'Identifier[name=/^(toSorted|fromAsync|groupBy|withResolvers|FinalizationRegistry)$/]',
  'Literal[regex.flags=/v/]',
].map((selector) => ({ selector, message: "The phone's engine doesn't have this." }));

// tools/compiler.mjs tells these, with the compiler that builds the app; here they took most of the time.
const compilerRules = expo
  .flatMap(({ rules = {} }) => Object.keys(rules))
  .filter((rule) => /^react-hooks\/(?!rules-of-hooks|exhaustive-deps)/.test(rule));

const off = (...rules) => Object.fromEntries(rules.map((rule) => [rule, 'off']));

module.exports = defineConfig([
  expo,
  { ignores: ['**/*.json', 'dist/*', '.expo/*', 'node_modules/*', 'test-results/*'] },
  {
    rules: {
      ...off(...compilerRules),
      // The types say the same, and these read every imported file once more.
      ...off('import/no-unresolved', 'import/namespace', 'import/export'),
      ...off('import/no-named-as-default', 'import/no-named-as-default-member'),
      // oxlint is quicker.
      ...off('import/no-duplicates'),
      // No component is a class.
      ...off('react/display-name', 'react/no-direct-mutation-state', 'react/no-this-in-sfc'),
      ...off('react/require-render-return'),
      'no-console': ['error', { allow: ['warn', 'error'] }],
      eqeqeq: ['error', 'always'],
    },
  },
  ...layerRules,
  { files: ['src/**/*.{ts,tsx}'], rules: { 'no-restricted-syntax': ['error', ...MISSING] } },
  // Each of these files is one function, evaluated inside the app's engine.
  { files: ['tools/phone/{engine,natives}/*.js'], rules: { 'no-unused-expressions': 'off' } },
  { files: ['service/**', 'tools/**', 'e2e/**'], rules: { 'no-console': 'off' } },
]);
