import { coin, glyph } from '../draw/glyph';
import { initial, overlay, tile, word } from '../draw/words';
import type { Row } from './row';

interface Service {
  text: string;
  color: string;
  card?: [name: string, file: string];
  label?: [name: string, file: string];
  logo?: [name: string, file: string];
}

/** Streaming services. Their pictures show the name of the service, never its logo. */
const streaming: Service[] = [
  {
    text: 'Netflix',
    color: '#b3202c',
    card: ['NetflixCard', 'Netflix.png'],
    label: ['NetflixLabel', 'netflix'],
    logo: ['NetflixOverlayLogo', 'Netflix'],
  },
  {
    text: 'Prime Video',
    color: '#1c6fa8',
    card: ['PrimeVideoCard', 'PrimeVideo.png'],
    label: ['AmazonLabel', 'prime'],
    logo: ['PrimeVideoOverlayLogo', 'PrimeVideo'],
  },
  {
    text: 'Disney+',
    color: '#1d2f7a',
    card: ['DisneyCard', 'Disney+.png'],
    label: ['DisneyLabel', 'disney'],
    logo: ['DisneyPlusOverlayLogo', 'Disney+'],
  },
  {
    text: 'Hulu',
    color: '#1f9d63',
    card: ['HuluCard', 'Hulu.png'],
    label: ['HuluLabel', 'hulu'],
    logo: ['HuluOverlayLogo', 'Hulu'],
  },
  { text: 'Max', color: '#1a3fd0', card: ['MaxCard', 'Max.png'], label: ['MaxLabel', 'max'] },
  { text: 'Peacock', color: '#3b3b46', card: ['PeacockCard', 'Peacock.png'], label: ['PeacockLabel', 'peacock'] },
  {
    text: 'Paramount+',
    color: '#1363d6',
    card: ['ParamountPlusCard', 'Paramount+.png'],
    label: ['ParamountPlusLabel', 'paramount'],
  },
  {
    text: 'Discovery+',
    color: '#2a5aa8',
    card: ['DiscoveryPlusCard', 'Discovery+.png'],
    label: ['DiscoveryPlusLabel', 'discovery'],
  },
  {
    text: 'Apple TV+',
    color: '#2b2b30',
    card: ['AppleTVPlusCard', 'AppleTVPlus.png'],
    label: ['AppleTVPlusLabel', 'appletvplus'],
    logo: ['AppleTVPlusOverlayLogo', 'AppleTV+'],
  },
  { text: 'Showtime', color: '#a81e1e', card: ['ShowtimeCard', 'Showtime.png'], label: ['ShowtimeLabel', 'showtime'] },
  {
    text: 'Tubi',
    color: '#6a2fc4',
    card: ['TubiCard', 'Tubi.png'],
    label: ['TubiLabel', 'tubi'],
    logo: ['TubiOverlayLogo', 'Tubi'],
  },
  {
    text: 'Crunchyroll',
    color: '#dd6b1a',
    card: ['CrunchyrollCard', 'Crunchyroll.png'],
    label: ['CrunchyrollLabel', 'crunchyroll'],
  },
  { text: 'Viki', color: '#0f7fb8', card: ['VikiCard', 'Rakuten.png'], label: ['VikiLabel', 'viki'] },
  { text: 'EPIX', color: '#7a5a1c', card: ['EpixCard', 'Epix.png'], label: ['EpixLabel', 'epix'] },
  {
    text: 'Roku',
    color: '#672d91',
    card: ['RokuCard', 'Roku.png'],
    label: ['RokuLabel', 'roku'],
    logo: ['RokuOverlayLogo', 'Roku'],
  },
  {
    text: 'Freevee',
    color: '#4f7d1c',
    card: ['FreeveeCard', 'Freevee.jpg'],
    label: ['IMDbTVLabel', 'Freevee'],
    logo: ['IMDbTVOverlayLogo', 'IMDbTV'],
  },
  { text: 'AMC+', color: '#1e1e22', card: ['AMCPlusCard', 'AMC+.png'], label: ['AMCPlusLabel', 'amcplus'] },
  {
    text: 'Pluto TV',
    color: '#4b2a8c',
    card: ['PlutoTVCard', 'PlutoTV.png'],
    label: ['PlutoTVLabel', 'pluto'],
    logo: ['PlutoTVOverlayLogo', 'PlutoTV'],
  },
  { text: 'YouTube', color: '#c4261d', card: ['YouTubeCard', 'YouTube.png'] },
  { text: 'Apple TV', color: '#55555c', card: ['AppleTVCard', 'AppleTV.png'], label: ['AppleTVLabel', 'appletv'] },
  {
    text: 'Google Play',
    color: '#187a5b',
    card: ['GooglePlayCard', 'GooglePlay.png'],
    label: ['GooglePlayLabel', 'googleplay'],
  },
  { text: 'Sensical', color: '#c2387a', card: ['SensicalCard', 'Sensical.png'], label: ['SensicalLabel', 'sensical'] },
  { text: 'STARZ', color: '#0d5e63', card: ['StarzCard', 'Starz.png'], label: ['StarzLabel', 'starz'] },
  { text: 'Crave', color: '#1687a6', label: ['CraveLabel', 'crave'], logo: ['CraveTVOverlayLogo', 'CraveTV'] },
  { text: 'hayu', color: '#d13a5e', label: ['HayuLabel', 'hayu'] },
  { text: 'CBC Gem', color: '#b5312a', label: ['CBCGemLabel', 'cbcgem'] },
];

const streamingRows = streaming.flatMap(({ text, color, card, label, logo }): Row[] => [
  ...(card
    ? [
        [
          card[0],
          `streaming-cards/${card[1]}`,
          tile(text, 106, 62, color, '#fff', card[1].endsWith('.jpg') ? 0 : 6, 0.22),
        ] as Row,
      ]
    : []),
  ...(label ? [[label[0], `dogears/label_${label[1]}.png`, tile(text, 64, 20, color, '#fff', 4, 0.46)] as Row] : []),
  ...(logo ? [[logo[0], `media/${logo[1]}.png`, overlay(text)] as Row] : []),
]);

/** Streaming devices, with the width and height of their pictures. */
const devices: [name: string, file: string, text: string, width: number, height: number][] = [
  ['RokuTVLogo', 'rokutv', 'Roku', 52, 15],
  ['AppleTVLogo', 'appletv', 'Apple TV', 49, 22],
  ['FireTVLogo', 'firetv', 'Fire TV', 43, 24],
  ['ChromecastTVLogo', 'chromecasttv', 'Chromecast', 80, 16],
  ['SonyTVLogo', 'sonytv', 'SONY', 67, 12],
  ['BraviaTVLogo', 'braviatv', 'BRAVIA', 75, 13],
  ['PhilipsTVLogo', 'phillipstv', 'Philips', 76, 15],
  ['SharpTVLogo', 'sharptv', 'SHARP', 82, 12],
  ['LGTVLogo', 'lgtv', 'LG', 65, 31],
  ['SamsungTVLogo', 'samsungtv', 'Samsung', 78, 23],
  ['OtherTVLogo', 'othertv', 'Other TV', 73, 36],
  ['PlaystationTVLogo', 'playstationtv', 'PlayStation', 52, 29],
  ['XboxTVLogo', 'xboxtv', 'Xbox', 64, 23],
  ['NintendoTVLogo', 'nintendotv', 'Nintendo', 80, 11],
];

const deviceRows = devices.map(([name, file, text, width, height]): Row => [
  name,
  `streaming_devices/${file}.png`,
  word(text, width, height, { most: 10 }),
]);

const platform = (name: string) => `tv-platform/${name}/${name}-icon.png`;
const source = (folder: string, file = folder) => `attribution/${folder}/${file}.png`;
const share = (target: string, form: 'Color' | 'White') => `share/${target}/${form}.png`;
const login = (provider: string) => `onboarding/login-icons/${provider}/login-${provider}-icon.png`;

export const services: Row[] = [
  ...streamingRows,
  ['StreamingServicesMaxButton', 'search-filters/streaming-services/max-button.png', overlay('Max')],
  ...deviceRows,
  ['AndroidTVIcon', platform('androidtv'), word('Android TV', 96, 28, { most: 13 })],
  ['AppleTVIcon', platform('appletv'), word('Apple TV', 96, 28, { most: 13 })],
  ['FireTVIcon', platform('firetv'), word('Fire TV', 96, 28, { most: 13 })],

  [
    'PoweredByGoogleWhite',
    source('google', 'powered-by-google-on-white'),
    word('Powered by Google', 144, 18, { color: '#5f6368', weight: 600 }),
  ],
  [
    'PoweredByGoogleNonWhite',
    source('google', 'powered-by-google-on-non-white'),
    word('Powered by Google', 144, 18, { color: '#fff', weight: 600 }),
  ],
  ['GoogleIcon', source('google', 'google-icon'), initial('G', 24, '#3b78e7', '#fff')],
  ['AppleLogo', source('apple', 'apple-logo'), initial('A', 20, '#fff')],
  ['TMDB', source('tmdb'), word('TMDB', 136, 54, { color: '#000', weight: 800 })],
  ['TMDBSmall', source('tmdb', 'tmdb-small'), tile('TMDB', 40, 20, '#0b7f9c', '#fff', 5)],
  [
    'CommonSenseMediaSmall',
    source('common-sense-media', 'common-sense-media-small'),
    tile('CSM', 40, 20, '#2f8f3e', '#fff', 5),
  ],
  ['IMDBSmall', source('imdb', 'imdb-small'), tile('IMDb', 40, 20, '#e0b02a', '#1c1c1e', 5)],
  ['RottenTomatoesSmall', source('rotten-tomatoes', 'rotten-tomatoes-small'), tile('RT', 40, 20, '#d63a2b', '#fff', 5)],
  ['iTunesLogo', source('itunes', 'itunes-logo'), tile('iTunes', 64, 24, '#c23ab8', '#fff', 6)],
  ['OpenTableLogo', source('opentable', 'opentable-logo'), tile('OpenTable', 96, 28, '#c93c48', '#fff', 6)],
  ['GoodreadsLogo', source('goodreads', 'goodreads-logo'), initial('g', 24, '#7a5c3a', '#fff')],
  ['AmazonLogo', source('amazon', 'amazon-logo'), tile('Amazon', 96, 28, '#2b3444', '#fff', 6)],

  ['AppleBooksLogo', 'book-vendors/apple-books.png', tile('Apple Books', 130, 40, '#e2711d', '#fff', 8)],
  ['ThriftBooksLogo', 'book-vendors/thrift-books.png', tile('ThriftBooks', 130, 40, '#2f7d4f', '#fff', 8)],
  ['AmazonBooksLogo', 'book-vendors/amazon-books.png', tile('Amazon', 130, 40, '#2b3444', '#fff', 8)],
  ['AmazonBooksLogoDark', 'book-vendors/amazon-books-dark.png', tile('Amazon', 130, 40, '#f3f3f5', '#2b3444', 8)],
  ['BookshopBooksLogo', 'book-vendors/bookshop.png', tile('Bookshop', 130, 40, '#4b3fa8', '#fff', 8)],
  ['SimonSBooksLogo', 'book-vendors/simon-s.png', tile('Simon & S.', 130, 40, '#1d5c87', '#fff', 8)],
  ['SimonSBooksCorpLogo', 'book-vendors/simon-s-corp.png', tile('Simon & S. Corp.', 130, 40, '#1d5c87', '#fff', 8)],
  ['ShoppingBagLogo', 'book-vendors/shopping-bag.png', glyph('shopping-bag', 16)],

  ['TikTokColorLogo', share('tiktok', 'Color'), initial('T', 35, '#1c1c22', '#fff')],
  ['TikTokWhiteLogo', share('tiktok', 'White'), initial('T', 35, '#fff')],
  ['FBMessengerColorLogo', share('messenger', 'Color'), initial('M', 70, '#0084ff', '#fff')],
  ['FBMessengerWhiteLogo', share('messenger', 'White'), initial('M', 35, '#fff')],
  ['PinterestColorLogo', share('pinterest', 'Color'), initial('P', 35, '#c8232c', '#fff')],
  ['PinterestWhiteLogo', share('pinterest', 'White'), initial('P', 35, '#fff')],
  ['SMSWhiteLogo', share('sms', 'White'), initial('SMS', 35, '#fff')],
  ['TwitterColorLogo', share('twitter', 'Color'), initial('Tw', 35, '#1f97ff', '#fff')],
  ['TwitterWhiteLogo', share('twitter', 'White'), initial('Tw', 35, '#fff')],
  ['WhatsAppColorLogo', share('whatsapp', 'Color'), initial('W', 35, '#1fae55', '#fff')],
  ['WhatsAppWhiteLogo', share('whatsapp', 'White'), initial('W', 35, '#fff')],

  ['FacebookLoginIcon', login('facebook'), initial('f', 20, '#fff')],
  ['GoogleLoginIcon', login('google'), initial('G', 20, '#3b78e7', '#fff')],
  ['EmailLoginIcon', login('email'), coin('mail/f', 20, '#4f4a4a', { share: 0.62, round: 0.28 })],
  ['JustWatchLogo', 'justWatch/justwatch.png', word('JustWatch', 115, 22, { color: '#000', weight: 800 })],
];
