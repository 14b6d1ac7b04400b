import { enableScreens } from 'react-native-screens';
import { fixPictures } from '@/platform/fixPictures';
import { fixTexts } from '@/platform/fixTexts';
import { registerRoot } from '@/platform/registerRoot';
import { shell } from '@/platform/shell';
import { startPicture } from '@/platform/startPicture';
import { AppContextWrapper } from './AppContextWrapper';
import { rest } from './fetchRest';
import { NotificationManager } from './push/NotificationManager';

startPicture.keep();
// In a browser the tabs that are not in front would otherwise stay in the page, for readers and tests to find.
enableScreens();
fixTexts();
fixPictures();
registerRoot(shell.wrapRoot(AppContextWrapper));
// Not earlier: Expo, which comes in with the line above, brings what fetches scripts. Whoever needs it asks again.
rest.fetch().catch(() => {});
NotificationManager.initialize();
