import { observer } from 'mobx-react-lite';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { NumberHelper } from '@/core/NumberHelper';
import { getFullName } from '@/core/personNames';
import { push } from '@/nav/navigationRef';
import { links } from '@/platform/links';
import { countVotes } from '@/records/suggestions';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';
import type { ShownAsk } from '../components/shownAsk';
import { useAskViews } from '../useAskViews';

const { ASK_TEXT_SMALL, ASK_TEXT_MED } = Constants.STRING_LENGTHS;
const { PUBLISHER, VIP } = Constants.USER_STATUS;
const LONGEST_LINK = 30;

/** A short question stands in large letters. */
const sizeOf = ({ length }: string) => {
  if (length <= ASK_TEXT_SMALL) return { size: 42, lineHeight: 44 };
  return length <= ASK_TEXT_MED ? { size: 32, lineHeight: 36 } : { size: 22, lineHeight: 26 };
};

const isPublisher = ({ owner }: ShownAsk) =>
  owner?.status === PUBLISHER || (owner?.status === VIP && owner.hidden === true);

interface Props {
  shown: ShownAsk;
  tint: string;
}

/** The question in its colours, who asks it and how many have seen it. */
export const AskHeader = observer(function AskHeader({ shown, tint }: Props) {
  const { ask, text } = shown;
  const { TextStyles } = useTheme().Theme;
  const { size, lineHeight } = sizeOf(text);
  const color = { color: tint };
  return (
    <View style={styles.content}>
      {ask.open === false ? (
        <Text style={[TextStyles.regular, TextStyles.semiBold, color]}>Request has ended</Text>
      ) : null}
      {/* A drag on it scrolls the list beneath; on phones of one kind its links would stand in the way. */}
      <View style={{ pointerEvents: Platform.OS === 'ios' ? 'none' : 'box-none' }}>
        <ParsedHyperlinkText
          style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, size), { lineHeight }, color]}
          hyperlinkStyle={[styles.link, color]}
        >
          {text}
        </ParsedHyperlinkText>
      </View>
      <View style={[styles.rule, { backgroundColor: tint }]} />
      <Owner shown={shown} tint={tint} />
      <Figures {...{ shown, tint }} />
    </View>
  );
});

function Owner({ shown, tint }: Props) {
  const { owner, club, ask } = shown;
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.regular, { color: tint }];
  const bold = [text, TextStyles.bold];
  const address = typeof ask.url === 'string' ? ask.url : '';

  if (isPublisher(shown)) {
    return (
      <View>
        <Text style={text}>
          Collected from <Text style={bold}>{getFullName(owner ?? {})}</Text>
        </Text>
        {address ? (
          <TextLink
            style={[text, styles.link]}
            onPress={() => void (address.startsWith('https://') && links.open(address))}
          >
            {address.length > LONGEST_LINK ? `${address.slice(0, LONGEST_LINK)}...` : address}
          </TextLink>
        ) : null}
      </View>
    );
  }
  if (!owner) return null;
  return (
    <View style={styles.owner}>
      <Avatar user={owner} size={24} enableDefaultOnPress />
      <BadgedName user={owner} enableDefaultOnPress textStyle={bold} />
      {club?.name ? (
        <Text numberOfLines={1} style={[text, styles.club]}>
          in{' '}
          <TextLink style={bold} onPress={() => push('ClubDetail', { club: { ...club } })}>
            {club.name}
          </TextLink>
        </Text>
      ) : null}
    </View>
  );
}

/** Large numbers are told without their decimals. */
const short = (count: number) => {
  let text = '';
  NumberHelper.abbreviateNumber(count, (value, suffix) => {
    text = `${count > 9999 ? Math.round(Number(value)) : value}${suffix}`;
  });
  return text;
};

const Figures = observer(function Figures({ shown: { ask }, tint }: Props) {
  const { TextStyles } = useTheme().Theme;
  const views = useAskViews(ask._id);
  const votes = countVotes(ask);
  if (!views) return null;
  const seen = `${short(views)} ${views === 1 ? 'view' : 'views'}`;
  return (
    <Text style={[TextStyles.unlucky, TextStyles.italic, { color: tint }]}>
      {votes ? `${short(votes)} ${votes === 1 ? 'vote' : 'votes'} and ${seen}` : seen}
    </Text>
  );
});

/** What the bar says once the question has gone. */
export const AskTitle = observer(function AskTitle({ shown, tint }: Props) {
  const { TextStyles } = useTheme().Theme;
  const name = getFullName(shown.owner ?? {});
  if (!name) return null;
  return (
    <View style={styles.owner}>
      {isPublisher(shown) ? null : <Avatar user={shown.owner} size={24} />}
      <Text numberOfLines={1} style={[TextStyles.regular, { color: tint }]}>
        {isPublisher(shown) ? 'From ' : ''}
        <Text style={TextStyles.bold}>{name}</Text>
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  content: {
    flex: 1,
    justifyContent: 'center',
    gap: 12,
    padding: 20,
    width: '100%',
    maxWidth: 760,
    alignSelf: 'center',
    pointerEvents: 'box-none',
  },
  link: { textDecorationLine: 'underline' },
  rule: { width: 78, height: 1 },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  club: { flexShrink: 1 },
});
