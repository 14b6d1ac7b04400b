import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { recordOf } from '@/core/refs';
import type { List } from '@/core/types';
import { gameOf } from '@/features/arcade/Games';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { settings } from '@/platform/settings';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { GroupTray } from './GroupTray';
import { ItemTray } from './ItemTray';
import { PollShareCard } from './PollShareCard';
import { ServicePicture } from './ServicePicture';
import { ShareTray } from './ShareTray';

const POSTERS = 3;
const gamePicture = (title: string) => `${settings.HOST}/pictures/share/horizontal/${encodeURIComponent(title)}.png`;

function Tray({ navigation, route }: ScreenProps<'CoreActionShareTray'>) {
  const { item, list, ask, club, game, gameData, picture, origin } = route.params ?? {};
  const screen = { navigation, route };
  const isEmpty = !(item || list || ask || club || game);
  useEffect(() => {
    if (isEmpty) closeSelf({ navigation, route });
  }, [isEmpty, navigation, route]);

  // Nonmembers can't open posts in a private group, so share an invitation to the group instead.
  const group = recordOf((ask ?? list)?.club);
  if (group?.isPrivate) return <GroupTray {...screen} club={group} />;
  if (ask) {
    return (
      <ShareTray {...screen} word={ask.poll ? 'Poll' : 'Ask'} shared={{ ask, origin }}>
        {ask.poll ? <PollShareCard ask={ask} /> : <ServicePicture ask={ask} />}
      </ShareTray>
    );
  }
  if (list) {
    return (
      <ShareTray {...screen} word={list.live ? 'Live List' : 'List'} shared={{ list, origin }}>
        {list.live ? <LiveList list={list} /> : <ServicePicture list={list} />}
      </ShareTray>
    );
  }
  if (club) return <GroupTray {...screen} club={club} />;
  if (game) {
    const title = gameOf(game)?.title ?? 'Game';
    return (
      <ShareTray {...screen} word={title} shared={{ game, gameData, origin }}>
        <ZephrinImage source={{ uri: picture ?? gamePicture(title) }} alt="" resizeMode="cover" style={styles.game} />
      </ShareTray>
    );
  }
  return item ? <ItemTray {...screen} item={item} /> : null;
}

/** The preview of a live list, which changes too often for a picture from the server. */
function LiveList({ list }: { list: List }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.list}>
      <View style={styles.posters}>
        {list.items?.slice(0, POSTERS).map((item, at) => (
          <View key={at} style={styles.poster}>
            <ItemDisplayImage item={item} hideEars />
          </View>
        ))}
      </View>
      <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold, TextStyles.center]}>
        {list.title}
      </Text>
    </View>
  );
}

export const CoreActionShareTray = withModalBehavior(Tray);
export default CoreActionShareTray;

const styles = StyleSheet.create({
  game: { width: 342, height: 176, borderRadius: 8 },
  list: { width: 342, gap: 16 },
  posters: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  poster: { width: 98, height: 147, borderRadius: 4, overflow: 'hidden' },
});
