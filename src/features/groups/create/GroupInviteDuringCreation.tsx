import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { Club } from '@/core/types';
import { useStable } from '@/core/useStable';
import { keepGroupCard } from '@/features/sharing/cardPicture';
import { GroupPreviewShareCard } from '@/features/sharing/components/GroupPreviewShareCard';
import { groupSharing } from '@/features/sharing/groupSharing';
import { ShareManager } from '@/features/sharing/ShareManager';
import { useOneShare } from '@/features/sharing/useOneShare';
import { closeSelf } from '@/nav/closeSelf';
import { jumpToTab, popToTop, push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { clubs } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { GRADIENTS } from './GroupNameForm';

const ORIGIN = 'Group Created Invite Screen';
const CAPTURE_DELAY_MS = 1000;
const TIP_DURATION_MS = 3000;
const HEADER = { ...NavigationHeaders.defaultHeader(), ...NavigationHeaders.initialHeader() };

export const GroupInviteDuringCreation = observer(function GroupInviteDuringCreation({
  navigation,
  route,
}: ScreenProps<'GroupInviteDuringCreation'>) {
  const club = clubs.of(route.params?.club ?? ({ _id: '' } as Club));
  const { Colors, TextStyles } = useTheme().Theme;
  const [isCopied, setCopied] = useState(false);
  const [hasTip, setTip] = useState(false);
  const [radius, setRadius] = useState<number>();
  const card = useRef<View>(null);
  const about = { club, origin: ORIGIN };

  /** Uploads a picture of the group's card for link previews. */
  const keepPicture = useStable(async () => {
    await keepGroupCard(card.current, club).catch(() => {}); // without a picture, the group can still be shared
    setRadius(16);
  });
  useEffect(() => {
    if (!club._id || club.shareImageUrl) return undefined;
    const timer = setTimeout(keepPicture, CAPTURE_DELAY_MS);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-deps -- not again when `shareImageUrl` changes
  }, [club._id, keepPicture]);

  const next = useStable(() => {
    groupEvents.trackGroupCreationNextSelected(about);
    popToTop();
    jumpToTab('Community');
    push('ClubDetail', { club: { ...club } });
  });
  useHeaderOptions(useMemo(() => ({ ...HEADER, ...NavigationHeaders.mainAction('Next', next) }), [next]));

  useEffect(() => {
    if (!hasTip) return undefined;
    const timer = setTimeout(() => setTip(false), TIP_DURATION_MS);
    return () => clearTimeout(timer);
  }, [hasTip]);

  const { run } = useOneShare({ navigation });
  const copy = () =>
    run(async () => {
      groupEvents.trackGroupCreationInviteLinkCopied(about);
      if (!(await ShareManager.copyLinkToClipboard({ club }))) return;
      setCopied(true);
      setTip(true);
    });
  const more = () =>
    run(async () => {
      groupEvents.trackGroupCreationMoreShareSelected(about);
      await groupSharing.showGroupInvite(about);
      closeSelf({ navigation, route });
    });
  const ink = { color: Colors.BLACK };
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <Text style={[TextStyles.regular, styles.middle, ink]}>Your group has been created 🙌</Text>
      {club.shareImageUrl ? (
        <ZephrinImage source={{ uri: club.shareImageUrl }} alt="" resizeMode="contain" style={styles.picture} />
      ) : (
        <View ref={card} collapsable={false} style={styles.card}>
          <GroupPreviewShareCard
            club={club}
            text={club.name}
            gradient={GRADIENTS[club.gradientName ?? ''] ?? GRADIENTS.orange}
            borderRadius={radius}
          />
        </View>
      )}
      <Text role="heading" style={[TextStyles.weightMedium, styles.title, ink]}>
        Add friends to your group!
      </Text>
      <Text style={[TextStyles.h5, styles.text, ink]}>
        Get like-minded people together to talk about your favorite{' '}
        {isScreenplayCategory(club.category) ? 'TV & Movies' : club.category}
      </Text>
      <View style={styles.center}>
        {hasTip ? (
          <View aria-live="polite" style={styles.tip}>
            <Text style={[TextStyles.small, styles.tipText]}>
              Easily share your personal link by text, email or social media.
            </Text>
          </View>
        ) : null}
        <ModalButton
          dark
          text={isCopied ? 'Copied Invite Link' : 'Copy Invite Link'}
          icon={<Image source={ZephrinImages.InviteLinkIcon} alt="" tintColor={Colors.WHITE} style={styles.icon} />}
          onPress={() => void copy()}
        />
      </View>
      <TouchableButton hitSlop={12} style={styles.more} onPress={() => void more()}>
        <Image source={ZephrinImages.ShareIcon} alt="" tintColor={Colors.PRIMARY_BLUE} style={styles.icon} />
        <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>More options</Text>
      </TouchableButton>
    </ScrollView>
  );
});

export default Object.assign(GroupInviteDuringCreation, { navigationOptions: HEADER });

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 375, alignSelf: 'center', padding: 32, gap: 16 },
  middle: { textAlign: 'center' },
  picture: { width: '100%', height: 140, borderRadius: 20 },
  card: { alignSelf: 'center' },
  title: { fontSize: 24, lineHeight: 30, marginTop: 8 },
  text: { lineHeight: 22 },
  center: { alignSelf: 'center', alignItems: 'center' },
  tip: {
    position: 'absolute',
    bottom: 50,
    width: 240,
    padding: 5,
    borderRadius: 5,
    zIndex: 1,
    backgroundColor: DefaultColors.BLACK,
    pointerEvents: 'none',
  },
  tipText: { color: DefaultColors.WHITE, textAlign: 'center' },
  icon: { width: 20, height: 20 },
  more: { alignSelf: 'center', flexDirection: 'row', gap: 10, alignItems: 'center' },
});
