const { getDefaultConfig } = require('expo/metro-config');
const path = require('node:path');

const config = getDefaultConfig(__dirname);

// The packages of the real app, so that both are built from the same ones.
const packages = path.join(__dirname, '../../../node_modules');
config.watchFolders = [packages];
config.resolver.nodeModulesPaths = [packages];

module.exports = config;
