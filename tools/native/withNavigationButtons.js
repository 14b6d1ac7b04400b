// Keeps Android's navigation buttons dark in the dark theme. React Native sets their color only when the window opens, so
// they would stay on a white strip after sunset or if the user has chosen another theme than the system's.
const { withMainActivity } = require('expo/config-plugins');

const START = 'class MainActivity : ReactActivity() {\n';
const CONFIGURATION = 'android.content.res.Configuration';

const FOLLOW_THEME = `  override fun onConfigurationChanged(newConfig: ${CONFIGURATION}) {
    super.onConfigurationChanged(newConfig)
    val night = resources.configuration.uiMode and ${CONFIGURATION}.UI_MODE_NIGHT_MASK
    androidx.core.view.WindowCompat.getInsetsController(window, window.decorView).isAppearanceLightNavigationBars =
      night != ${CONFIGURATION}.UI_MODE_NIGHT_YES
  }

`;

module.exports = (config) =>
  withMainActivity(config, (change) => {
    const { contents } = change.modResults;
    if (contents.includes('fun onConfigurationChanged(')) return change; // `prebuild` may run again in the same folder.
    if (!contents.includes(START)) {
      throw new Error('MainActivity has changed. Please adapt tools/native/withNavigationButtons.');
    }
    change.modResults.contents = contents.replace(START, START + FOLLOW_THEME);
    return change;
  });
