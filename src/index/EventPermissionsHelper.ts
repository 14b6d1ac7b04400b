import { permissions } from '@/platform/permissions';

/** Checks the microphone permission without asking the user. */
export const micPermissionCheck = async () => (await permissions.check('microphone')) === 'granted';
