// Declares that the app searches the local network for televisions and players, as iOS and Android require.
const { AndroidConfig, withAndroidManifest, withEntitlementsPlist, withInfoPlist } = require('expo/config-plugins');

const CHANNEL = process.env.EXPO_PUBLIC_MULTIPEER_CHANNEL_AUTH || 'korvantatv';
const PERMISSIONS = ['ACCESS_WIFI_STATE', 'CHANGE_WIFI_MULTICAST_STATE', 'ACCESS_LOCAL_NETWORK'];

const onIos = (config) =>
  withInfoPlist(config, (change) => {
    Object.assign(change.modResults, {
      NSLocalNetworkUsageDescription: 'Korvanta looks for your TV, so that it can show what you save and play it.',
      NSBonjourServices: [`_${CHANNEL}._tcp`],
    });
    // Players only support HTTP.
    const { NSAppTransportSecurity: rules } = change.modResults;
    change.modResults.NSAppTransportSecurity = { ...rules, NSAllowsLocalNetworking: true };
    return change;
  });

/** Lets the app find players on iOS. Apple grants this entitlement on request. Televisions are found without it. */
const mayAskAll = (config) =>
  process.env.APPLE_MULTICAST
    ? withEntitlementsPlist(config, (change) => {
        change.modResults['com.apple.developer.networking.multicast'] = true;
        return change;
      })
    : config;

const onAndroid = (config) =>
  withAndroidManifest(
    AndroidConfig.Permissions.withPermissions(
      config,
      PERMISSIONS.map((name) => `android.permission.${name}`),
    ),
    (change) => {
      const app = AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults);
      app.$['android:usesCleartextTraffic'] = 'true';
      return change;
    },
  );

module.exports = (config) => onAndroid(mayAskAll(onIos(config)));
