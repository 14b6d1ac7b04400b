import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { personOf } from '@/records/knownPeople';
import { checks } from '@/session/checks';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { GroupBackground } from './GroupBackground';
import { HeaderButton, MembershipButton, ServiceLogo } from './GroupHeader';
import { PinnedEvent } from './PinnedEvent';
import type { GroupPage } from './useGroupPage';

const FACE_COUNT = 3;
const FACE_SIZE = 44;
const FACE_STEP = 35;

export const PrivateHeader = observer(function PrivateHeader({ page }: { page: GroupPage }) {
  const { club, isOwner, mayRead, members, origin, params, event } = page;
  const { TextStyles } = useTheme().Theme;
  const owner = personOf(club.owner);
  const others = mayRead ? members.rows.filter(({ _id }) => _id !== owner?._id) : [];
  const faces = [owner, ...others].filter((user): user is User => !!user).slice(0, FACE_COUNT);
  const count = club.memberCount;
  return (
    <View style={styles.header}>
      <GroupBackground club={club} color={params.headerBackgroundColor} />
      <View style={styles.content}>
        {club.streamingService ? <ServiceLogo club={club} /> : null}
        <View role="heading">
          <ParsedHyperlinkText
            style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 28), styles.name]}
            hyperlinkStyle={styles.link}
          >
            {club.name}
          </ParsedHyperlinkText>
        </View>
        {isOwner ? null : (
          <View style={styles.row}>
            <MembershipButton page={page} />
          </View>
        )}
        <View style={styles.row}>
          <TouchableButton
            aria-label={`${count === 1 ? '1 member' : `${count ?? 0} members`}, show them`}
            disabled={!mayRead}
            style={styles.members}
            onPress={page.showMembers}
          >
            <View style={{ width: FACE_SIZE + (FACE_COUNT - 1) * FACE_STEP, height: FACE_SIZE }}>
              {Array.from({ length: FACE_COUNT }, (_, at) => (
                <View key={at} style={[styles.face, { left: at * FACE_STEP, zIndex: FACE_COUNT - at }]}>
                  {faces[at] ? (
                    <Avatar user={faces[at]} size={FACE_SIZE} />
                  ) : (
                    <Image source={ZephrinImages.UserCoinAdd} alt="" style={styles.coin} />
                  )}
                </View>
              ))}
            </View>
            {count ? (
              <>
                <Text style={[TextStyles.h5, TextStyles.semiBold, styles.white]}>
                  {count === 1 ? '1' : checks.abbreviateNumber(count)}
                </Text>
                <Image source={ZephrinImages.CaretRight} alt="" tintColor={DefaultColors.WHITE} style={styles.caret} />
              </>
            ) : null}
          </TouchableButton>
          {mayRead ? <HeaderButton icon={ZephrinImages.AddNewIcon} text="Invite" onPress={page.invite} /> : null}
        </View>
        {event ? <PinnedEvent event={event} club={club} origin={origin} onCancelled={page.reloadEvents} /> : null}
      </View>
    </View>
  );
});

const { WHITE } = DefaultColors;

const styles = StyleSheet.create({
  header: { marginBottom: 8 },
  content: { ...Columns.reading, padding: Constants.PAGE_SIDE, gap: 14 },
  name: { color: WHITE, lineHeight: 34 },
  link: { color: WHITE, textDecorationLine: 'underline' },
  white: { color: WHITE },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  members: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  face: { position: 'absolute', top: 0 },
  coin: { width: FACE_SIZE, height: FACE_SIZE },
  caret: { width: 20, height: 20 },
});
