import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { push } from '@/nav/navigationRef';
import { Openers } from '../Openers';
import type { Samples } from '../Section';

const found = { code: 'BUILD1', deviceName: 'Living room' };

export const tv: Samples = {
  RokuRemote: () => (
    <Openers
      of={{
        'A player has found a title': () => EventEmitterManager.emit(null, Constants.ROKU.ACTIVATE_REMOTE),
        'The player has gone': () => EventEmitterManager.emit(null, Constants.ROKU.DEACTIVATE_REMOTE),
      }}
    />
  ),
  StreamingServiceSelectionModal: () => (
    <Openers
      of={{ 'Choose streaming services': () => push('StreamingServiceSelectionModal', { origin: 'Builders' }) }}
    />
  ),
  TVAuthToast: () => (
    <Openers
      of={{ 'A television was found': () => EventEmitterManager.emit(null, Constants.TV_EVENTS.FOUND_TV, found) }}
    />
  ),
};
