import { addToPeopleList, setPeopleProperties } from '@/core/analytics';
import type { Item } from '@/core/types';
import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { category, fields, origin, user } from '../parts';
import { telemetry } from '../telemetry';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

type Chosen = { categories?: readonly string[] };

/** Categories that are stored as "Screenplay" in the user's analytics profile. */
const SCREENPLAY = ['TV & Movies', 'TV Shows', 'Shows', 'Movies'];

const firstOf = ({ categories }: Chosen) => {
  const first = categories?.[0];
  return first === 'Shows' || first === 'Movies' ? 'TV & Movies' : first;
};
const first = (about: Chosen) => ({ Category: firstOf(about) });
const categoryUnchanged = fields({ Category: 'category' });
const genre = fields({ Title: 'genreTitle' });
const index = fields({ index: 'index' });

const onPage = (name: string) => (category: string, origin?: TrackingOrigin) =>
  event(name, originProps(origin), { Category: category })();

function keepGenres({ category, genres }: { category: string; genres?: string[] }) {
  if (!genres?.length) return;
  const key = SCREENPLAY.includes(category) ? 'Screenplay' : category;
  addToPeopleList(`genres${key}`, genres);
  marketingEvents._lpTrackSelectedGenres(key, genres);
}

const unlocked = ({ category }: { category: string }) =>
  marketingEvents._lpTrackUnlockedCategory(SCREENPLAY.includes(category) ? 'Screenplay' : category);
const achieved = ({ category }: { category: string }) => facebookEvents._fbTrackUnlockAchievement(category);

export const onboardingEvents = members({
  onboardingCategorySelected: inSequence(
    event('Category Selected', origin, ({ category, genres }: { category: string; genres?: string[] }) => ({
      category: categoryValue(category),
      numGenresSelected: genres?.length,
    })),
    ({ category }: { category: string }) => marketingEvents._lpTrackSelectedCategory(category),
    keepGenres,
  ),
  onboardingGenreSelected: inSequence(
    event('Genre Selected', origin, first, genre),
    (about: Chosen & { genreTitle?: string }) =>
      marketingEvents._lpTrackSelectedGenre(about.genreTitle, firstOf(about)),
  ),
  onboardingGenreUnselected: event('Genre Unselected', origin, first, genre),
  onboardingAllSelectedCategories: event(
    'All Categories Selected In Onboarding',
    origin,
    fields({ categories: 'categories' }),
  ),
  onboardingCategoryPickItemsRequired: event(
    'Onboarding Recs Required',
    categoryUnchanged,
    fields({ picksRequired: 'picksRequired' }),
  ),

  onboardingCategoryUnlocked: inSequence(
    event('Category Unlocked', category, { Onboarding: true, Location: 'Onboarding' }),
    ({ category }: { category: string }) => telemetry.setMixpanelCommonProperty({ 'Onboarding Category': category }),
    achieved,
    unlocked,
    ({ category }: { category: string }) => marketingEvents._lpTrackOnboardingCategory(category),
  ),
  finishedUnlockingOnboardingCategories: event(
    'All Categories Unlocked In Onboarding',
    origin,
    ({ categories }: Chosen) => ({ Categories: categories, 'Num Categories Unlocked': categories?.length }),
  ),
  /** For categories that the user unlocks after onboarding. */
  categoryUnlocked: inSequence(event('Category Unlocked', origin, category, { Onboarding: false }), unlocked, achieved),
  /** The user has unlocked a category by recommending enough items. */
  todayUnlocked: event('Today Unlocked', category, user, fields({ Mechanism: 'mechanism' })),
  badgeUnlocked: inSequence(
    ({ item }: { item: object; type?: string }) => setPeopleProperties(item),
    event('Badge Unlocked', ({ item }: { item: object }) => item),
    ({ type }: { type?: string }) => marketingEvents._lpTrackBadgeUnlock(type),
    ({ type }: { type?: string }) => facebookEvents._fbTrackLevelAchieved(type),
  ),

  onboardingMiniGameLoaded: event('Mini Game Loaded', origin, first),
  viewedMiniGameCard: event('Viewed Mini Game Card', origin, first, ({ item }: { item: Item }) => ({
    'Item Id': item.thirdPartyId,
    Title: item.title,
  })),
  onboardingMiniGameBackPressed: event(
    'Back Button on Mini Game',
    origin,
    first,
    fields({ IsHardwareButton: 'isHardwareButton' }),
  ),
  pressedUnlockPickedForYou: event('Pressed Unlock Picked For You', origin, first, { Title: 'Picked for you' }),

  nextPressedInOnboarding: onPage('Next Pressed In Onboarding'),
  nextPressedOnCopyLink: onPage('Next Pressed In Onboarding Copy Link'),
  nextPressedOnInviteContacts: onPage('Next Pressed In Onboarding Invite Contacts'),
  viewedInviteConfirmationModal: onPage('Viewed Select All Confirmation'),
  cancelPressedOnInviteConfirmation: onPage('Denied Select All Modal'),
  confirmPressedOnInviteConfirmation: onPage('Confirmed Select All Modal'),
  trackClickedSelectAll: onPage('Clicked Select All - Onboarding'),

  viewedConnectedContactsPermissionScreen: event('Viewed Onboarding Connected Contacts Permission Screen', origin),
  viewedInvitedConnectedContactsScreen: event('Viewed Onboarding Invite Connected Contacts Screen', origin),
  nextPressedOnConnectedContacts: event('Next Pressed In Onboarding Connected Contacts', origin),
  nextPressedOnInviteConnectedContacts: event(
    'Next Pressed In Onboarding Invite Connected Contacts',
    fields({ Count: 'count' }),
    origin,
  ),
  trackContactsAllowed: event('Contact Connection Allowed', origin),
  trackContactsDenied: event('Contact Connection Denied', origin),
  trackOnboardingCompleted: event('Active on D0', (origin: TrackingOrigin) => originProps(origin)),

  bookBoxStarted: event('Book Box Started', user),
  bookBoxAdvance: event('Book Box Advanced', index, user),
  bookBoxDismiss: event('Book Box Dismissed', index, user),
  bookBoxFinish: event('Book Box Finished', index, user),
  myStuffEdStarted: event('My Stuff Ed Started', user, origin),
  startedImportGoodreadsFlow: event('Entered Goodreads Flow', user, origin),
  dismissedImportGoodreadsFlow: event('Dismissed Goodreads Prompt', user, origin),
});
