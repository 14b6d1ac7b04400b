/*
 * Draws question cards from two sources: asks fetched for `Books`, and the handmade records in
 * `odd` that strain a layout or lack fields. `With` does the fetching and passes the result to its
 * children, and `all` uses it to run one drawing function over both sources. Samples that need a
 * single real ask take the first one from `With`. Pages that can't be drawn in place are opened by
 * navigation or by an emitted event.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Ask } from '@/core/types';
import { AskCard } from '@/features/asks/components/AskCard';
import { CompressedAskView } from '@/features/asks/components/CompressedAskView';
import { Suggestion } from '@/features/asks/components/Suggestion';
import { SuggestionCommentCard } from '@/features/asks/components/SuggestionCommentCard';
import { VeskPromptView } from '@/features/asks/components/VeskPromptView';
import { AskBandCard } from '@/features/discover/components/bands/AskBandCard';
import { AskBandFilters } from '@/features/discover/components/bands/AskBandFilters';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { suggestionsOf } from '@/records/suggestions';
import { Button } from '@/ui/kit/Button';
import { Loader } from '@/ui/kit/Loader';
import { Openers } from '../Openers';
import type { Samples } from '../Section';

/**
 * Ends with a space so that the copies made by `repeat` don't run together. Five copies give 485
 * characters.
 */
const LONG = 'Is there anything at all that a family of six, two of whom are never off their phones, can watch ';
/**
 * Owner of the `empty` and `long` records. The surname is long so that the author's line is tested
 * along with the text.
 */
const mira = { _id: 'mira', firstName: 'Mira', lastName: 'Okonkwo-Vandermeer of the Northern Lakes', verified: true };

/** Records with missing, invalid or very long values. */
const odd: Record<string, Ask> = {
  empty: { _id: 'ask-empty', askText: 'Anything?', categories: ['Books'], owner: mira, suggestions: [] },
  long: {
    _id: 'ask-long',
    askText: LONG.repeat(5),
    categories: ['Podcasts'],
    owner: mira,
    suggestionsCount: 1234,
    intent: { genres: ['Technology', 'Society & Culture', 'Health & Fitness', 'True Crime'] },
    club: { _id: 'c', name: 'The people who meet behind the old library when it rains' },
  },
  half: { _id: 'ask-half' },
  broken: {
    _id: 'ask-broken',
    askText: { en: '<b>No text</b>' },
    categories: 'Movies',
    owner: 7,
    open: 'yes',
    intent: 3,
    suggestions: [
      null,
      'gone',
      { _id: 's1', suggestedBy: 'nobody', itemInfo: null },
      { _id: 's2', likes: ['x', 'y', null], itemInfo: { title: 'Votes of people whom nobody knows' } },
    ],
    comments: null,
  } as unknown as Ask,
};

function With({ children }: { children: (asks: Ask[]) => ReactNode }) {
  const { askStore } = useStores();
  const [found, setFound] = useState<readonly Ask[]>([]);
  useEffect(() => {
    // The promise's own value is ignored: the asks are read from the store once the fetch is done.
    // `found` is a piece of local state, so it's this setter that makes the sample render again.
    void askStore.fetchAsksForCategory('Books').then(() => setFound(askStore.getAsksForCategory('Books')));
  }, [askStore]);
  // Children run only with at least one ask, which is what `ask!` and `found[0]!` further down
  // rely on. An empty result keeps the loader on the page. The spread turns the readonly list into
  // an ordinary array and leaves the original alone.
  return found.length ? <View style={styles.asks}>{children([...found])}</View> : <Loader />;
}

/**
 * Draws at most six records: two fetched ones, then `empty`, `long`, `half` and `broken`. With a
 * single fetched ask there are five. `_id` is the React key, so each record in `odd` needs one,
 * even those that lack nearly everything else.
 */
const all = (draw: (ask: Ask) => ReactNode) => () => (
  <With>
    {(asks) => [...asks.slice(0, 2), ...Object.values(odd)].map((ask) => <View key={ask._id}>{draw(ask)}</View>)}
  </With>
);
const compose = Constants.TODAYFEED_COMPOSE_EVENT;

/**
 * Suggestions are read through `suggestionsOf` and not from the record, because `half` has no such
 * field and `broken` mixes `null` and a string into it. For an ask without suggestions, index 0
 * gives `undefined`, and the card gets no suggestion. The row of band cards uses positions as
 * keys, since its `create_ask` entry has no `_id`. `Found asks` passes a shallow copy of each ask
 * to the page it opens.
 */
export const asks: Samples = {
  AskCard: all((ask) => <AskCard ask={ask} origin="Feed" composeEventName={compose} feedStyleCard />),
  'AskCard: with one suggestion': () => (
    <With>
      {([ask]) => <AskCard ask={ask!} showSuggestion={suggestionsOf(ask!)[0]} composeEventName={compose} hideUser />}
    </With>
  ),
  CompressedAskView: all((ask) => (
    <CompressedAskView ask={ask} showAuthor showSuggestionCount activeHashtag="which" onPress={() => {}} />
  )),
  'Suggestion, under a question and among comments': all((ask) =>
    suggestionsOf(ask)
      .slice(0, 2)
      .map((suggestion) => (
        <View key={suggestion._id}>
          <Suggestion {...{ ask, suggestion }} composeEventName={compose} />
          <SuggestionCommentCard {...{ ask, suggestion }} composeEventName={compose} />
        </View>
      )),
  ),
  // The second chat has no `prompt`, so the view is also seen without one. `transactionId` doubles
  // as the key and must differ between the chats.
  VeskPromptView: () => (
    <>
      {[
        { transactionId: '1', transport: 'WEB', prompt: 'Something as kind as Paddington 2, but for grown-ups' },
        { transactionId: '2', transport: 'SMS' },
      ].map((chat) => (
        <VeskPromptView key={chat.transactionId} ellistration={chat} />
      ))}
    </>
  ),
  'Pages that others open': () => (
    <Openers
      of={{
        'Chats with Vesk': () => push('VeskQueries'),
        'Community asks': () => push('CommunityAsks'),
        'Ask posted': () => push('AskNotificationModal'),
        'Question to share': () => EventEmitterManager.emit(null, Constants.EVENTS.SHOW_SHARE_ASK_MODAL, odd.empty!),
        'Live list': () => push('LiveListIntroModal', { list: { _id: 'none', items: [], totalUniqueUser: 1 } }),
      }}
    />
  ),
  'Cards in a row, and genres': () => (
    <With>
      {(found) => (
        <>
          <AskBandFilters categories={['Books']} showAll />
          <ScrollView horizontal contentContainerStyle={styles.row}>
            {[found[0]!, { type: 'create_ask' as const, categories: ['Books'] }, ...Object.values(odd)].map(
              (ask, at) => (
                <AskBandCard key={at} data={ask} origin="Builders" showGenres />
              ),
            )}
          </ScrollView>
          <Button
            text="Found asks"
            onPress={() =>
              push('CompressedAsksView', { asks: found.map((ask) => ({ ...ask })), headerTitle: '#trains' })
            }
          />
        </>
      )}
    </With>
  ),
};

const styles = StyleSheet.create({ asks: { gap: 8 }, row: { gap: 12 } });
