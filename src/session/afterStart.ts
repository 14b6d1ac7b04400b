import { startPicture } from '@/platform/startPicture';
import { session } from './session';

/**
 * Runs `work` once the app is visible, unless the session has ended by then. Use this for anything that the first
 * screen doesn't need.
 */
export const afterStart = (work: () => void) => void startPicture.hasLeft.then(session.unlessEnded(work));
