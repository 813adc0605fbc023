// A config plugin. The template signs releases with its debug key, which everybody has: anyone could ship an "update".
const { withAppBuildGradle } = require('expo/config-plugins');

const SIGNING = `
def releaseKey = ['QUOREL_KEYSTORE', 'QUOREL_KEYSTORE_PASSWORD', 'QUOREL_KEY_ALIAS', 'QUOREL_KEY_PASSWORD']
    .collectEntries { [(it): findProperty(it) ?: System.getenv(it)] }
def unsetKeySettings = releaseKey.findAll { !it.value }.keySet()

android.buildTypes.release.signingConfig = unsetKeySettings ? null : android.signingConfigs.create('release') {
    it.storeFile = file(releaseKey.QUOREL_KEYSTORE)
    it.storePassword = releaseKey.QUOREL_KEYSTORE_PASSWORD
    it.keyAlias = releaseKey.QUOREL_KEY_ALIAS
    it.keyPassword = releaseKey.QUOREL_KEY_PASSWORD
}

gradle.taskGraph.whenReady { graph ->
    def packs = graph.allTasks.any { it.project == project && it.name ==~ /(assemble|bundle|package|install)Release/ }
    if (packs && unsetKeySettings) {
        throw new GradleException("A release needs its own key. Set \${unsetKeySettings.join(', ')}; the README says how.")
    }
}
`;

module.exports = (config) =>
  withAppBuildGradle(config, (mod) => {
    if (!mod.modResults.contents.includes(SIGNING)) mod.modResults.contents += SIGNING;
    return mod;
  });
