import { registerRootComponent } from 'expo';
import { shell } from '@/platform/shell';
import { AppContextWrapper } from './AppContextWrapper';
import { NotificationManager } from './push/NotificationManager';

registerRootComponent(shell.wrapRoot(AppContextWrapper));
NotificationManager.initialize();
