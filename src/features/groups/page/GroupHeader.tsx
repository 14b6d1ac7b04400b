import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Club, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { personOf } from '@/records/knownPeople';
import { checks } from '@/session/checks';
import { streamingLogos } from '@/ui/art/streamingLogos';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { useTitleSize } from '@/ui/kit/text/useTitleSize';
import { TopicView } from '@/ui/kit/TopicView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { PinnedEvent } from './PinnedEvent';
import type { GroupPage } from './useGroupPage';

/** Longer names get a smaller font size. */
const LONG_NAME_LENGTH = 40;

/** Header of a public group. */
export const GroupHeader = observer(function GroupHeader({ page }: { page: GroupPage }) {
  const { club, isOwner, origin, event } = page;
  const { TextStyles } = useTheme().Theme;
  const owner = personOf(club.owner);
  const name = club.name ?? '';
  const isLong = name.length > LONG_NAME_LENGTH;
  const size = useTitleSize(name, isLong ? { fontSize: 28, lineHeight: 34 } : { fontSize: 42, lineHeight: 50 });
  const serif = (size: number) => [
    TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, size),
    styles.white,
  ];
  return (
    <View style={styles.content}>
      {club.streamingService ? <ServiceLogo club={club} /> : <TopicView club={club} customView tagType="Group" />}
      <View role="heading" style={styles.through}>
        <ParsedHyperlinkText isOverList style={[...serif(size.fontSize), size]} hyperlinkStyle={styles.link}>
          {club.name}
        </ParsedHyperlinkText>
      </View>
      <View style={styles.rule} />
      {owner ? <OwnerLine owner={owner} origin={origin} /> : null}
      <View style={styles.row}>
        {isOwner ? (
          <HeaderButton icon={ZephrinImages.AddNewIcon} text="Invite" onPress={page.invite} />
        ) : (
          <MembershipButton page={page} />
        )}
        {club.memberCount ? (
          <TouchableButton hitSlop={8} onPress={page.showMembers}>
            <Text style={[TextStyles.h5, TextStyles.semiBold, styles.white]}>
              {club.memberCount === 1 ? '1 Member' : `${checks.abbreviateNumber(club.memberCount)} Members`}
            </Text>
          </TouchableButton>
        ) : null}
      </View>
      {event ? (
        <PinnedEvent event={event} club={club} origin={origin} canJoin onCancelled={page.reloadEvents} />
      ) : club.description ? (
        <ParsedHyperlinkText
          isOverList
          numberOfLines={6}
          style={[...serif(17), styles.text]}
          hyperlinkStyle={styles.link}
        >
          {club.description}
        </ParsedHyperlinkText>
      ) : null}
    </View>
  );
});

export function ServiceLogo({ club: { streamingService = '' } }: { club: Club }) {
  const logo = (streamingLogos() as Record<string, ImageSourcePropType>)[streamingService];
  return logo ? <ZephrinImage source={logo} alt={streamingService} style={styles.logo} /> : null;
}

const OwnerLine = ({ owner, origin }: { owner: User; origin: string }) => (
  <TouchableButton
    hitSlop={8}
    style={styles.owner}
    onPress={() => push('ProfileDetail', { userId: owner._id, origin })}
  >
    <Avatar user={owner} size={24} />
    <BadgedName user={owner} textStyle={styles.ownerName} />
  </TouchableButton>
);

export const MembershipButton = ({ page: { isMember, isMoving, joinOrLeave } }: { page: GroupPage }) => (
  <HeaderButton
    icon={isMember ? ZephrinImages.CheckIcon : undefined}
    text={isMember ? 'Joined' : 'Join'}
    isPressed={isMember}
    isBusy={isMoving}
    onPress={joinOrLeave}
  />
);

interface ButtonProps {
  icon?: ImageSourcePropType;
  text: string;
  isPressed?: boolean;
  isBusy?: boolean;
  onPress(): void;
}

export function HeaderButton({ icon, text, isPressed, isBusy, onPress }: ButtonProps) {
  const { TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-pressed={isPressed}
      aria-busy={isBusy}
      hitSlop={6}
      style={[styles.pill, isBusy && styles.busy]}
      onPress={onPress}
    >
      {icon ? <Image source={icon} alt="" tintColor={DefaultColors.WHITE} style={styles.icon} /> : null}
      <Text style={[TextStyles.h5, TextStyles.semiBold, styles.white]}>{text}</Text>
    </TouchableButton>
  );
}

const { WHITE } = DefaultColors;

const styles = StyleSheet.create({
  content: {
    ...Columns.reading,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingBottom: 20,
    gap: 12,
    pointerEvents: 'box-none',
  },
  through: { pointerEvents: 'box-none' },
  logo: { width: 94, height: 50, resizeMode: 'contain' },
  white: { color: WHITE },
  link: { color: WHITE, textDecorationLine: 'underline' },
  text: { lineHeight: 22 },
  rule: { width: 64, height: 1, backgroundColor: WHITE },
  owner: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', maxWidth: '100%', gap: 8 },
  ownerName: { color: WHITE, fontWeight: 'bold' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, pointerEvents: 'box-none' },
  pill: {
    minHeight: 34,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 17,
    borderColor: WHITE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  busy: { opacity: 0.5 },
  icon: { width: 16, height: 16 },
});
