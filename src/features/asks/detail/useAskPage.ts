import { compareShallow, computed, observable, runInAction } from 'mobx';
import { useEffect, useState } from 'react';
import { askEvents } from '@/analytics/events/asks';
import { setPageOrigin } from '@/analytics/groups/originProps';
import type { ComposeEvent } from '@/core/events';
import { recordOf } from '@/core/refs';
import type { Ask } from '@/core/types';
import { useStable } from '@/core/useStable';
import { RatingHelper } from '@/features/items/RatingHelper';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { ownerIdOf } from '@/records/knownPeople';
import { suggestionsOf } from '@/records/suggestions';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { DefaultColors } from '@/ui/theme/palettes';
import type { CommentedSuggestions } from '../store/commentedSuggestions';
import { useAskShare } from '../useAskShare';

type Params = ScreenProps<'AskDetail'>['route']['params'];

const isAdvert = (row: object) => (row as { type?: string }).type === 'pixelAdView';

/** Returns a label such as "3 Suggestions". */
const countLabel = (count: number, word: string) =>
  count ? `${checks.abbreviateNumber(count)} ${word}${count === 1 ? '' : 's'}` : `${word}s`;

/** Returns whether the rows and the number of comments are the same. Votes don't matter. */
const hasSameRows = (one: CommentedSuggestions, other: CommentedSuggestions) =>
  one.totalComments === other.totalComments && compareShallow(one.comments, other.comments);

/**
 * Returns the rows whose ids are in `order` first, in that order, followed by the others. This puts a linked suggestion
 * first, and keeps the rows of the Comments tab from moving under the user's finger.
 */
function inOrder<Row extends { _id: string }>(rows: Row[], order: readonly string[]): Row[] {
  const places = new Map(order.map((id, at) => [id, at]));
  const placeOf = ({ _id }: Row) => places.get(_id) ?? places.size;
  return rows.slice().sort((one, other) => placeOf(one) - placeOf(other));
}

interface Options {
  composeEvent?: ComposeEvent;
  /** Also lists suggestions without comments on the Comments tab. */
  isPrivate?: boolean;
}

/** Returns the data and actions shared by an ask's page and tray. Also reports to analytics that the user opened it. */
export function useAskPage(
  ask: Ask,
  page: 'Ask Detail' | 'Ask Tray',
  params: Params = {},
  { composeEvent, isPrivate }: Options = {},
) {
  const { askStore } = useStores();
  const { origin: previousOrigin = 'Unknown', headerBackgroundGradient, headerBackgroundColor: plain } = params;
  const { headerTintColor = DefaultColors.WHITE, suggestionId = '' } = params;
  const origin = setPageOrigin(previousOrigin, page);
  const gradient = headerBackgroundGradient ?? (plain ? [plain, plain] : DefaultColors.getAskGradientFromId(ask._id));
  const isOwn = ownerIdOf(ask) === session.userId;

  const reportView = useStable(() => {
    const { club } = ask;
    if (isPrivate) askEvents.viewedAsk({ ask, origin: previousOrigin, club: recordOf(club) });
    else askEvents.viewedAsk({ ask, origin, previousOrigin });
    if (isOwn) RatingHelper.promptRateIfNeeded({ suggestionCount: ask.suggestions?.length ?? 0 });
    askStore.sortSuggestionsByUpvote(ask._id);
  });
  useEffect(reportView, [reportView, ask._id]);

  const [{ commentRows, suggestionRows, order }] = useState(() => {
    const order = observable.box<readonly string[]>([], { deep: false });
    return {
      order,
      commentRows: computed(
        () => {
          const { comments, totalComments } = askStore.getSuggestionWithCommentsForAsk(ask._id, isPrivate);
          return { comments: inOrder(comments, order.get()), totalComments };
        },
        { equals: hasSameRows },
      ),
      suggestionRows: computed(
        () =>
          inOrder(
            suggestionsOf(ask).filter((row) => row.itemInfo || isAdvert(row)),
            [suggestionId],
          ),
        { equals: compareShallow },
      ),
    };
  });
  const { comments, totalComments } = commentRows.get();
  const suggestions = suggestionRows.get();
  return {
    origin,
    gradient,
    headerTintColor,
    isOwn,
    suggestions,
    comments,
    labels: [
      countLabel(suggestions.filter((row) => row.itemInfo).length, ask.poll ? 'Option' : 'Suggestion'),
      countLabel(totalComments, 'Comment'),
    ],
    tellComments() {
      runInAction(() => order.set(comments.map(({ _id }) => _id)));
      askEvents.viewedAskComments({ ask, origin });
    },
    ...useAskShare(ask._id, { headerTintColor, headerBackgroundGradient: gradient, origin, composeEvent }),
  };
}
