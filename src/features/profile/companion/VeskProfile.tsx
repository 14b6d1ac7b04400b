import { observer } from 'mobx-react-lite';
import { useEffect, type ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { discussionEvents } from '@/analytics/events/discussions';
import { peopleEvents } from '@/analytics/events/people';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { showText } from '@/nav/copyText';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { windowEdges } from '@/platform/WindowEdges';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { VeskLogo } from '@/ui/icons/VeskLogo';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { LinkedText } from '../LinkedText';

const origin = 'Vesk Profile';

const INTRODUCTION =
  "I'm Vesk! The personal entertainment companion by Korvanta powered by AI. I'm here to help you find your next " +
  "favorite book, show, movie or podcast. I'll answer any Ask on Korvanta.";

const CONTACT = [
  'You can also reach out to me directly:',
  `✉️ Email me at ${Constants.VESK_EMAIL}`,
  '📞 or Text Me',
  '📺 Add me to your TV with the Korvanta TV app',
].join('\n');

function share() {
  peopleEvents.startedShareVeskProfile({ origin, source: 'Button' });
  const link = `${Constants.KORVANTA_APP_URL}profile/vesk`;
  const message = `Hey there! Check out Vesk on Korvanta.\nThe personal entertainment; companion powered by AI.\n${link}`;
  overlays.showShareActionSheet(
    { message },
    () => showText(message, 'This could not be shared'),
    () => peopleEvents.sharedVeskProfile({ origin }),
  );
}

function ask() {
  discussionEvents.startedAskPost({ origin, source: 'Button' });
  screens.startCreateAskSlideUp({ location: origin });
}

function Pill({ icon, text, onPress }: { icon: ReactNode; text: string; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton hitSlop={10} style={[styles.pill, { backgroundColor: Colors.BUTTON_GREY }]} onPress={onPress}>
      {icon}
      <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.semiBold, { color: Colors.WHITE }]}>
        {text}
      </Text>
    </TouchableButton>
  );
}

export const VeskProfile = observer(function VeskProfile() {
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const { veskStore } = useStores();
  useEffect(() => void veskStore.fetchVeskPhoneNumber(), [veskStore]);
  const onShare = usePressGuard(share);
  const onAsk = usePressGuard(ask);
  const text = [TextStyles.h5, styles.text];

  return (
    <ScrollView style={Layout.background} contentContainerStyle={styles.page}>
      <VeskLogo />
      <View style={styles.column}>
        <View>
          <Text role="heading" style={[TextStyles.h2, TextStyles.weightMedium]}>
            Vesk
          </Text>
          <Text style={[TextStyles.regular, TextStyles.light, { color: Colors.BLACK_65 }]}>@vesk</Text>
        </View>
        <Text style={text}>{INTRODUCTION}</Text>
        <View style={styles.pills}>
          <Pill
            text="Share"
            icon={<Image source={ZephrinImages.ShareIcon} alt="" tintColor={Colors.WHITE} style={styles.share} />}
            onPress={onShare}
          />
          <Pill text="  Ask" icon={<PlusIcon size={12} fill={Colors.WHITE} />} onPress={onAsk} />
        </View>
        <LinkedText texting={{ words: 'Text Me', number: veskStore.veskPhoneNumber }} origin={origin} style={text}>
          {CONTACT}
        </LinkedText>
      </View>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: {
    ...Columns.grid,
    flexDirection: 'row',
    gap: 16,
    padding: Constants.PAGE_SIDE,
    paddingBottom: Constants.PAGE_SIDE + windowEdges.bottom,
  },
  column: { flex: 1, gap: 16 },
  text: { lineHeight: 24 },
  pills: { flexDirection: 'row', gap: 12 },
  pill: {
    width: 89,
    height: 27,
    borderRadius: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  share: { width: 20, height: 20 },
});
