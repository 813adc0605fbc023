// A config plugin. A release stops rather than ship what nobody can use or everybody can forge.
const { withAppBuildGradle } = require('expo/config-plugins');

// The template signs releases with its debug key, which everybody has: anyone could ship an "update".
// The address is written into the script, so it is an input of the bundle: else a change would rebuild nothing.
const CHECKS = `
def releaseKey = ['QUOREL_KEYSTORE', 'QUOREL_KEYSTORE_PASSWORD', 'QUOREL_KEY_ALIAS', 'QUOREL_KEY_PASSWORD']
    .collectEntries { [(it): findProperty(it) ?: System.getenv(it)] }
def unsetKeySettings = releaseKey.findAll { !it.value }.keySet()
def serviceAddress = System.getenv('EXPO_PUBLIC_API_URL') ?: ''

android.buildTypes.release.signingConfig = unsetKeySettings ? null : android.signingConfigs.create('release') {
    it.storeFile = file(releaseKey.QUOREL_KEYSTORE)
    it.storePassword = releaseKey.QUOREL_KEYSTORE_PASSWORD
    it.keyAlias = releaseKey.QUOREL_KEY_ALIAS
    it.keyPassword = releaseKey.QUOREL_KEY_PASSWORD
}

tasks.matching { it.name ==~ /createBundle.*ReleaseJsAndAssets/ }.all {
    it.inputs.property('serviceAddress', serviceAddress)
}

gradle.taskGraph.whenReady { graph ->
    def packs = graph.allTasks.any { it.project == project && it.name ==~ /(assemble|bundle|package|install)Release/ }
    if (packs && unsetKeySettings) {
        throw new GradleException("A release needs its own key. Set \${unsetKeySettings.join(', ')}; the README says how.")
    }
    if (packs && !(serviceAddress ==~ 'https://[^/]+/v1')) {
        throw new GradleException("A release needs its service. EXPO_PUBLIC_API_URL must be https://…/v1 and is '\${serviceAddress}'.")
    }
    if (packs && !(System.getenv('QUOREL_STORE') in [null, 'play', 'bazaar', 'myket', 'direct'])) {
        throw new GradleException('QUOREL_STORE must be play, bazaar, myket or direct: that is where an outdated app sends its member.')
    }
    if (packs && System.getenv('EXPO_PUBLIC_TEST_BUILD')) {
        throw new GradleException('EXPO_PUBLIC_TEST_BUILD is set: this would be a build for journeys, not for members.')
    }
}
`;

module.exports = (config) =>
  withAppBuildGradle(config, (mod) => {
    if (!mod.modResults.contents.includes(CHECKS)) mod.modResults.contents += CHECKS;
    return mod;
  });
