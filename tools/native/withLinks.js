// Makes sure that Android starts the app with the link or notification that the user has just opened. Without this, it
// may use an earlier link or ignore the notification if it has ended the app to save memory.
const { withMainActivity } = require('expo/config-plugins');

const INTENT = 'android.content.Intent';
const NOTIFICATIONS = 'expo.modules.notifications.service.delegates.ExpoNotificationLifecycleListener';
const SUPER = '    super.onCreate(null)\n  }\n';

const FIXED = `    // When Android restores the app, the intent still contains the link or notification that first opened it.
    val isFromHistory = (intent.flags and ${INTENT}.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) intent = ${INTENT}(${INTENT}.ACTION_MAIN)
${SUPER}
  private var isStarting = true

  override fun onNewIntent(intent: ${INTENT}) {
    // React Native ignores a link that arrives before it has started, but then reads the activity's intent.
    setIntent(intent)
    super.onNewIntent(intent)
    // It ignores a notification too, so make the notifications library read the intent again.
    if (isStarting) ${NOTIFICATIONS}().onCreate(this, null)
  }

  override fun onResume() {
    super.onResume()
    isStarting = false
  }
`;

module.exports = (config) =>
  withMainActivity(config, (change) => {
    const { contents } = change.modResults;
    if (contents.includes('fun onNewIntent(')) return change; // `prebuild` may run again in the same folder.
    if (!contents.includes(SUPER)) throw new Error('MainActivity has changed. Please adapt tools/native/withLinks.');
    change.modResults.contents = contents.replace(SUPER, FIXED);
    return change;
  });
