import { useEffect } from 'react';
import { Image, Platform, StyleSheet, Text } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { tvEvents } from '@/analytics/events/tv';
import { MoviesService } from '@/api/catalog/MoviesService';
import { ShowsService } from '@/api/catalog/ShowsService';
import type { Offer, WhereToWatch } from '@/api/routes/catalog';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { FullItem } from '@/core/FullItem';
import { usePressGuard } from '@/core/pressGuard';
import { showActionSheet } from '@/core/showActionSheet';
import { RokuService } from '@/features/tv/RokuService';
import { televisions } from '@/features/tv/televisions';
import { overlays } from '@/nav/overlays';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { peer } from '@/session/tv/peer';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { Section } from '../page/Section';
import { LinkRow } from './LinkRow';

interface Props {
  data: FullItem;
  category: string;
}

/** A device on which the user can watch the title, such as the phone or a TV. */
interface Place {
  label: string;
  /** The name for analytics. Defaults to `label`, which may be a name that the user chose. */
  platform?: string;
  watch(): void;
}

const SOURCE_URL = 'https://www.justwatch.com/us/';

/** Apple's review guidelines don't allow apps to mention other app stores. */
const offersHere = (offers: Offer[]) =>
  Device.isIOS() ? offers.filter(({ provider_name: name }) => name !== 'Google Play') : offers;

export function MoviesShowsWhereToWatchSection({ data, category }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const found = useLoadOnce<WhereToWatch>((done) =>
    (category === 'Movies' ? MoviesService : ShowsService).getWhereToWatch(data.thirdPartyId ?? '', done),
  );
  useEffect(() => void televisions.lookForPlayer(), []);
  const watch = usePressGuard((offer: Offer) => watchOffer(offer, { data, category }));
  const offers = Array.isArray(found?.availabilities) ? offersHere(found.availabilities) : [];
  if (!offers.length) return null;
  return (
    <Section title="Where to watch">
      <Separator />
      {offers.map((offer, at) => {
        const logo = offer.provider_format_logos?.dark;
        return (
          <LinkRow
            key={`${offer.provider_format_name}${at}`}
            label={offer.provider_format_name}
            onPress={() => void watch(offer)}
            mark={
              <ZephrinImage
                source={logo ? { uri: logo } : ZephrinImages.KorvantaPlaceholder}
                alt=""
                resizeMode="contain"
                style={styles.logo}
              />
            }
          />
        );
      })}
      <TouchableButton
        role="link"
        aria-label="Powered by JustWatch"
        style={styles.source}
        onPress={() => void links.open(SOURCE_URL)}
      >
        <Text style={[TextStyles.regular, TextStyles.weightLight, { color: Colors.BLACK_65 }]}>Powered by</Text>
        <Image
          source={ZephrinImages.JustWatchLogo}
          alt=""
          resizeMode="contain"
          tintColor={Colors.BLACK_65}
          style={styles.sourceLogo}
        />
      </TouchableButton>
    </Section>
  );
}

/** Opens a title's streaming service on the phone. If a TV or player is available, asks which device to use. */
async function watchOffer(offer: Offer, { data, category }: Props) {
  const { provider_name: service, watch_now_url: url } = offer;
  itemEvents.trackWhereToWatchClick({ streamingService: service, category, thirdPartyData: data });
  // Check the account, too. The user may have linked the TV on another device, or may have signed out on this one after
  // linking it.
  const isPaired =
    !!session.user.tvConnected || (await CacheManager.getItemWithPromise(Constants.USER_HAS_PAIRED_WITH_TV)) === true;

  const message = { type: Constants.MULTIPEER.TYPES.WATCH_URL, availability: offer, fromUser: session.userId };
  const onPhone = () => void (url && links.open(url));
  const alertNotFound = (name: string) => {
    const question = 'Is it on, and on the same Wi-Fi as your phone?';
    if (Platform.OS !== 'ios') return dialogs.alert(`${name} was not found`, question);
    // iPhones don't tell the app whether the user has denied it this access.
    dialogs.alert(`${name} was not found`, `${question} Is Korvanta allowed to use your local network?`, [
      { text: 'Open Settings', onPress: () => void links.openSettings() },
      { text: 'OK', style: 'cancel' },
    ]);
  };
  const onTv = () => {
    if (peer.isConnected || !isPaired) return void peer.sendData(message);
    televisions.look(); // finds the TV as soon as the user turns it on
    const sendToTv = () => {
      // Connecting takes several seconds.
      if (!peer.isConnected)
        overlays.showToast({ position: 'flex-start', pointerEvents: 'auto', bodyText: 'Looking for your TV…' });
      televisions.sendWhenConnected(message, () => alertNotFound('Your TV'));
    };
    dialogs.alert('Launch Korvanta', "Please launch Korvanta on your TV, then touch 'OK' below", [
      { text: 'OK', onPress: sendToTv },
      { text: 'Watch on My Phone', onPress: onPhone },
      { text: 'Cancel', style: 'cancel' },
    ]);
  };
  const onPlayer = () => {
    const notFound = session.unlessEnded(() => alertNotFound(RokuService.getDeviceName()));
    RokuService.launchSearch(offer, data, notFound);
  };

  const hasTv = peer.isConnected || (isPaired && !!service && Constants.SUPPORTED_LAUNCH_PROVIDERS[service] === true);
  const places: Place[] = [];
  if (hasTv) places.push({ label: peer.getTVDisplayPlatform(), watch: onTv });
  if (RokuService.isConnected()) places.push({ label: RokuService.getDeviceName(), platform: 'Roku', watch: onPlayer });
  if (!places.length) return onPhone();
  places.push({ label: 'My Phone', watch: onPhone });

  const options = [...places.map(({ label }) => label), 'Cancel'];
  showActionSheet({ options, title: 'Watch now on...', cancelButtonIndex: places.length }, (index) => {
    const chosen = places[index];
    if (!chosen) return;
    const { label, platform: platformName = label } = chosen;
    tvEvents.launchedTVContent({ thirdPartyData: data, serviceName: service, platformName, origin: 'Item Details' });
    chosen.watch();
  });
}

const styles = StyleSheet.create({
  logo: { width: 90, height: 44, resizeMode: 'contain' },
  source: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  sourceLogo: { width: 115, height: 22 },
});
