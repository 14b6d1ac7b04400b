import { Platform } from 'react-native';
import { enableScreens } from 'react-native-screens';
import { fixPictures } from '@/platform/fixPictures';
import { fixScrolls } from '@/platform/fixScrolls';
import { fixTexts } from '@/platform/fixTexts';
import { registerRoot } from '@/platform/registerRoot';
import { retryScripts } from '@/platform/retryScripts';
import { shell } from '@/platform/shell';
import { startPicture } from '@/platform/startPicture';
import { AppContextWrapper } from './AppContextWrapper';
import { rest } from './fetchRest';
import { arrivals } from './push/arrivals';

/**
 * Starts loading the code that the first screens don't need. Ignores errors, because the next function that needs this
 * code tries again.
 */
const fetchRest = () => void rest.fetch().catch(() => {});

startPicture.keep();
// In browsers, screen readers and tests would otherwise find the content of the app's inactive tabs.
enableScreens();
fixTexts();
fixPictures();
fixScrolls();
registerRoot(shell.wrapRoot(AppContextWrapper));
retryScripts();
// Browsers load the rest of the code while the first screen starts. Phones already have it, and set it up when it is
// needed or once the first screen is visible.
if (Platform.OS === 'web') fetchRest();
else void startPicture.hasLeft.then(fetchRest);
arrivals.initialize();
