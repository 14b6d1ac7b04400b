import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { usePressGuard } from '@/core/pressGuard';
import type { Club } from '@/core/types';
import { groupSharing } from '@/features/sharing/groupSharing';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

/** Suggests inviting friends while the owner is the only member. */
export function PrivateGroupNudgeCard({ club }: { club: Club }) {
  const [isOpen, setOpen] = useState(true);
  const { Colors, TextStyles } = useTheme().Theme;
  const origin = `Group Details Private Card | ${club.name}`;
  const thing = isScreenplayCategory(club.category) ? 'TV Shows & Movies' : club.category;
  const ink = { color: Colors.BLACK };

  const toggle = usePressGuard(() => setOpen(!isOpen));
  const share = () => {
    groupEvents.trackDidViewGroupShareTray({ club, origin });
    void groupSharing.shareGroupRichActionSheet({ club, origin });
  };
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={[TextStyles.regular, ink, styles.step]}>
          <Text style={[TextStyles.weightMedium, { color: Colors.FF7C61 }]}>Next Step:</Text> Grow your community
        </Text>
        <TouchableButton
          aria-label="Bring friends together"
          aria-expanded={isOpen}
          hitSlop={8}
          style={[styles.chevron, isOpen && styles.up]}
          onPress={() => toggle()}
        >
          <ChevronDownIcon color={Colors.BLACK} />
        </TouchableButton>
      </View>
      {isOpen ? (
        <View style={[styles.panel, { backgroundColor: Colors.F9F9F9 }]}>
          <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.weightMedium, ink]}>
            Bring friends together
          </Text>
          <Text style={[TextStyles.regular, ink]}>
            Get like-minded people together to talk about your favorite {thing}
          </Text>
          <TouchableButton
            hitSlop={6}
            style={[styles.button, { backgroundColor: Colors.WHITE, borderColor: Colors.BLACK_15 }]}
            onPress={share}
          >
            <Text style={[TextStyles.regular, TextStyles.weightMedium, ink]}>Add Friends</Text>
          </TouchableButton>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...Columns.reading, paddingHorizontal: Constants.FEED_SIDE, paddingBottom: 8 },
  head: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  step: { flex: 1 },
  chevron: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  up: { transform: [{ rotate: '180deg' }] },
  panel: { padding: 16, gap: 8, borderRadius: 12 },
  button: {
    alignSelf: 'flex-start',
    height: 32,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 32,
    justifyContent: 'center',
  },
});
