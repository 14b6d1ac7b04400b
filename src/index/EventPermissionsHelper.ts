import { permissions } from '@/platform/permissions';

/** Whether the app may use the microphone. Asks the user nothing. */
export const micPermissionCheck = async () => (await permissions.check('microphone')) === 'granted';
