import { Dimensions } from 'react-native';
import { Device } from '@/core/Device';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Colors } from '@/ui/theme/palettes';

const { width, height } = Dimensions.get('window');

const promo = (title: string, description: string, limited: string, color: string, modalText: string) => ({
  title,
  description,
  limited,
  image: ZephrinImages.TodayPromoBlueBG,
  color,
  cta: 'Let’s Go!',
  modalText,
  modalButton: 'Close',
});

/**
 * Sizes and text of special cards for the Today tab, for tests and tools. The app itself doesn't display these cards.
 */
export const TodayConfig = {
  SLIDER: { WIDTH: width - 40, HEIGHT: height - (Device.isSmallerIOSScreen() ? 150 : 100) },

  TUTORIAL_CARDS: [
    {
      type: 'tutorial',
      id: 'tutorial_1',
      event: 'Viewed Today Intro Card',
      headline: 'Welcome to\nKorvanta!',
      subHeadlineAll: 'Every day brings new things to watch, read and listen to.',
      subHeadline: {
        'TV & Movies': 'Every day brings new shows and movies to watch.',
        Books: 'Every day brings new books to read.',
        Podcasts: 'Every day brings new podcasts to listen to.',
      },
      instruction: '**Swipe left** to continue',
      backgroundColor: Colors.WHITE,
    },
  ],

  PROMO_TYPES: {
    'Korvanta Elite': {
      ...promo(
        'Get\nKorvanta\nElite',
        'Be the first to try **what comes next**.',
        '(Limited time only)',
        '#FF6F51',
        'All places are taken for now.',
      ),
      image: ZephrinImages.TodayPromoRedBG,
    },
    'Movie Club': promo(
      '\nCreate a\nMovie Club',
      'Watch and talk **with your friends**.',
      '(Limited spots available)',
      '#0090AE',
      'All clubs are full for now.',
    ),
    Incentive: promo(
      'Free\nYear of\nStreaming',
      'Recommend more and **win a year**.',
      '(Limited time only)',
      '#5CC9C9',
      'This offer has closed.',
    ),
  },
} as const;
