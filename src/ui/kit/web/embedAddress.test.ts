import { embedAddress, isPlayer } from './embedAddress';

const YOUTUBE =
  'https://www.youtube.com/embed/dQw4-9_x?loop=1&modestbranding=1&showinfo=0&playsinline=1&iv_load_policy=3&rel=0&playlist=dQw4-9_x';
const DAILYMOTION = 'https://www.dailymotion.com/embed/video/x7abc?endscreen-enable=0&sharing-enable=0&ui-logo=0';
const VIMEO = 'https://player.vimeo.com/video/7654?title=0&byline=0';
const UNLISTED = 'https://player.vimeo.com/video/7654?h=2c9cfc5030&title=0&byline=0';

test.each([
  ['https://youtu.be/dQw4-9_x?t=12', YOUTUBE],
  ['http://m.youtube.com/watch?v=dQw4-9_x&feature=share#t=3', YOUTUBE],
  ['https://www.youtube.com/watch?feature=share&v=dQw4-9_x', YOUTUBE],
  ['https://youtube.com/shorts/dQw4-9_x?si=3', YOUTUBE],
  [YOUTUBE, YOUTUBE],
  ['http://www.dailymotion.com/video/x7abc', DAILYMOTION],
  ['https://vimeo.com/7654', VIMEO],
  [VIMEO, VIMEO],
  ['https://vimeo.com/7654/2c9cfc5030?share=copy', UNLISTED],
  ['https://player.vimeo.com/video/7654?badge=0&h=2c9cfc5030', UNLISTED],
  ['http://films.example/embed/3', 'https://films.example/embed/3'],
])('embeds %s', (page, player) => {
  expect(embedAddress(page)).toBe(player);
  expect(isPlayer(player)).toBe(true);
});

test('follows Dailymotion’s redirect to its player', () => {
  expect(isPlayer('https://geo.dailymotion.com/player.html?video=x7abc')).toBe(true);
});

test.each([
  'https://www.youtube.com/watch?v=other',
  'https://films.example/3',
  'http://films.example/embed/3',
  'javascript:alert("embed")',
  'data:text/html,embed',
])("doesn't accept %s as the URL of a player", (url) => {
  expect(isPlayer(url)).toBe(false);
});
