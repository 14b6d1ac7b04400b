// Declares the apps in src/platform/otherApps.json, because phones don't reveal whether undeclared apps are installed.
const { withAndroidManifest, withInfoPlist } = require('expo/config-plugins');
const { networks, packages, system } = require('../../src/platform/otherApps.json');

const intentFor = (scheme) => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
});

const onIos = (config) =>
  withInfoPlist(config, (change) => {
    change.modResults.LSApplicationQueriesSchemes = networks;
    return change;
  });

const onAndroid = (config) =>
  withAndroidManifest(config, (change) => {
    const { manifest } = change.modResults;
    manifest.queries = [
      ...(manifest.queries ?? []),
      {
        intent: [...system, ...networks].map(intentFor),
        package: packages.map((name) => ({ $: { 'android:name': name } })),
      },
    ];
    return change;
  });

module.exports = (config) => onAndroid(onIos(config));
