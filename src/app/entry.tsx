import { Platform } from 'react-native';
import { enableScreens } from 'react-native-screens';
import { fixPictures } from '@/platform/fixPictures';
import { fixTexts } from '@/platform/fixTexts';
import { registerRoot } from '@/platform/registerRoot';
import { shell } from '@/platform/shell';
import { startPicture } from '@/platform/startPicture';
import { AppContextWrapper } from './AppContextWrapper';
import { rest } from './fetchRest';
import { arrivals } from './push/arrivals';

/** Whoever needs it asks again. */
const fetchRest = () => void rest.fetch().catch(() => {});

startPicture.keep();
// In a browser the tabs that are not in front would otherwise stay in the page, for readers and tests to find.
enableScreens();
fixTexts();
fixPictures();
registerRoot(shell.wrapRoot(AppContextWrapper));
// A browser fetches the rest while the first screen starts; not earlier, since Expo, which comes in with the line above,
// brings what fetches scripts. A phone has it already, and sets it up when something needs it, or once the screen stands.
if (Platform.OS === 'web') fetchRest();
else void startPicture.hasLeft.then(fetchRest);
arrivals.initialize();
