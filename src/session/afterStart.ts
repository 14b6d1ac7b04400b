import { startPicture } from '@/platform/startPicture';
import { session } from './session';

/** For work that the first screen can do without: runs it once the app is visible, unless the session has ended. */
export const afterStart = (work: () => void) => void startPicture.hasLeft.then(session.unlessEnded(work));
