import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { AskWords } from '@/features/asks/components/AskWords';
import { shownAsk } from '@/features/asks/components/shownAsk';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { Gradient } from '@/platform/Gradient';
import { Avatar } from '@/ui/kit/Avatar';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { PromptSheet } from './PromptSheet';

const POSTER = 83;

/** Welcomes the user to a private group and shows them a conversation starter. */
function Starter({ navigation, route }: ScreenProps<'PrivateGroupPromptModal'>) {
  const { ask, club, origin } = route.params ?? {};
  const isTold = useRef(false);
  const [gradient] = useState(() => {
    const all = DefaultColors.ASK_GRADIENTS;
    return all[Math.floor(Math.random() * all.length)]!;
  });
  if (!ask || !club) return null;
  const { owner, text } = shownAsk(ask);
  const attachment = ask.attachment;
  const label = isScreenplayCategory(club.category) ? 'TV & Movies' : club.category;

  const close = () => {
    OnboardingManager.setPrivateGroupPromptComplete({ club });
    closeSelf({ navigation, route });
  };
  const answer = () => {
    close();
    groupEvents.trackPrivateGroupPromptCta({ event: 'Tapped Private Group Prompt' });
    push('PrivatePostDetail', { ask, origin, headerBackgroundGradient: gradient });
  };
  const later = () => {
    close();
    groupEvents.trackPrivateGroupPromptModalViewed({ dismissed: true });
  };
  return (
    <PromptSheet
      top={<Avatar user={owner} size={72} />}
      title="Welcome to the group!"
      text="Here’s a quick conversation starter to kick things off!"
      action={`Add ${label}`}
      onAction={answer}
      onLater={later}
      onClose={() => closeSelf({ navigation, route })}
      onLayout={() => {
        if (!isTold.current) groupEvents.trackPrivateGroupPromptModalViewed({ viewed: true });
        isTold.current = true;
      }}
    >
      <Gradient colors={gradient} start={{ x: 0, y: 0 }} end={{ x: 1.1, y: 1.1 }} style={styles.card}>
        <View style={styles.words}>
          <AskWords size={20} lines={4} maxLength={118}>
            {text}
          </AskWords>
        </View>
        {attachment?._id ? (
          <View style={[styles.poster, { height: POSTER * (Constants.ITEM_IMAGE_SCALING[club.category ?? ''] ?? 1) }]}>
            <ItemDisplayImage item={attachment} hideEars />
          </View>
        ) : null}
      </Gradient>
    </PromptSheet>
  );
}

export const PrivateGroupPromptModal = withModalBehavior(Starter);
export default PrivateGroupPromptModal;

const styles = StyleSheet.create({
  card: {
    width: '100%',
    minHeight: 87,
    padding: 16,
    borderRadius: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  words: { flex: 1 },
  poster: { width: POSTER, borderRadius: 4, overflow: 'hidden' },
});
