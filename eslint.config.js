const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

const LAYERS = ['platform', 'core', 'i18n', 'ui', 'shell'];
const FEATURES = [
  'arrival',
  'discover',
  'cards',
  'chat',
  'profile-setup',
  'identity',
  'notifications',
  'nearby',
  'travel',
  'about-me',
  'profile',
  'games',
  'rewards',
  'referral',
  'safety',
  'account',
  'dev',
];

// A layer imports only from itself and from the layers before it.
const layerRules = LAYERS.map((layer, i) => {
  const above = [...LAYERS.slice(i + 1), ...FEATURES, 'routes'].join('|');
  return {
    files: [`src/${layer}/**/*.{ts,tsx}`],
    // The one place where features hang into the shell.
    ignores: ['src/shell/features.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: `^(@/|(\\.\\./)+(src/)?)(${above})/`,
              message: 'Imports go down: features, shell, ui, i18n, core, platform.',
            },
          ],
        },
      ],
    },
  };
});

module.exports = defineConfig([
  expo,
  { ignores: ['**/*.json', 'dist/*', '.expo/*', 'node_modules/*', 'test-results/*'] },
  {
    rules: {
      'import/no-cycle': 'error',
      'no-console': ['error', { allow: ['warn', 'error'] }],
      eqeqeq: ['error', 'always'],
    },
  },
  ...layerRules,
  // Each of these files is one function, evaluated inside the app's engine.
  { files: ['tools/phone/{engine,natives}/*.js'], rules: { 'no-unused-expressions': 'off' } },
  { files: ['service/**', 'tools/**', 'e2e/**'], rules: { 'no-console': 'off' } },
]);
