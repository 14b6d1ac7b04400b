import { StyleSheet, Text } from 'react-native';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { getFullName } from '@/core/personNames';
import type { Item, User } from '@/core/types';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { TileSection } from './TileSection';

export function VipSightingsSection({ item }: { item: Item }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { thirdPartyId = '', categories } = item;
  const found = useLoadOnce<User[]>((done) =>
    ItemService.getVipSightingsForItem(categories?.[0] ?? 'Unknown', thirdPartyId, (error, users) => {
      done(error, users);
      const id = String(thirdPartyId);
      if (users?.length) EventEmitterManager.emit(id, Constants.ITEM_EVENTS.SHOW_CREATIVE_LICENSE, id);
    }),
  );
  return (
    <TileSection
      title="Celebrity sightings"
      more="Show more celebrities"
      rows={found}
      keyOf={({ _id }) => _id}
      tile={(user) => (
        <>
          <ZephrinImage
            source={user.profileImageURL ? { uri: user.profileImageURL } : ZephrinImages.KorvantaPlaceholder}
            alt=""
            style={[styles.picture, { backgroundColor: Colors.BLACK_08 }]}
          />
          <Text style={[TextStyles.regular, TextStyles.bold, TextStyles.center, styles.name]}>{getFullName(user)}</Text>
        </>
      )}
    />
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 1, resizeMode: 'cover' },
  name: { marginTop: 8, lineHeight: 18 },
});
