import { shapes } from './glyph';
import { linear, place } from './svg';
import type { Tone } from './tones';

const icons = {
  book: 'book/f', books: 'books', tv: 'device-tv/f', clapper: 'movie/f', ticket: 'ticket/f', film: 'photo/f', headphones: 'headphones/f',
  mic: 'microphone/f', dish: 'tools-kitchen-2/f', pin: 'map-pin/f', question: 'help-circle/f', bubble: 'message/f', heart: 'heart/f',
  star: 'star/f', bookmark: 'bookmark/f', bell: 'bell/f', lock: 'lock/f', phone: 'device-mobile/f', gift: 'gift/f', letter: 'mail/f',
  list: 'clipboard-list/f', lens: 'search/f', people: 'users', person: 'user/f', sparkle: 'sparkles/f', calendar: 'calendar-event/f',
  pad: 'device-gamepad-2/f', trophy: 'trophy/f', horn: 'speakerphone', bottle: 'bottle/f', link: 'link', sun: 'sun/f', moon: 'moon/f',
  crown: 'crown/f', chart: 'chart-pie/f', tick: 'circle-check/f', dog: 'dog', play: 'player-play/f', box: 'package', compass: 'compass/f',
};

export type ObjectName = keyof typeof icons;

/** A thing of the app's world in a box of 100 by 100. */
export function object(name: ObjectName, tone: Tone) {
  const ground = `<rect x="8" y="8" width="84" height="84" rx="24" fill="${linear([tone.light, tone.base], 60)}"/>`;
  return ground + place(shapes(icons[name], '#fff'), 24, 50, 50, 54);
}
