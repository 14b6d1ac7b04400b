import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { Openers } from '../Openers';
import type { Samples } from '../Section';

const found = { code: 'BUILD1', deviceName: 'Living room' };

export const tv: Samples = {
  TVAuthToast: () => (
    <Openers
      of={{ 'A television was found': () => EventEmitterManager.emit(null, Constants.TV_EVENTS.FOUND_TV, found) }}
    />
  ),
};
