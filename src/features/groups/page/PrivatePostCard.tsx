import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import { idOf } from '@/core/refs';
import type { Ask, Suggestion } from '@/core/types';
import { askComposer } from '@/features/asks/attachItem';
import { AskWords } from '@/features/asks/components/AskWords';
import { shownAsk } from '@/features/asks/components/shownAsk';
import { TopPosters } from '@/features/asks/components/TopPosters';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { byVotes, votesOf } from '@/records/suggestions';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { byWhom } from '@/ui/kit/name/displayName';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  ask: Ask;
  origin?: string;
  composeEventName: ComposeEvent;
}

const MAX_TEXT_LENGTH = 118;
const POSTER_WIDTH = 83;

/** Returns the ids of the suggestions that the user has made for the ask since its card was shown, newest first. */
function useAddedIds(askId: string) {
  const [ids, setIds] = useState<string[]>([]);
  useEffect(() => {
    const event = Constants.ASK_EVENTS.ASK_SUGGESTION_COMPLETE;
    const subscription = EventEmitterManager.addListener(null, event, ([{ _id, parentAsk }]) => {
      if (idOf(parentAsk) === askId) setIds((others) => [_id, ...others]);
    });
    return () => subscription.remove();
  }, [askId]);
  return ids;
}

/** Orders suggestions by votes. Of those with equally many, the ones that the user has just added come first. */
function ranked(suggestions: Suggestion[], addedIds: string[]) {
  const added = addedIds.flatMap((id) => suggestions.find(({ _id }) => _id === id) ?? []);
  return Array.from(new Set([...added, ...byVotes(suggestions)]))
    .filter(({ itemInfo }) => !!itemInfo)
    .sort((one, other) => votesOf(other) - votesOf(one));
}

/** An ask in a private group. */
export const PrivatePostCard = observer(function PrivatePostCard({ ask: copy, origin, composeEventName }: Props) {
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [gradient] = useState(() => {
    const all = DefaultColors.ASK_GRADIENTS;
    return all[Math.floor(Math.random() * all.length)]!;
  });
  const shown = shownAsk(copy);
  const { ask, owner, isOwn, text, category, categories, club } = shown;
  const attachment = ask.attachment;
  const { commentsCount } = commentStore.getCommentSection(ask);
  const addedIds = useAddedIds(ask._id);
  const [count, thing] = shown.count ? [shown.count, 'suggestion'] : [commentsCount, 'comment'];

  const open = () =>
    push('PrivatePostDetail', { ask: { ...ask }, origin, itemsPopulated: true, headerBackgroundGradient: gradient });
  const showMenu = () => FeedbackHelper.showPersonalFeedbackOptions({ ask: { ...ask }, user: owner, category, origin });

  return (
    <View role="article" aria-label={byWhom('Ask', copy.seedy ? null : owner)} style={styles.card}>
      <View style={styles.side}>
        <ClubContextView
          user={copy.seedy ? null : owner}
          seedy={copy.seedy}
          club={club}
          hideClubName
          showOverflow={!isOwn && !copy.seedy}
          overflowPress={showMenu}
        />
      </View>
      {/* Screen readers use the link around the text, because they can't reach a button inside another. */}
      <TouchableButton accessible={false} role="none" tabIndex={-1} activeOpacity={0.6} onPress={open}>
        <Gradient colors={gradient} start={{ x: 0, y: 0 }} end={{ x: 1.1, y: 1.1 }} style={styles.ground}>
          <View style={styles.question}>
            <TouchableButton role="link" aria-label={text} style={styles.words} onPress={open}>
              <AskWords size={20} lines={4} maxLength={MAX_TEXT_LENGTH}>
                {text}
              </AskWords>
            </TouchableButton>
            {attachment?._id ? (
              <TouchableButton
                aria-label={`${attachment.title ?? 'Title'}, open details`}
                style={[
                  styles.poster,
                  { height: POSTER_WIDTH * (Constants.ITEM_IMAGE_SCALING[club?.category ?? ''] ?? 1) },
                ]}
                onPress={() =>
                  push('ItemDetail', { item: { ...attachment }, thirdPartyId: attachment.thirdPartyId, origin })
                }
              >
                <ItemDisplayImage item={attachment} hideEars />
              </TouchableButton>
            ) : null}
          </View>
          {attachment?._id ? null : (
            <TopPosters shown={{ categories, top: ranked(shown.suggestions, addedIds) }} style={styles.posters} />
          )}
        </Gradient>
        {count ? (
          <Text style={[TextStyles.regular, styles.count, { color: Colors.PRIMARY_BLUE }]}>
            View <Text style={TextStyles.bold}>{count}</Text> {thing}
            {count === 1 ? '' : 's'}
          </Text>
        ) : null}
      </TouchableButton>
      <View style={styles.side}>
        <CardCommentSection
          item={ask}
          type="ask"
          {...{ composeEventName, origin }}
          onAddAttachment={askComposer(ask, composeEventName, origin).attach}
          onPress={open}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { paddingVertical: 16, gap: 12 },
  side: { paddingHorizontal: Constants.FEED_SIDE },
  ground: { height: 208, paddingTop: 12, paddingHorizontal: 28 },
  question: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16 },
  words: { flex: 1 },
  poster: { width: POSTER_WIDTH, borderRadius: 4, overflow: 'hidden' },
  posters: { height: 40 },
  count: { alignSelf: 'flex-end', paddingHorizontal: Constants.FEED_SIDE, paddingTop: 12 },
});
