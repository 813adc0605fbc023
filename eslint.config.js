const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

// From the ground up. A folder imports only from itself and from those before it.
const ORDER =
  `platform core i18n ui shell identity safety notifications rewards referral about-me profile-setup
  cards games chat discover nearby travel profile account arrival dev routes`.split(/\s+/);

const layerRules = ORDER.slice(0, -1).map((folder, i) => ({
  files: [`src/${folder}/**/*.{ts,tsx}`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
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

module.exports = defineConfig([
  expo,
  { ignores: ['**/*.json', 'dist/*', '.expo/*', 'node_modules/*', 'test-results/*'] },
  {
    rules: {
      // The types say the same, and these read every imported file once more.
      'import/no-unresolved': 'off',
      'import/namespace': 'off',
      'import/export': 'off',
      'import/no-named-as-default': 'off',
      'import/no-named-as-default-member': 'off',
      'no-console': ['error', { allow: ['warn', 'error'] }],
      eqeqeq: ['error', 'always'],
    },
  },
  ...layerRules,
  // Each of these files is one function, evaluated inside the app's engine.
  { files: ['tools/phone/{engine,natives}/*.js'], rules: { 'no-unused-expressions': 'off' } },
  { files: ['service/**', 'tools/**', 'e2e/**'], rules: { 'no-console': 'off' } },
]);
