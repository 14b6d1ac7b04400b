import type { AskUpdate } from '@/api/pushes';
import { belongs, together } from '../catalog/categories';
import { newId } from '../data/ids';
import { some } from '../data/shapes';
import { type AskRecord, askRecord, type CommentRecord, type SuggestionRecord } from '../data/types';
import { withMember } from '../data/withMember';
import type { World } from '../data/World';
import { type Call, me, type CallTo } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { checked, hashtagsIn, ids, needed, record, texts } from '../http/read';
import { askView, findAsk, suggestionOf, suggestionView, intentOf } from '../records/asks';
import { closeAsk } from '../records/closeAsks';
import { enterClub } from '../records/clubs';
import { countView } from '../records/countView';
import { keepTitle } from '../records/itemWrites';
import { mentionedIn } from '../records/mentioned';
import { notify, notifyAll, notifyMembers, notifyOfMentions, withdraw, type News } from '../records/messages';
import { firstOf } from '../records/pages';
import { wants } from '../records/preferences';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';
import { COMPANION } from '../seed/official';
import { letCompanionAnswer } from './companionAnswers';
import { announceInAsk } from './liveAsks';

const MAX_TEXT_LENGTH = 500;
const DETAILS = some(askRecord.entries, [
  'attachment',
  'displayLocation',
  'geoLocation',
  'poll',
  'liveList',
  'veskItUp',
]);
const found = (call: Call) => findAsk(call.visible, call.params.askId ?? '');
const answer = (call: Call, ask: AskRecord) => ({ ask: askView(call.visible, ask) });

function owned(call: Call) {
  const ask = found(call);
  if (ask.owner !== me(call)._id) throw new Problem('Only its owner can change this ask.');
  return ask;
}

const notifyMentioned = ({ service: { world } }: Call, ask: AskRecord, before: string[] = []) =>
  notifyOfMentions(world, ask.mentions, before, { from: ask.owner, action: 'mention.ON_ASK', about: `ask/${ask._id}` });

function create(call: CallTo<'POST asksPath'>) {
  const { world } = call.service;
  const sent = record(call.body.ask);
  const [category] = texts(sent.categories);
  if (!category) throw new Problem('The ask has no category.');
  const [club] = ids([sent.club]);
  if (club) enterClub(call.visible, club);
  const now = new Date().toISOString();
  const askText = needed(sent.askText, 'The question', MAX_TEXT_LENGTH);
  const ask = world.asks.add({
    _id: newId(),
    askText,
    categories: together(category),
    owner: me(call)._id,
    open: true,
    createDate: now,
    lastUpdateDate: now,
    networkType: sent.networkType === 'users' ? 'users' : 'korvanta',
    networkUsers: ids(sent.networkUsers),
    mentions: mentionedIn(world, askText),
    hashtags: hashtagsIn(askText),
    ...(club && { club }),
    ...checked(sent, DETAILS),
  });
  const news: News = { from: ask.owner, action: 'ask.CREATED', about: `ask/${ask._id}` };
  notifyAll(
    world,
    ask.networkUsers.filter((id) => !ask.mentions.includes(id)),
    news,
  );
  if (club) notifyMembers(world, club, news, ask.mentions);
  notifyMentioned(call, ask);
  if (ask.veskItUp) letCompanionAnswer(call.service, ask);
  return { ask: { ...askView(call.visible, ask), owner: ask.owner } };
}

const suggestionAnswer = (world: VisibleWorld, one: SuggestionRecord) => {
  const ask = world.asks.get(one.parentAsk);
  return { suggestion: { ...suggestionView(world, one), ...(ask && { parentAsk: askView(world, ask) }) } };
};

const suggestion = (call: Call) => {
  const one = call.visible.suggestions.get(call.params.suggestionId);
  if (!one) throw new Problem('This suggestion does not exist.');
  return one;
};

/**
 * Returns the message about a vote. If the suggestion is by Vesk, the built-in assistant, the message goes to the
 * asker.
 */
function newsOfVote(world: World, from: string, { _id, suggestedBy, parentAsk }: SuggestionRecord) {
  const isByCompanion = suggestedBy === COMPANION;
  return {
    from,
    to: isByCompanion ? (world.asks.get(parentAsk)?.owner ?? '') : suggestedBy,
    action: 'ask.SUGGESTION_LIKED',
    additionalContent: isByCompanion ? 'liked a recommendation for your ask' : 'liked your recommendation',
    about: `suggestion/${_id}`,
  } as const;
}

/** Call before changing a vote. The results of a poll that has ended are final. */
function checkCounts({ open, poll }: Pick<AskRecord, 'open' | 'poll'>) {
  if (poll && !open) throw new Problem('This poll has ended.');
}

/**
 * Suggests a title. If it has been suggested before, adds a vote instead, even if the ask is closed. Polls that have
 * ended accept neither.
 */
function suggest(call: CallTo<'POST askSuggestionsPath'>) {
  const { world } = call.service;
  const ask = found(call);
  checkCounts(ask);
  const user = me(call);
  const item = keepTitle(world, user, record(call.body.item));
  const earlier = suggestionOf(world, ask._id, item, user._id);
  const known = earlier?.archived ? undefined : earlier;
  if (!ask.open && !known) throw new Problem('This ask is closed.');
  const now = new Date().toISOString();
  const one =
    earlier ??
    world.suggestions.add({
      _id: newId(),
      parentAsk: ask._id,
      item: item._id,
      suggestedBy: user._id,
      likes: [],
      dislikes: [],
      createDate: now,
    });
  delete one.archived;
  const isNew = !one.likes.includes(user._id);
  if (isNew) one.likes = [...one.likes, user._id];
  ask.lastUpdateDate = now;
  if (isNew) notify(world, known ? newsOfVote(world, user._id, one) : newsOfSuggestion(world, one));
  const updateFor = (visible: VisibleWorld): AskUpdate =>
    known
      ? { name: 'global.suggestionLiked', data: { likedByUser: card(visible, user._id), suggestionId: one._id } }
      : { name: 'global.suggestionAdded', data: suggestionAnswer(visible, one) };
  if (isNew) announceInAsk(call.service, ask._id, updateFor, user._id);
  return suggestionAnswer(call.visible, one);
}

const newsOfSuggestion = (world: World, { _id, suggestedBy, parentAsk }: SuggestionRecord) =>
  ({
    from: suggestedBy,
    to: world.asks.get(parentAsk)?.owner ?? '',
    action: 'ask.SUGGESTION_ADDED',
    about: `suggestion/${_id}`,
  }) as const;

/**
 * Archives a suggestion whose last vote was withdrawn, for example because it was the wrong title. Keeps poll options,
 * suggestions that others have commented on, and suggestions for a closed ask, which couldn't be made again.
 */
function archiveIfUnwanted(world: World, one: SuggestionRecord) {
  const isByOthers = ({ _id, author, archived }: CommentRecord) =>
    !archived && (author !== one.suggestedBy || world.commentsBySubject.get(_id).length > 0);
  const ask = world.asks.get(one.parentAsk);
  if (one.likes.length || !ask?.open || ask.poll) return;
  if (world.commentsBySubject.get(one._id).some(isByOthers)) return;
  withdraw(world, newsOfSuggestion(world, one));
  one.archived = true;
}

const vote = (field: 'likes' | 'dislikes', on: boolean) => (call: Call) => {
  const { world } = call.service;
  const one = suggestion(call);
  const { _id } = me(call);
  const ask = world.asks.get(one.parentAsk);
  if (ask) checkCounts(ask);
  const isTakenBack = field === 'likes' && !on;
  if (isTakenBack) withdraw(world, newsOfVote(world, _id, one));
  one[field] = withMember(one[field], _id, on);
  if (isTakenBack) archiveIfUnwanted(world, one);
  return suggestionAnswer(call.visible, one);
};

const MAX_ASKS = 100;
const anything = () => true;

/** Returns open asks, most recently changed first. Includes those in the user's private groups. */
export function findOpen(call: Call, category?: string, most = MAX_ASKS, test: (ask: AskRecord) => boolean = anything) {
  const fits = (ask: AskRecord) => belongs(ask.categories, category) && test(ask) && wants(call.visible, me(call), ask);
  return firstOf(call.visible.openAsks(undefined, fits), most);
}

/**
 * Like `findOpen`, but without private groups. Their asks are conversations that never end, so they would fill the
 * lists of the latest asks.
 */
function findPublic(call: Call, category?: string, most = MAX_ASKS, test: (ask: AskRecord) => boolean = anything) {
  const isPublic = ({ club }: AskRecord) => !call.visible.clubs.get(club)?.isPrivate;
  return findOpen(call, category, most, (ask) => isPublic(ask) && test(ask));
}

export const openAsks = (...wanted: Parameters<typeof findPublic>) =>
  findPublic(...wanted).map((ask) => askView(wanted[0].visible, ask));

const byOthers = (call: Call) => (ask: AskRecord) => ask.owner !== me(call)._id;

const community = (call: Call) => ({ asks: openAsks(call, undefined, MAX_ASKS, byOthers(call)) });

const PROMPTS = ['What should I start with?', 'What did you stay up late for?', 'What do you recommend to everybody?'];

/** For this long after signing up, users see a tutorial about asks. */
const TUTORIAL_PERIOD_MS = 7 * 24 * 3_600_000;

export const asks = family({
  'POST asksPath': create,
  'GET askByIdPath': (call) => {
    const ask = found(call);
    countView(ask, me(call));
    const isNew = Date.now() - Date.parse(me(call).createDate) < TUTORIAL_PERIOD_MS;
    return { ask: { ...askView(call.visible, ask), ...(isNew && { shouldLoadTutorial: true }) } };
  },
  'PUT closeAskPath': (call) => {
    const ask = owned(call);
    closeAsk(call.service.world, ask);
    return answer(call, ask);
  },
  'PUT askTextPath': (call) => {
    const ask = owned(call);
    ask.askText = needed(call.body.askText, 'The question', MAX_TEXT_LENGTH);
    ask.hashtags = hashtagsIn(ask.askText);
    const before = ask.mentions;
    ask.mentions = mentionedIn(call.service.world, ask.askText);
    notifyMentioned(call, ask, before);
    ask.lastUpdateDate = new Date().toISOString();
    return answer(call, ask);
  },
  'POST sendAskToFollowersPath': (call) => {
    const ask = found(call);
    for (const to of ids(call.body.followerIds))
      notify(call.service.world, {
        from: me(call)._id,
        to,
        action: 'ask.ASK_SENT_TO_FOLLOWER',
        about: `ask/${ask._id}`,
      });
    return answer(call, ask);
  },
  'GET communityAsksPath': (call) => ({ asks: openAsks(call) }),
  'GET othersAsksPath': community,
  'GET askPromptsPath': () => ({ askPrompts: PROMPTS }),
  'GET askGenrePath': (call) => {
    const genre = call.query.genre ?? '';
    const isOf = (ask: AskRecord) => intentOf(call.visible, ask).genres.includes(genre);
    return { asks: openAsks(call, call.params.category, MAX_ASKS, isOf) };
  },
  'GET askAllGenresPath': (call) => {
    // The app lists the user's own asks separately, so a genre that occurs only in those would open an empty page.
    const asks = findPublic(call, call.params.category, Infinity, byOthers(call));
    const genres = asks.flatMap((ask) => intentOf(call.visible, ask).genres);
    return { genres: Array.from(new Set(genres)).sort() };
  },
  'POST askSuggestionsPath': suggest,
  'GET suggestionByIdPath': (call) => ({ suggestion: suggestionView(call.visible, suggestion(call)) }),
  'PUT unlikeSuggestionPath': vote('likes', false),
  'PUT dislikeSuggestionPath': vote('dislikes', true),
  'PUT undislikeSuggestionPath': vote('dislikes', false),
});
