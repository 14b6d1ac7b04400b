// Lets other apps from the same developer read the secrets that src/platform/secretStore.ts shares with them.
const { withEntitlementsPlist } = require('expo/config-plugins');

const GROUPS = 'com.apple.security.application-groups';

module.exports = (config) => {
  const group = process.env.EXPO_PUBLIC_GROUP_ID;
  if (!group) return config;
  return withEntitlementsPlist(config, (change) => {
    change.modResults[GROUPS] = [group];
    return change;
  });
};
