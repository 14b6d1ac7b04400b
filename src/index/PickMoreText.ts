interface Prompt {
  headline: string;
  /** Contains a placeholder for a genre and, in some variants, one for a category. */
  description: string;
  cta: string;
  /** Month after which new users no longer get this variant. */
  ending?: string;
}

const ASK_FOR_TASTE = 'Pick your favorite <sub-genre> <category> so we can learn more about your taste.';
const TELL_FAVORITES = 'You said you liked <sub-genre>. Tell us some of your favorites to get better recommendations.';
const ending = '3/2021-but keeping existing assigned';

/** The prompts that ask users to pick more favorites, by A/B variant. */
export const PickMoreText: Readonly<Record<string, Prompt>> = {
  Control: { headline: 'Let’s\nGet to\nKnow You\nBetter!', description: ASK_FOR_TASTE, cta: "Let's do it" },
  'Tune Your Interests': {
    headline: 'Tune\nYour\nInterests',
    description: TELL_FAVORITES,
    cta: 'Start tuning',
    ending,
  },
  'Tune Your Taste Profile': {
    headline: 'Tune\nYour\nTaste\nProfile!',
    description: TELL_FAVORITES,
    cta: 'Tune my tastes',
    ending,
  },
  'Build Your Taste Profile': {
    headline: 'Build\nYour\nTaste\nProfile',
    description: TELL_FAVORITES,
    cta: 'Build my taste profile',
    ending,
  },
  'Quick Tune Lets do it': { headline: 'Quick\nTune', description: ASK_FOR_TASTE, cta: "Let's do it" },
  'Quick Tune Start tuning': { headline: 'Quick\nTune', description: TELL_FAVORITES, cta: 'Start tuning' },
};
