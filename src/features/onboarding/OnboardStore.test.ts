import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { OnboardStore } from './OnboardStore';

test("shows each list's explainer until it is closed or the session ends", () => {
  const store = new OnboardStore();
  const shown = () =>
    [
      ['Books', 'Want to Read'],
      ['All', 'Items'],
      ['Books', 'Items'],
    ].map(([category, title]) => store.isMyStuffExplainerTextEnabled(category!, title!));
  expect(shown()).toEqual([false, false, false]);
  store.enableMyStuffExplainerText();
  expect(shown()).toEqual([true, true, false]);
  store.setMyStuffExplainerTextOff('Books', 'Want to Read');
  expect(shown()).toEqual([false, true, false]);
  EventEmitterManager.emit(null, EVENTS.LOGGED_OUT);
  expect(shown()).toEqual([false, false, false]);
});
