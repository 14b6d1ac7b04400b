import { StyleSheet, Text } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { FollowersOnly } from '@/features/sharing/FollowersOnly';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { clubs } from '@/records/tables';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { RatingHelper } from '../RatingHelper';
import { TipComposer } from './TipComposer';
import { useTip } from './useTip';

const HEADER = NavigationHeaders.shadowHeader('New Post');

/** Posts an item, with an optional review. */
export function AddRecommendationTip({ navigation, route }: ScreenProps<'AddRecommendationTip'>) {
  const { item = {}, origin = 'Unknown', clubId, refreshGroup } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;

  const { text, setText, ...composer } = useTip({
    item,
    club: clubId,
    origin,
    place: 'New Post',
    header: HEADER,
    action: 'Post',
    doing: 'recommending',
    onStored() {
      OnboardingManager.checkRecommendStatus();
      RatingHelper.recommendCount += 1;
      RatingHelper.promptRateIfNeeded({ recommendCount: RatingHelper.recommendCount });
      // Also closes the screen on which the user selected the item.
      closeSelf({ navigation, route }, 2);
    },
    onPosted: () => itemEvents.tippedOnItem({ item: item as object, origin }),
    // Emit the event only now, so that the group's page loads the post with its text.
    onSettled(own) {
      if (refreshGroup || clubId) EventEmitterManager.emit(null, EVENTS.SUBMITTED_CLUB_POST, own);
    },
  });

  return (
    <TipComposer item={item} placeholder="Add a review..." {...composer} text={text} onChangeText={setText}>
      {(isFocused) => (
        <>
          {isFocused ? null : (
            <Text style={[TextStyles.regular, styles.optional, { color: Colors['8E8E93'] }]}>(Optional)</Text>
          )}
          {clubId ? (
            <FollowersOnly
              shared={{ owner: session.user, club: clubs.get(clubId) }}
              act="see what you post"
              style={styles.note}
            />
          ) : null}
        </>
      )}
    </TipComposer>
  );
}
AddRecommendationTip.navigationOptions = HEADER;

export default AddRecommendationTip;

const styles = StyleSheet.create({ optional: { marginTop: 4 }, note: { marginTop: 12, textAlign: 'left' } });
