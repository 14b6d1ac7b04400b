import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { CastMember } from '@/api/items/itemLookups';
import { ItemService } from '@/api/ItemService';
import { usePressGuard } from '@/core/pressGuard';
import { createScreenCheck, push } from '@/nav/navigationRef';
import { settings } from '@/platform/settings';
import { settle } from '@/platform/settle';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

const headShot = (imdbId: string) => `${settings.HOST}/headshots/${encodeURIComponent(imdbId)}/default.jpg`;

/** Maximum time to wait for an actor's other titles before opening the page that lists them. */
const MAX_WAIT_MS = 500;

/** The cast. Actors with an IMDb id link to their other titles. */
export function Starring({ cast = [] }: { cast?: CastMember[] }) {
  const { TextStyles } = useTheme().Theme;
  const open = usePressGuard(async ({ imdbId, name, type: role = 'actor' }: CastMember) => {
    const isSameScreen = createScreenCheck();
    const items = await settle(() => ItemService.getItemsForImdbIdAndRole(imdbId, role), undefined, MAX_WAIT_MS);
    const title = `More with ${name}`;
    // If the titles took too long, the page loads them itself while displaying a loader.
    if (isSameScreen()) push('BundledItemsView', { items, imdbId, role, title, origin: 'cast', renderBasicItem: true });
  });
  if (!cast.length) return null;
  return (
    <View style={styles.people}>
      <Text style={TextStyles.regular}>Starring</Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {cast.map((member, at) => (
          <TouchableButton
            key={`${member.name}${at}`}
            disabled={!member.imdbId}
            style={styles.person}
            onPress={() => void open(member)}
          >
            <HeadShot imdbId={member.imdbId} />
            <Text numberOfLines={2} style={[TextStyles.small, TextStyles.center, styles.name]}>
              {member.name}
            </Text>
          </TouchableButton>
        ))}
      </ScrollView>
    </View>
  );
}

function HeadShot({ imdbId }: { imdbId: string }) {
  const { Colors } = useTheme().Theme;
  const source = imdbId ? { uri: headShot(imdbId) } : ZephrinImages.KorvantaPlaceholder;
  return (
    <ZephrinImage
      source={source}
      defaultSource={ZephrinImages.KorvantaPlaceholder}
      alt=""
      style={[styles.picture, { borderColor: Colors.BLACK_50 }]}
    />
  );
}

const styles = StyleSheet.create({
  people: { marginTop: 20, gap: 15 },
  strip: { gap: 5 },
  person: { width: 80, alignItems: 'center', gap: 3 },
  picture: { width: 60, height: 60, borderRadius: 30, borderWidth: 1, overflow: 'hidden', resizeMode: 'cover' },
  name: { lineHeight: 15 },
});
