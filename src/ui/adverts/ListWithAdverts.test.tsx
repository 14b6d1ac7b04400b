import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { AdvertService } from '@/api/AdvertService';
import { wholeFeed } from '@/core/PagedFeed';
import { pictures } from '@/platform/pictures';
import { processState } from '@/session/processState';
import { buildTheme } from '../theme/buildTheme';
import { ThemeContext } from '../theme/useTheme';
import { advertsOf, ListWithAdverts, placeInList } from './ListWithAdverts';
import { prepareAdvert } from './useAdvert';

const advert = { _id: 'a', title: 'advert', picture: 'p.png', link: 'https://h.example' };
const theme = { Theme: buildTheme('light') };
const feed = wholeFeed(['a', 'b', 'c', 'd', 'e', 'f'], String);
const row = (name: string) => <Text>{name}</Text>;

beforeAll(async () => {
  jest.spyOn(AdvertService, 'getAdvert').mockImplementation((_unit, done) => done(null, advert));
  jest.spyOn(pictures, 'size').mockResolvedValue({ width: 300, height: 250 });
  await prepareAdvert('booked');
});

test.each([
  [true, advertsOf('booked', 5), 'a advert b c d e advert f'],
  [true, advertsOf('booked', 5, 1), 'a advert b c d advert e f'],
  [true, undefined, 'a b c d e f'],
  [false, advertsOf('booked', 5), 'a b c d e f'],
])('inserts ads between the rows only while ads are on (%s)', (pixelAdsOn, adverts, expected) => {
  jest.replaceProperty(processState, 'pixelAdsOn', pixelAdsOn);
  render(
    <ThemeContext value={theme}>
      <ListWithAdverts feed={feed} row={row} label="Letters" empty="" adverts={adverts} placeholder={20} />
    </ThemeContext>,
  );
  const shown = screen.getAllByText(/^[a-f]$|^Sponsored/).map(({ props }) => String(props.children));
  expect(shown.map((text) => (text.startsWith('Sponsored') ? 'advert' : text)).join(' ')).toBe(expected);
});

test('counts only the titles that a tray leaves out, not the ads between them', () => {
  jest.replaceProperty(processState, 'pixelAdsOn', true);
  const letters = wholeFeed(Array.from('abcdefghijklmnop'), String);
  render(
    <ThemeContext value={theme}>
      <ListWithAdverts
        feed={letters}
        row={row}
        label="Letters"
        empty=""
        adverts={advertsOf('booked', 5)}
        placeholder={20}
        tray={{}}
      />
    </ThemeContext>,
  );
  const shown = screen.getAllByText(/^[a-p]$/).length;
  screen.getByText(`See (${16 - shown} more)`);
});

test('counts the ads above a row when scrolling to it', () => {
  expect([0, 1, 4, 5].map((index) => placeInList(index, 5))).toEqual([0, 2, 5, 7]);
});
