import { permissions } from '@/platform/permissions';

/** Returns whether the app may use the microphone, without asking the user. */
export const micPermissionCheck = async () => (await permissions.check('microphone')) === 'granted';
