/*
 * Fills the `groups` table with the cards, buttons and previews that belong to groups, their
 * posts, discussions and events. Posts and discussions come from two sources: `With` loads a few
 * real ones through ClubsService and puts the odd records of this module after them. The other
 * samples draw on the same long texts, clubs and records, so one changed constant shows in several
 * places. Some entries reach beyond their own card: they open screens through `push` or set the
 * call state in the global store.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ClubsService } from '@/api/ClubsService';
import { Attachment, AttachmentType } from '@/core/models/Attachment';
import type { Club, Discussion, FeedEntry, GroupPost, Item } from '@/core/types';
import { AttachmentView } from '@/features/comments/components/AttachmentView';
import { ItemAttachmentView } from '@/features/comments/components/ItemAttachmentView';
import { DiscussionCard } from '@/features/groups/components/DiscussionCard';
import { GroupCreationWidget } from '@/features/groups/components/GroupCreationWidget';
import { GroupSettingsButton } from '@/features/groups/components/GroupSettingsButton';
import { InfoIcon } from '@/features/groups/components/InfoIcon';
import { DiscussionLike, PostLike } from '@/features/groups/components/likeButtons';
import { PostCard } from '@/features/groups/components/PostCard';
import { ClubEventPreviewCard } from '@/features/live/components/ClubEventPreviewCard';
import { eventPicture } from '@/features/live/components/eventPicture';
import { GroupPreviewShareCard } from '@/features/sharing/components/GroupPreviewShareCard';
import { globalRootStore } from '@/features/stores/RootStore';
import { pop, push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { Button } from '@/ui/kit/Button';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { Loader } from '@/ui/kit/Loader';
import { TopicView } from '@/ui/kit/TopicView';
import { DefaultColors } from '@/ui/theme/palettes';
import { Openers } from '../Openers';
import { Row } from '../Row';
import type { Samples } from '../Section';
import { club, jon, mira } from './records';

/**
 * Has 109 characters and no closing punctuation, so that each use can add its own.
 */
const LONG =
  'Everything that was ever filmed on a ferry between two islands that no longer exist, by people who were there';
const item: Item = { title: LONG, categories: ['Shows'], thirdPartyId: 7, thirdPartyProvider: 'TMDB' };
/**
 * The sentence is put in lower case because `The` now comes before it; the name has 113
 * characters.
 */
const longClub: Club = { _id: 'long', name: `The ${LONG.toLowerCase()}`, category: 'Books' };
/**
 * Six copies with a full stop and a space, 111 characters each, make a review of 666 characters.
 */
const review = { _id: 'r1', comment: `${LONG}. `.repeat(6), isInsight: true };

/** Records with missing, invalid or very long values. */
const oddPosts = [
  { _id: 'post-long', owner: mira, club: longClub, itemInfo: item, comments: [review], likes: ['a', 'b'] },
  { _id: 'post-empty', owner: jon, club, itemInfo: { title: 'Dune', categories: ['Misc'] }, comments: [], likes: [] },
  { _id: 'post-half', owner: mira },
  {
    _id: 'post-broken',
    owner: jon,
    club: 7,
    itemInfo: { title: 5, categories: 'Movies' },
    comments: { a: 1 },
    likes: null,
  },
] as unknown as GroupPost[];

/**
 * A very long discussion, one whose text holds a link, a hashtag, a mention and bold, one with
 * nothing but an id, and one whose fields have the wrong types. The cast through `unknown` is
 * needed because the compiler would refuse the last. Further samples take the first entry by its
 * index, as they take the first two of `oddPosts`, so new records belong at the end.
 */
const oddDiscussions = [
  { _id: 'd-long', owner: mira, club: longClub, text: `${LONG}! `.repeat(5), attachment: item, likes: ['a'] },
  { _id: 'd-link', owner: jon, club, text: 'Look: https://korvanta.example/blog #trains @mira **now**', likes: [] },
  { _id: 'd-half' },
  {
    _id: 'd-broken',
    owner: 7,
    club: 'gone',
    text: { en: '<b>No text</b>' },
    attachment: 'x',
    likes: { a: 1 },
    categories: 'x',
  },
] as unknown as Discussion[];

/** Renders posts from one of the user's groups, followed by `odd`. */
function With<Thing extends { _id: string }>(props: { type: string; odd: Thing[]; draw: (thing: Thing) => ReactNode }) {
  const { type, odd, draw } = props;
  // Stays empty until one of the user's groups delivers something, and is then left as it is by
  // later answers.
  const [found, setFound] = useState<Thing[]>([]);
  useEffect(() => {
    // Asks for the feed of every group at once, without waiting for one before the next. A user
    // without groups causes no request. The effect depends on `type` alone, so new `odd` or `draw`
    // props do not load anything again.
    for (const id of session.user.clubs ?? []) {
      ClubsService.getClubFeed(id, type, null, (_error, page) => {
        // The error is ignored: an answer without a page or feed counts as an empty list. The
        // records sit in the `source` of the feed entries, and the cast gives them the type the
        // caller expects without checking them.
        const things = (page?.feed ?? []).map(({ source }: FeedEntry) => source as unknown as Thing);
        // The answers arrive in any order, so the updater looks at the current state and not at
        // the `found` of the render that began the requests. The first answer with content wins
        // and gives at most two records. With answers of 0, 5 and 3 entries, the first leaves the
        // list empty, the second fills it with two and the third changes nothing.
        setFound((before) => (before.length ? before : things.slice(0, 2)));
      });
    }
  }, [type]);
  // The odd records wait as well: as long as no group has delivered anything, the loader is all
  // there is to see.
  if (!found.length) return <Loader />;
  // Loaded and odd records share one list, so their ids must not collide, since the id is the
  // React key.
  return [...found, ...odd].map((thing) => <View key={thing._id}>{draw(thing)}</View>);
}

/**
 * 26 hours after the module was loaded, so the event always begins on a later day at first. The
 * time is fixed then and does not move with later renders.
 */
const START = new Date(Date.now() + 26 * 3_600_000);
/**
 * One hour after START, thus 27 hours after loading. The band that takes the current time as its
 * start uses this end too and so shows an event that is already running.
 */
const END = new Date(START.getTime() + 3_600_000);
/**
 * Picture source for the event cards that stand for a person or an item; the `default` ones take
 * theirs from `eventPicture`, apart from the last, whose `uri` is a number.
 */
const face = { uri: mira.profileImageURL };

/**
 * Where a list of types is mapped, `as const` keeps the literal types; without it they would widen
 * to `string`. The two ItemAttachmentViews use their position as key, because one of them has no
 * item that could supply an id.
 */
export const groups: Samples = {
  PostCard: () => (
    <With
      type="posts"
      odd={oddPosts}
      draw={(post) => <PostCard post={post} origin="Builders" composeEventName="clubComposeEvent" />}
    />
  ),
  'PostCard: in a line of activity': () => <PostCard post={oddPosts[1]!} isEmbedded hideOverflow />,
  DiscussionCard: () => (
    <With
      type="discussions"
      odd={oddDiscussions}
      draw={(one) => (
        <DiscussionCard discussion={one} origin="Builders" composeEventName="clubComposeEvent" feedStyleCard />
      )}
    />
  ),
  'DiscussionCard: above its comments': () => <DiscussionCard discussion={oddDiscussions[0]!} isFullThread />,
  'PostLike, DiscussionLike': () => (
    <Row>
      <PostLike record={oddPosts[0]!} />
      <DiscussionLike record={oddDiscussions[0]!} includeText />
    </Row>
  ),
  // Title and description are both the long text, and the style limits the height to 160, so the
  // two compete for the space beside the picture.
  AttachmentView: () => (
    <AttachmentView
      attachment={
        new Attachment({
          type: AttachmentType.URL,
          data: { title: LONG, description: LONG, url: 'https://korvanta.example', image: mira.profileImageURL },
        })
      }
      style={styles.link}
    />
  ),
  'ItemAttachmentView: an item, a category': () => (
    <>
      {[item, undefined].map((one, at) => (
        <ItemAttachmentView
          key={at}
          item={one}
          category="Screenplay"
          backgroundColor={DefaultColors.colorForCategory('Screenplay')}
          itemDimensions={{ width: 60, height: 90 }}
        />
      ))}
    </>
  ),
  'GroupPreviewShareCard: the own group, somebody else’s, without oneself, a long name': () => (
    <View style={styles.column}>
      {[session.user, mira].map((owner) => (
        <GroupPreviewShareCard
          key={owner._id}
          club={{ ...club, owner }}
          text={club.name}
          gradient={DefaultColors.CLUB_GRADIENTS.orange}
          borderRadius={16}
        />
      ))}
      <GroupPreviewShareCard
        club={{ ...longClub, owner: mira }}
        text={longClub.name}
        gradient={DefaultColors.CLUB_GRADIENTS.midnight}
        excludeSelf
      />
    </View>
  ),
  // The buttons write to the store that the whole app shares, not to local state. After `A call
  // runs` the state stays `Connected` when this page is left, until `It ends` or something else
  // changes it.
  LiveEventStatus: () => (
    <Openers
      of={{
        'A call runs': () => globalRootStore.liveEventStore.call.setCallState('Connected'),
        'It ends': () => globalRootStore.liveEventStore.call.setCallState('Disconnected'),
      }}
    />
  ),
  'ClubEventPreviewCard: with the category, a person, an item': () => (
    <View style={styles.column}>
      {(['default', 'profile', 'iteminfo'] as const).map((type) => (
        <ClubEventPreviewCard
          key={type}
          type={type}
          presentationStyle="preview"
          title={LONG}
          category="Books"
          date={START}
          image={type === 'default' ? eventPicture({ cardType: type }, 'Books') : face}
        />
      ))}
      <View style={styles.band}>
        <ClubEventPreviewCard
          type="default"
          presentationStyle="band"
          title="Film night"
          category="Screenplay"
          date={START}
          endDate={END}
          image={eventPicture({ cardType: 'default' }, 'Screenplay')}
        />
      </View>
      <View style={styles.band}>
        <ClubEventPreviewCard
          type="iteminfo"
          presentationStyle="band"
          title={LONG}
          category="Podcasts"
          date={new Date()}
          endDate={END}
          image={face}
        />
      </View>
      <ClubEventPreviewCard
        type="iteminfo"
        presentationStyle="event"
        title={LONG}
        category="Books"
        height={160}
        image={face}
      />
      <ClubEventPreviewCard type="default" presentationStyle="tray" image={{ uri: 7 }} />
    </View>
  ),
  GroupCreationWidget: () => <GroupCreationWidget category="Books" />,
  // The second one combines a long title with another color and passes null for `end`. Unlike
  // undefined, null does not let a default value step in.
  GroupSettingsButton: () => (
    <>
      <GroupSettingsButton title="Invite Friends" onPress={() => {}} />
      <GroupSettingsButton title={LONG} color={DefaultColors.RED} end={null} onPress={() => {}} />
    </>
  ),
  'InfoIcon, and what it explains': () => (
    <Row>
      <InfoIcon />
      <Button text="About private groups" onPress={() => push('PrivateSpaceInfoModal')} />
      <Button text="Friends for one" onPress={() => push('GroupCreationInviteContacts', { club })} />
      <Button
        text="Friends, on the way into the app"
        onPress={() => push('GroupCreationInviteContacts', { club, isOnboarding: true, completeOnboarding: pop })}
      />
      <Button text="What they are good for" onPress={() => push('GroupCreationValueProp', { category: 'Books' })} />
    </Row>
  ),
  'ClubContextView: in a group, placed by the service': () => (
    <>
      <ClubContextView user={mira} club={club} actionText=" reviewed " title="Arrival" />
      <ClubContextView club={club} seedy />
    </>
  ),
  'TopicView: a title, a kind of post': () => (
    <Row>
      <TopicView club={club} attachment={{ title: 'Arrival' }} />
      <TopicView club={{ category: 'Books' }} customView tagType="Poll" />
    </Row>
  ),
};

const styles = StyleSheet.create({
  column: { gap: 16 },
  link: { width: '100%', height: 160 },
  band: { height: 160 },
});
