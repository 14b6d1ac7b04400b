import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Context } from '@/core/Context';
import { nameOf } from '@/core/nameOf';
import { NumberHelper } from '@/core/NumberHelper';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { PostOwner, PostOwnerTitle } from '@/features/people/components/PostOwner';
import { push } from '@/nav/navigationRef';
import { countVotes } from '@/records/suggestions';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTitleSize } from '@/ui/kit/text/useTitleSize';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import type { ShownAsk } from '../components/shownAsk';
import { useAskViews } from '../useAskViews';

const { ASK_TEXT_SMALL, ASK_TEXT_MED } = Constants.STRING_LENGTHS;
const POSTER_WIDTH = 106;
const POSTER_GAP = 16;

/** Returns the text size for a question: the shorter the question, the larger. `less` reduces it. */
const sizeOf = ({ length }: string, less: number) => {
  const [size, lineHeight] = length <= ASK_TEXT_SMALL ? [42, 44] : length <= ASK_TEXT_MED ? [32, 36] : [22, 26];
  return { fontSize: size! - less, lineHeight: lineHeight! - less };
};

interface Props {
  shown: ShownAsk;
  tint: string;
}

export const AskHeader = observer(function AskHeader({
  shown,
  tint,
  privateOrigin,
}: Props & { privateOrigin?: string }) {
  const { ask, text } = shown;
  const isPrivate = privateOrigin !== undefined;
  const { TextStyles } = useTheme().Theme;
  const hasPoster = isPrivate && !!(ask.attachment as Item | null | undefined)?._id;
  const size = useTitleSize(text, sizeOf(text, isPrivate ? 4 : 0), hasPoster ? POSTER_WIDTH + POSTER_GAP : 0);
  const color = { color: tint };
  return (
    <View style={styles.content}>
      {ask.open === false && !isPrivate ? (
        <Text style={[TextStyles.regular, TextStyles.semiBold, color]}>Request has ended</Text>
      ) : null}
      <View style={styles.question}>
        <View role="heading" style={styles.text}>
          <ParsedHyperlinkText
            isOverList
            style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, size.fontSize), size, color]}
            hyperlinkStyle={[styles.link, color]}
          >
            {text}
          </ParsedHyperlinkText>
        </View>
        {isPrivate ? <Attached shown={shown} origin={privateOrigin} /> : null}
      </View>
      {ask.seedy ? (
        <ConversationStarter {...{ shown, tint }} />
      ) : (
        <>
          <View style={[styles.rule, { backgroundColor: tint }]} />
          <PostOwner owner={shown.owner} club={shown.club} url={ask.url} tint={tint} />
        </>
      )}
      {isPrivate ? null : <Numbers {...{ shown, tint }} />}
    </View>
  );
});

function Attached({ shown: { ask, club }, origin }: Pick<Props, 'shown'> & { origin: string }) {
  const item = ask.attachment as Item | null | undefined;
  if (!item?._id) return null;
  const ratio = Constants.ITEM_IMAGE_SCALING[club?.category ?? ''] ?? 1;
  return (
    <TouchableButton
      aria-label={nameOf(item)}
      style={[styles.attached, { height: POSTER_WIDTH * ratio }]}
      onPress={() =>
        push('ItemDetail', { item: { ...item }, context: Context.FEED, thirdPartyId: item.thirdPartyId, origin })
      }
    >
      <ItemDisplayImage item={item} hideEars style={styles.picture} />
    </TouchableButton>
  );
}

/** Conversation starters are written by the service, not by a user, so this names the group instead of an author. */
function ConversationStarter({ shown: { club }, tint }: Props) {
  const { TextStyles } = useTheme().Theme;
  if (!club?.name) return null;
  return (
    <Text style={[TextStyles.regular, { color: tint }]}>
      conversation in{' '}
      <TextLink style={TextStyles.bold} onPress={() => push('ClubDetail', { club: { ...club } })}>
        {club.name}
      </TextLink>
    </Text>
  );
}

const Numbers = observer(function Numbers({ shown: { ask }, tint }: Props) {
  const { TextStyles } = useTheme().Theme;
  const views = useAskViews(ask._id);
  const votes = countVotes(ask);
  if (!views) return null;
  const seen = `${NumberHelper.abbreviateRoughly(views)} ${views === 1 ? 'view' : 'views'}`;
  return (
    <Text style={[TextStyles.unlucky, TextStyles.italic, { color: tint }]}>
      {votes ? `${NumberHelper.abbreviateRoughly(votes)} ${votes === 1 ? 'vote' : 'votes'} and ${seen}` : seen}
    </Text>
  );
});

/** Displayed in the bar once the header has collapsed. */
export const AskTitle = observer(function AskTitle({ shown, tint }: Props) {
  return shown.ask.seedy ? null : <PostOwnerTitle owner={shown.owner} tint={tint} />;
});

const styles = StyleSheet.create({
  content: {
    ...Columns.reading,
    flex: 1,
    justifyContent: 'center',
    gap: 12,
    padding: Constants.PAGE_SIDE,
    pointerEvents: 'box-none',
  },
  question: { flexDirection: 'row', alignItems: 'center', gap: POSTER_GAP, pointerEvents: 'box-none' },
  text: { flex: 1, pointerEvents: 'box-none' },
  attached: { width: POSTER_WIDTH, borderRadius: 8, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  link: { textDecorationLine: 'underline' },
  rule: { width: 78, height: 1 },
});
