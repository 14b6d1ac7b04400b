import { Platform } from 'react-native';
import type { SheetOptions } from '@/platform/dialogRequests';
import { dialogs } from '@/platform/dialogs';
import { EVENTS } from './constants/appEvents';
import { EventEmitterManager } from './EventEmitterManager';
import { ActionSheetEvent } from './models/ActionSheetEvent';

export function showActionSheet(sheet: SheetOptions, onSelect: (index: number) => void) {
  if (Platform.OS === 'ios') return dialogs.actionSheet(sheet, onSelect);
  const { options, cancelButtonIndex = -1, destructiveButtonIndex } = sheet;
  const event = new ActionSheetEvent(options, cancelButtonIndex, onSelect, destructiveButtonIndex);
  EventEmitterManager.emit(null, EVENTS.SHOW_ACTION_SHEET, event);
}
