import { picture } from './picture';

test('shows the whole text of a shared link, and its emoji as drawings', () => {
  const card = picture('/pictures/share/horizontal/TV/movies\ntonight 🍿.png');
  expect(card).toContain('>TV/movies tonight<');
  expect(card).not.toContain('🍿');
  expect(card).toContain('viewBox="0 0 32 32"');
});

test.each([
  ["Ann's '✓ Watched' Books", "Ann's 'Watched' Books"],
  ['Rome→Paris ★★★ №1', 'Rome Paris №1'],
])('leaves out symbols that the fonts lack: %s', (words, drawn) =>
  expect(picture(`/pictures/share/horizontal/${words}.png`)).toContain(`>${drawn}<`),
);
