// Declares the service that continues a call while the app is in the background, as Android requires.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const SERVICE = 'com.asterinet.react.bgactions.RNBackgroundActionsTask';
const KINDS = { mediaPlayback: 'MEDIA_PLAYBACK', microphone: 'MICROPHONE' };

const withService = (config) =>
  withAndroidManifest(config, (change) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults);
    const others = (app.service ?? []).filter(({ $ }) => $['android:name'] !== SERVICE);
    const types = Object.keys(KINDS).join('|');
    app.service = [...others, { $: { 'android:name': SERVICE, 'android:foregroundServiceType': types } }];
    return change;
  });

module.exports = (config) =>
  AndroidConfig.Permissions.withPermissions(withService(config), [
    'android.permission.BLUETOOTH_CONNECT', // for wireless headsets
    'android.permission.FOREGROUND_SERVICE',
    ...Object.values(KINDS).map((kind) => `android.permission.FOREGROUND_SERVICE_${kind}`),
  ]);
