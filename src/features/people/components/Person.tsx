import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import type { SuggestedUser, User } from '@/core/types';
import { people } from '@/records/tables';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { useFollowing } from '../useFollowing';

const { NONE, LIST, USER } = Constants.CHECK_TYPE;
type CheckType = (typeof Constants.CHECK_TYPE)[keyof typeof Constants.CHECK_TYPE];

export interface PersonProps {
  person: SuggestedUser;
  /** The action of the row's button: follow, invite, unblock or none. */
  checkType?: CheckType;
  /** Whether the person is invited or unblocked. Not used for following. */
  checked?: boolean;
  checkColor?: string;
  /** Replaces the button's default action, which is to follow. */
  onCheck?: () => void;
  onPress?: () => void;
  showSuggestedReason?: boolean;
  /** Replaces the button with one that attaches the person to an event. */
  attaching?: { isAttached: boolean; onToggle(): void };
  /** For suggestions while typing a mention: shows the button only for people whom the user follows. */
  forMentions?: boolean;
  /** The typed text, including "@". A matching handle is shown in italics. */
  activeMention?: string;
  avatarSize?: number;
  nameSize?: StyleProp<TextStyle>;
  origin?: string;
  quiz?: object | null;
  inBulk?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Fixed height of a row, so that lists don't need to measure it. */
export const PERSON_HEIGHT = 77;

export const Person = observer(function Person(props: PersonProps) {
  const { checkType = USER, showSuggestedReason, attaching, activeMention = '', avatarSize = 45, onPress } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const person: SuggestedUser = people.of(props.person);
  const { handle } = person;
  const reason = showSuggestedReason && hasReason(person) ? <Reason person={person} /> : null;
  const isTyped = activeMention.length > 1 && activeMention.slice(1).toLowerCase() === handle?.toLowerCase();
  const isFixed = checkType === NONE || person._id === session.userId || person._id === Constants.VESK_ID;

  const who = (
    <>
      <Avatar user={person} size={avatarSize} />
      <View style={styles.words}>
        <BadgedName
          user={person}
          limitLines={reason ? 1 : 2}
          textStyle={[TextStyles.regular, props.nameSize, TextStyles.bold]}
          verifiedBadgeStyle={styles.badge}
        />
        {handle ? (
          <Text
            allowFontScaling={false}
            numberOfLines={1}
            style={[TextStyles.small, { color: Colors.BLACK_50 }, isTyped && TextStyles.italic]}
          >
            @{handle}
          </Text>
        ) : null}
        {reason}
      </View>
    </>
  );
  return (
    <View style={[styles.row, props.style]}>
      {onPress ? (
        <TouchableButton activeOpacity={0.7} style={styles.who} onPress={onPress}>
          {who}
        </TouchableButton>
      ) : (
        <View style={styles.who}>{who}</View>
      )}
      {attaching ? (
        <Attach person={person} {...attaching} />
      ) : isFixed ? null : (
        <Check {...props} person={person} checkType={checkType} />
      )}
    </View>
  );
});

const Check = observer(function Check(props: PersonProps & { checkType: CheckType }) {
  const { person, checkType, checked = false, checkColor, onCheck, forMentions, origin, quiz, inBulk } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { isFollowed, isAsked, isBusy, text, press } = useFollowing(person, { origin, quiz, inBulk });
  if (forMentions && !isFollowed) return null;

  const follows = checkType === USER;
  const label = follows ? text : checkType === LIST ? (checked ? 'Invited' : 'Invite') : checked ? '' : 'Unblock';
  const isDone = follows ? isFollowed || isAsked : checked;
  if (!label) return null;
  return (
    <TouchableButton
      aria-label={`${label} ${getFullName(person)}`.trim()}
      aria-busy={isBusy}
      disabled={follows && isAsked}
      style={styles.check}
      onPress={onCheck ?? press}
    >
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[TextStyles.regular, { color: isDone ? Colors.MEDIUM_GREY : (checkColor ?? Colors.PRIMARY_BLUE) }]}
      >
        {label}
      </Text>
    </TouchableButton>
  );
});

function Attach({ person, isAttached, onToggle }: NonNullable<PersonProps['attaching']> & { person: User }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const label = isAttached ? 'Remove' : 'Add';
  const color = isAttached ? Colors.RED : Colors.PRIMARY_BLUE;
  const toggle = usePressGuard(onToggle);
  return (
    <TouchableButton
      aria-label={`${label} ${getFullName(person)}`.trim()}
      style={styles.attach}
      onPress={() => toggle()}
    >
      {isAttached ? null : <Image source={ZephrinImages.PlusButtonIcon} alt="" tintColor={color} style={styles.plus} />}
      <Text allowFontScaling={false} style={[TextStyles.regular, { color }]}>
        {label}
      </Text>
    </TouchableButton>
  );
}

/** Returns whether the record says why the person is suggested. People found by name have no reason. */
const hasReason = ({ type, category, reasonUsers }: SuggestedUser) =>
  type === 'network' ? !!reasonUsers?.length : type === 'interest' && !!category;

function Reason({ person }: { person: SuggestedUser }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { type, category, reasonUsers = [] } = person;
  const [first, ...others] = reasonUsers;
  const line = (icon: ReactNode, words: string, name: string, end: string) => (
    <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.small, { color: Colors.BLACK_80 }]}>
      {icon}
      {words}
      <Text style={TextStyles.bold}>{name}</Text>
      {end}
    </Text>
  );
  if (type === 'network' && first) {
    const end = others.length ? ` and ${others.length} more people you follow.` : '.';
    const icon = <Glyph name="person" size={12} color={Colors.PRIMARY_BLUE} />;
    return line(icon, ' Followed by ', getFullName(first), end);
  }
  if (type === 'interest' && category) {
    return line(<Glyph name="heart" size={11} color={Colors.PRIMARY_BLUE} />, ' Has similar tastes in ', category, '.');
  }
  return null;
}

const styles = StyleSheet.create({
  row: { height: PERSON_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingLeft: 20 },
  who: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 8 },
  words: { flex: 1, gap: 2 },
  badge: { width: 12, height: 12 },
  check: { minWidth: 80, height: '100%', alignItems: 'flex-end', justifyContent: 'center', paddingRight: 20 },
  attach: { minWidth: 80, height: '100%', alignItems: 'center', justifyContent: 'center', gap: 2, paddingRight: 12 },
  plus: { width: 28, height: 28 },
});
