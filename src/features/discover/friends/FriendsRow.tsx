import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Discussion, List, User } from '@/core/types';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { FollowUsersCard } from '@/features/people/components/FollowUsersCard';
import { push } from '@/nav/navigationRef';
import { isDeletedPost, isGone } from '@/records/isGone';
import { personOf } from '@/records/knownPeople';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { useTheme } from '@/ui/theme/useTheme';
import { PeopleRow } from '../components/bands/PeopleRow';
import { BundledItemsCard } from '../components/bundles/BundledItemsCard';
import { BundledSuggestionCard } from '../components/bundles/BundledSuggestionCard';
import { FeedCard } from '../components/FeedCard';
import { FeedRow } from '../components/FeedRow';
import { InviteFriendsCard } from './InviteFriendsCard';
import { NoFriends } from './NoFriends';
import type { Shown } from './prepareEntry';
import { SetStreamingCard } from './SetStreamingCard';

export const ORIGIN = 'Friends Feed';
const common = { origin: ORIGIN, composeEventName: 'friendsFeedComposeEvent', feedStyleCard: true } as const;

interface Props {
  shown: Shown;
  /** Reloads the feed after the user has removed a like. */
  onChange(): void;
}

export function FriendsRow({ shown, onChange }: Props) {
  const { TextStyles } = useTheme().Theme;
  switch (shown.kind) {
    case 'title':
      return (
        <Text role="heading" aria-level={2} style={[TextStyles.h1_5, TextStyles.semiBold, styles.title]}>
          Friend's Feed
        </Text>
      );
    case 'streaming':
      return <StreamingQuestion />;
    case 'empty':
      return <NoFriends />;
    case 'invite':
      return (
        <View style={styles.invite}>
          <InviteFriendsCard type={shown.way} origin={ORIGIN} />
        </View>
      );
    case 'people':
      return <PeopleRow {...shown} categories={PEOPLE} />;
    case 'follow':
      return (
        <FeedRow>
          <FollowUsersCard cardType="user-follow" cardInfo={shown.info} origin={shown.origin} />
        </FeedRow>
      );
    case 'items':
      return (
        <FeedRow>
          <BundledItemsCard items={shown.items} origin={ORIGIN} />
        </FeedRow>
      );
    case 'suggestions':
      return (
        <FeedRow>
          <BundledSuggestionCard
            items={shown.items}
            origin={ORIGIN}
            onPress={(ask, headerBackgroundGradient) =>
              push('AskDetail', {
                ask: { ...ask },
                suggestionId: shown.items[0]?.source?._id,
                origin: ORIGIN,
                headerBackgroundGradient,
              })
            }
          />
        </FeedRow>
      );
    case 'suggestion':
      return (
        <FeedRow>
          <ActivityHeader {...shown} onChange={onChange} />
          <FeedCard type="ask" record={shown.ask} isEmbedded showSuggestion={shown.suggestion} {...common} />
        </FeedRow>
      );
    case 'card':
      return <ActivityCard shown={shown} onChange={onChange} />;
  }
}

/**
 * Returns whether, since the feed was loaded, a list was deleted or its owner blocked, or the user deleted their own
 * item.
 */
function isDeleted(type: string, record: object) {
  if (type === 'list') return isGone(record as List);
  return type === 'item' && isDeletedPost(record);
}

type CardProps = Pick<Props, 'onChange'> & { shown: Extract<Shown, { kind: 'card' }> };

const ActivityCard = observer(function ActivityCard({ shown, onChange }: CardProps) {
  const { type, subType, record, deed } = shown;
  if (isDeleted(type, record)) return null;
  return (
    <FeedRow>
      {deed ? <ActivityHeader deed={deed} onChange={onChange} /> : null}
      <FeedCard
        {...{ type, subType, record }}
        {...common}
        disableRecBy
        isEmbedded={!!deed}
        showCommentId={deed?.showCommentId}
      />
    </FeedRow>
  );
});

const StreamingQuestion = observer(() =>
  session.user.streamingServices?.length ? null : <SetStreamingCard origin={ORIGIN} />,
);

type ActivityHeaderProps = Pick<Props, 'onChange'> & { deed: NonNullable<Extract<Shown, { kind: 'card' }>['deed']> };

function ActivityHeader({ deed: { by, did, isOpen, like }, onChange }: ActivityHeaderProps) {
  const { Colors } = useTheme().Theme;
  const showMenu = () => {
    if (!like) return;
    const { likeType, likeOn } = like;
    if (by._id === session.userId)
      return FeedbackHelper.showLikeFeedOptions({
        item: likeOn,
        type: likeType,
        user: by,
        origin: ORIGIN,
        callback: onChange,
      });
    const { categories, owner, sourceUser } = likeOn as Discussion & { sourceUser?: User };
    const category = checks.getProperCategory(categories?.[0] ?? '');
    // `showFeedbackOptions` doesn't support discussions.
    if (likeType.toLowerCase() === 'discussion')
      return FeedbackHelper.showPersonalFeedbackOptions({
        discussion: likeOn as Discussion,
        user: personOf(owner),
        category,
        origin: ORIGIN,
      });
    const author = personOf(owner ?? sourceUser);
    FeedbackHelper.showFeedbackOptions({ user: by, author, category, [likeType.toLowerCase()]: likeOn });
  };
  return (
    <View style={[styles.deed, !isOpen && { borderBottomWidth: 1, borderColor: Colors.BLACK_08 }]}>
      <ClubContextView user={by} actionText={`${did} `} showOverflow={!!like} overflowPress={showMenu} />
    </View>
  );
}

const PEOPLE = ['People'];

const styles = StyleSheet.create({
  title: { paddingHorizontal: Constants.FEED_SIDE, paddingTop: 24, paddingBottom: 16 },
  invite: { paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 16 },
  deed: { paddingVertical: 8, paddingHorizontal: Constants.FEED_SIDE },
});
