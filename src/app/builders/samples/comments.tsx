/*
 * Fills the `comments` table with the components for reading and writing comments, fed with
 * records made up in memory. The helpers `comment`, `reply` and `thing` build those records, and
 * the lists ORDINARY and STRANGE combine them into a usual thread and a set of awkward ones. The
 * same texts and users return in several samples, so changing one of them alters more than one
 * entry. `Composer` alone keeps state, because its text field has to be editable.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Comment, Item, User } from '@/core/types';
import { AutoTagButtons } from '@/features/comments/components/AutoTagButtons';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { CommentCallToAction } from '@/features/comments/components/CommentCallToAction';
import { CommentView } from '@/features/comments/components/CommentView';
import { FollowTag } from '@/features/comments/components/FollowTag';
import { HashtagListItem } from '@/features/comments/components/HashtagListItem';
import { ItemViewAttached } from '@/features/comments/components/ItemViewAttached';
import { PostComposer } from '@/features/comments/components/PostComposer';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import { useRichText } from '@/features/comments/components/richText/useRichText';
import type { Samples } from '../Section';

const HOSTILE = '<script>alert(1)</script> \u202Eevil\u202C **never closed javascript:alert(1) @ # https://';
/**
 * The sentence has 95 characters including its final space, so eight copies make 760. That space
 * keeps the copies apart.
 */
const LONG = 'Nobody told me that the second half would undo the first, and that I would be grateful for it. '.repeat(
  8,
);
/**
 * 8 characters times 40 gives 320 without a single space, so a line has no ordinary place to
 * break. It serves as a comment text and as the name of a hashtag.
 */
const UNBROKEN = 'Aaaaargh'.repeat(40);

const ann: User = { _id: 'sample-ann', firstName: 'Ann', lastName: 'Lindqvist', handle: 'annl', verified: true };
const jon: User = { _id: 'sample-jon', firstName: 'Jon', handle: 'jon', defaultCoinColor: '#082E7A' };
const longName: User = {
  _id: 'sample-long',
  firstName: 'Wolfeschlegelsteinhausenbergerdorff-Wellington',
  lastName: 'von und zu Hohenstein-Oberkirchberg',
  handle: 'wolfeschlegelsteinhausenbergerdorff',
};

/**
 * `more` is spread last, so it wins over the defaults, even where it holds undefined. Comment 13
 * depends on this: `commentSourceUser: undefined` removes `ann`, whereas leaving the key out would
 * keep her as the author.
 */
const comment = (_id: string, text: string | undefined, more: Partial<Comment> = {}): Comment => ({
  _id: `sample-${_id}`,
  comment: text,
  commentType: 'item',
  archived: false,
  createDate: '2027-01-01T12:00:00Z',
  commentSourceUser: ann,
  ...more,
});
/**
 * Goes through `comment` with another type and author; `more` still comes last and can replace
 * both. Replies share the id prefix with comments, so `reply('2', ...)` becomes `sample-2` and
 * needs a number that no comment beside it has.
 */
const reply = (_id: string, text: string, more?: Partial<Comment>) =>
  comment(_id, text, { commentType: 'reply', commentSourceUser: jon, ...more });

/**
 * The text holds a mention, bold, a hashtag and a web address without a scheme. Two likes and
 * three replies go with it.
 */
const ORDINARY = [
  comment('1', 'Thanks @jon, this is **the** one. More under #slowcinema and at korvanta.example/lists.', {
    likes: [jon._id, 'x'],
    replies: [reply('2', 'Told you!'), reply('3', 'And the book?'), reply('4', 'Even better.')],
  }),
];
/**
 * In order: markup in text and name, unbroken text under a very long name, no text but an image
 * address, no author or date, and an author given as a bare id instead of a user. Order matters,
 * because `STRANGE.slice(3)` below picks the last two for the plainer card.
 */
const STRANGE = [
  comment('10', HOSTILE, { commentSourceUser: { _id: 'sample-h', firstName: '<b>Bob</b>', handle: '../..' } }),
  comment('11', UNBROKEN, { commentSourceUser: longName }),
  comment('12', undefined, { imageURLs: ['javascript:alert(1)'] }),
  comment('13', 'From an account that is gone.', { commentSourceUser: undefined, createDate: undefined }),
  comment('14', 'Only the id of its author is known.', { commentSourceUser: 'somebody', likes: undefined }),
];

const thing = (_id: string, comments: Comment[] = []): Item => ({ _id: `sample-thing-${_id}`, comments });
const open = () => {};
const compose = Constants.TODAYFEED_COMPOSE_EVENT;
/**
 * `location.origin` is read while the module loads, so importing it needs a global `location`, as
 * a browser has.
 */
const film: Item = {
  thirdPartyId: 1,
  title: 'Arrival',
  categories: ['Movies'],
  releaseDate: '2016-11-11',
  image: `${location.origin}/pictures/cover/Arrival.png`,
};

export const comments: Samples = {
  'Under a card: some, none, strange ones': () => (
    <>
      <CardCommentSection item={thing('1', ORDINARY)} type="item" composeEventName={compose} feedStyleCard />
      <CardCommentSection item={thing('2')} type="item" composeEventName={compose} feedStyleCard />
      <CardCommentSection item={thing('3', STRANGE)} type="item" showAllStyle feedStyleCard hideAddComment />
    </>
  ),
  'Under a card, plainer, with more to see': () => (
    <CardCommentSection
      item={thing('4', [...ORDINARY, ...STRANGE.slice(3)])}
      type="item"
      composeEventName={compose}
      onPress={open}
    />
  ),
  'CommentView: a review, a long one': () => (
    <>
      <CommentView comment={comment('20', 'Stays with you for days.', { isInsight: true })} rating={4} />
      <CommentView comment={comment('21', LONG, { isInsight: true, commentSourceUser: longName })} rating={2} />
      <CommentView comment={comment('22', LONG)} />
    </>
  ),
  'CommentCallToAction: bar, with something to add, a line': () => (
    <>
      <CommentCallToAction onPress={open} />
      <CommentCallToAction onPress={open} onAddAttachment={open} ctaText="Suggest something..." />
      <CommentCallToAction onPress={open} textOnly />
    </>
  ),
  'HashtagListItem: plain, to follow, with views': () => (
    <View>
      <HashtagListItem tag={{ _id: 'sample-1', name: 'slowcinema' }} />
      <HashtagListItem tag={{ _id: 'sample-2', name: 'whodunit' }} showFollow clickable views={1204} />
      <HashtagListItem tag={{ _id: 'sample-3', name: UNBROKEN }} showFollow newButton />
    </View>
  ),
  'FollowTag: in a row, alone': () => (
    <View style={{ alignItems: 'flex-start', gap: 8 }}>
      <FollowTag tag={{ _id: 'sample-1', name: 'slowcinema' }} />
      <FollowTag tag={{ _id: 'sample-1', name: 'slowcinema' }} isPlain />
    </View>
  ),
  'RichTextResults: people, hashtags': () => (
    <>
      <RichTextResults show type="mentions" value="" onSelectResult={open} style={styles.results} />
      <RichTextResults show type="hashtags" value="s" onSelectResult={open} style={styles.results} />
    </>
  ),
  AutoTagButtons: () => (
    <>
      <AutoTagButtons />
      <AutoTagButtons onAttachItem={open} itemCategory="Movies" />
    </>
  ),
  // The fixed height of 320 gives the composer a bounded space, which the 760 characters it starts
  // with have to share with its other parts.
  PostComposer: () => (
    <View style={styles.composer}>
      <Composer />
    </View>
  ),
  // From a full item, through one with only a long title and a category, down to an empty object.
  ItemViewAttached: () => (
    <>
      <ItemViewAttached item={film} onDismiss={open} style={{ borderWidth: 1 }} />
      <ItemViewAttached item={{ title: LONG, categories: ['Books'] }} imageSize={80} inlineStyle />
      <ItemViewAttached item={{}} />
    </>
  ),
};

/**
 * Can be used in the table above because function declarations are hoisted. Both the text and the
 * object from `useRichText` are held here and handed down, so PostComposer gets its content from
 * its parent.
 */
function Composer() {
  const [text, setText] = useState(LONG);
  const richText = useRichText();
  return (
    <PostComposer
      label="Your question"
      placeholder="e.g. Write your question here!"
      text={text}
      onChangeText={setText}
      richText={richText}
    />
  );
}

const styles = StyleSheet.create({
  results: { maxHeight: 228, overflow: 'hidden' },
  composer: { height: 320 },
});
