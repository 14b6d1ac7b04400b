import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import type { Club } from '@/core/types';
import { useStable } from '@/core/useStable';
import { session } from '@/session/session';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { wholePicture } from '@/ui/theme/wholePicture';

/** Gives users time to read the page before it changes. */
const MIN_WAIT_MS = 3000;
const OVERLAYS: Record<string, typeof ZephrinImages.MemberOverlayBooks> = {
  Books: ZephrinImages.MemberOverlayBooks,
  Podcasts: ZephrinImages.MemberOverlayPodcasts,
};

interface Outcome {
  title: string;
  text?: string;
  action: string;
  onAction(): void;
}

interface Props {
  group: Partial<Pick<Club, 'name' | 'category' | 'backgroundImage'>>;
  waiting: string;
  done: Outcome;
  failed: Outcome;
  /** Text below the group's card. */
  invitation?: string;
  /** Sends the request that the page waits for. Called once. Must resolve to whether the request succeeded. */
  work(): Promise<boolean>;
}

export function WaitingPage({ group, waiting, done, failed, invitation, work }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { top, bottom } = useSafeAreaInsets();
  const window = useWindowDimensions();
  const [isGood, setGood] = useState<boolean>();
  const begin = useStable(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOpen = true;
    void work().then((went) => {
      if (isOpen) timer = setTimeout(() => setGood(went), MIN_WAIT_MS);
    });
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  });
  useEffect(begin, [begin]);

  const outcome = isGood === undefined ? null : isGood ? done : failed;
  const width = Math.min(window.width, 420) * 0.85;
  const white = { color: DefaultColors.WHITE };
  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingTop: 20 + top, paddingBottom: 20 + bottom }]}
    >
      <Text role="heading" aria-live="polite" style={[TextStyles.semiBold, styles.title, { color: Colors.BLACK }]}>
        {outcome?.title ?? waiting}
      </Text>
      <View style={[styles.card, { width, height: width * 0.5 }]}>
        <ZephrinImage
          source={group.backgroundImage ? { uri: group.backgroundImage } : ZephrinImages.PlaceholderCard}
          alt=""
          resizeMode="cover"
          style={styles.all}
        />
        <Image
          source={OVERLAYS[group.category ?? ''] ?? ZephrinImages.MemberOverlayMovies}
          alt=""
          resizeMode="cover"
          style={styles.all}
        />
        {group.backgroundImage ? <View style={[styles.all, styles.shade]} /> : null}
        <View style={styles.owner}>
          <Avatar user={session.user} size={40} />
          <Text numberOfLines={1} style={[TextStyles.h5, styles.name, white]}>
            {getFullName(session.user)}
          </Text>
        </View>
        <Text numberOfLines={2} style={[TextStyles.semiBold, styles.group, white]}>
          {group.name}
        </Text>
      </View>
      {invitation ? <Text style={[TextStyles.h4, styles.text, { color: Colors.BLACK }]}>{invitation}</Text> : null}
      {outcome ? (
        <>
          {outcome.text ? (
            <Text style={[TextStyles.h4, styles.text, { color: Colors.BLACK }]}>{outcome.text}</Text>
          ) : null}
          <ModalButton dark minWidth={220} text={outcome.action} onPress={outcome.onAction} />
        </>
      ) : (
        <LoaderAnimation style={styles.loader} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    paddingHorizontal: Constants.PAGE_SIDE,
  },
  title: { fontSize: 24, lineHeight: 30, textAlign: 'center' },
  card: { borderRadius: 26, overflow: 'hidden' },
  all: wholePicture,
  // Keeps the white text readable on bright pictures.
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 },
  name: { flexShrink: 1 },
  group: { position: 'absolute', left: 16, bottom: '20%', width: '85%', fontSize: 20, lineHeight: 24 },
  text: { maxWidth: 420, lineHeight: 26, textAlign: 'center' },
  loader: { width: 80, height: 80 },
});
