import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { Device } from '@/core/Device';
import { NumberHelper } from '@/core/NumberHelper';
import { getFullName } from '@/core/personNames';
import type { Suggestion, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { suggesterOf, voterIdsOf, votersOf } from '@/records/knownPeople';
import { suggestions } from '@/records/tables';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const AVATAR_SIZE = 24;
const OVERLAP = 8;
/** Width that the avatars must leave free for the text next to them. */
const FREE_WIDTH = 30;

export const Suggested = observer(function Suggested(props: {
  suggestion: Suggestion;
  textStyle?: StyleProp<TextStyle>;
}) {
  const suggestion = suggestions.of(props.suggestion);
  const { Colors, TextStyles } = useTheme().Theme;
  const [maxAvatars, setMaxAvatars] = useState<number>();
  const { suggester: first, others } = suggesterOf(suggestion);
  const ids = voterIdsOf(suggestion);
  const people = [...(first ? [first] : []), ...votersOf(suggestion).filter(({ _id }) => _id !== first?._id)];
  const isMe = !!first && first._id === session.userId;

  const openLikes = () => push('Likes', { likes: ids, title: 'Recommended by' });
  const name = isMe ? 'you' : first?.firstName || getFullName(first ?? {}) || 'somebody';
  const line = [TextStyles.small, styles.text, { color: Colors.BLACK }, props.textStyle];
  const strong = TextStyles.weightBold;
  const words = (
    <>
      {'Suggested by '}
      <Text style={strong}>{name}</Text>
      {others > 0 ? (
        <>
          {' and upvoted by '}
          <Text style={strong}>{`${NumberHelper.abbreviateNumber(others)} ${others === 1 ? 'other' : 'others'}`}</Text>
        </>
      ) : null}
    </>
  );
  const open = isMe || !first ? null : others > 0 ? openLikes : () => push('ProfileDetail', { userId: first._id });

  return (
    <View
      style={styles.line}
      onLayout={({ nativeEvent: { layout } }) => {
        // The first layout of a hidden page has no width.
        if (layout.width)
          setMaxAvatars((known) => known ?? Math.floor((layout.width - FREE_WIDTH) / (AVATAR_SIZE - OVERLAP)) - 1);
      }}
    >
      <TouchableButton
        aria-label={`Recommended by ${Math.max(ids.length, 1)}`}
        disabled={!ids.length}
        hitSlop={8}
        style={styles.people}
        onPress={openLikes}
      >
        {people
          .slice(0, Math.max(1, Math.min(maxAvatars ?? Infinity, Device.isSmallerScreen() ? 3 : 4)))
          .map((person, at) => (
            <Ring key={person._id} person={person} at={at} />
          ))}
      </TouchableButton>
      {open ? (
        <TextLink numberOfLines={2} style={line} onPress={open}>
          {words}
        </TextLink>
      ) : (
        <Text allowFontScaling={false} numberOfLines={2} style={line}>
          {words}
        </Text>
      )}
    </View>
  );
});

function Ring({ person, at }: { person: User; at: number }) {
  const { Colors } = useTheme().Theme;
  const avatar = <Avatar user={person} size={AVATAR_SIZE} />;
  const place = { zIndex: -at, marginLeft: at ? -OVERLAP : 0 };
  if (at) return <View style={[styles.ring, styles.grey, place, { borderColor: Colors.E5E5EA }]}>{avatar}</View>;
  if (checks.isVesk(person._id)) return <View style={place}>{avatar}</View>;
  return (
    <Gradient
      colors={[DefaultColors.FF7FC9, DefaultColors.PERSIMMON]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[styles.ring, place]}
    >
      {avatar}
    </Gradient>
  );
}

const styles = StyleSheet.create({
  line: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  people: { flexDirection: 'row', alignItems: 'center' },
  ring: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  grey: { width: 26, height: 26, borderWidth: 1 },
  text: { flexShrink: 1, opacity: 0.7 },
});
