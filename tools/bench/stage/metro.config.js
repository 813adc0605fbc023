const path = require('node:path');

const app = require('../../../metro.config.js');

module.exports = {
  ...app,
  projectRoot: __dirname,
  watchFolders: [path.join(__dirname, '../../..')],
  server: { ...app.server, unstable_serverRoot: __dirname },
};
