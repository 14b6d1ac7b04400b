import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { push } from '@/app/nav/navigationRef';
import { traits } from '@/core/lists/traits';
import { getFullName } from '@/core/personNames';
import type { List, User } from '@/core/types';
import { pictures } from '@/platform/pictures';
import { StreamingServiceHelper } from '@/tv/streaming/StreamingServiceHelper';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { BadgedName } from '@/ui/kit/BadgedName';
import { TextLink } from '@/ui/kit/text/TextLink';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { traitsOf, type Collection } from './collection';

interface Logo {
  source: ImageSourcePropType;
  width: number;
  height: number;
}

const HIGH = 32;
const LOW = 16;

function logoOf({ logo, owner, reasonType, streamingService }: Collection): [unknown, number] {
  if (logo) return [logo, HIGH];
  const publisher = typeof owner === 'object' ? (owner as User & { logo?: string }) : undefined;
  if (traits.isPublisherList({ owner } as List) && publisher?.logo) return [publisher.logo, HIGH];
  const service = reasonType === 'streaming' && StreamingServiceHelper.getOverlayLogoForService(streamingService);
  return [service, typeof service === 'string' ? LOW : HIGH];
}

/** The mark of whoever is behind the list, in its own proportions. Nothing while it can't be read. */
function useLogo(list: Collection) {
  const [[source, highest]] = useState(() => logoOf(list));
  const [logo, setLogo] = useState<Logo>();
  useEffect(() => {
    let isOpen = true;
    const show = (picture: ImageSourcePropType, size: { width: number; height: number }) => {
      const scale = Math.min(1, highest / size.height);
      if (isOpen) setLogo({ source: picture, width: size.width * scale, height: size.height * scale });
    };
    if (typeof source === 'string') {
      pictures.size(source).then(
        (size) => show({ uri: source }, size),
        () => {}, // the name stands there instead
      );
    } else if (source) show(source as ImageSourcePropType, source as Logo);
    return () => void (isOpen = false);
  }, [source, highest]);
  return logo;
}

/** Whose list it is: a logo or a name, or that the app made it for the user. */
export function ListByline({ list, origin }: { list: Collection; origin: string }) {
  const { TextStyles } = useTheme().Theme;
  const logo = useLogo(list);
  const { isBundle, isSaves, isSpark } = traitsOf(list);
  const text = [TextStyles.unlucky, styles.text];

  if (logo) {
    return (
      <Image source={logo.source} alt="" resizeMode="contain" style={{ width: logo.width, height: logo.height }} />
    );
  }
  if (isBundle || isSaves || isSpark) {
    return (
      <View style={styles.row}>
        <Image source={ZephrinImages.Sparkle} alt="" style={styles.sparkle} />
        <Text allowFontScaling={false} style={[TextStyles.mSmall, TextStyles.semiBold, styles.made]}>
          MADE FOR YOU
        </Text>
      </View>
    );
  }
  const owner = typeof list.owner === 'object' ? list.owner : undefined;
  if (!owner?.firstName) return null;
  if (traits.isPublisherList(list as List)) {
    return (
      <Text numberOfLines={1} style={text}>
        {getFullName(owner)}
      </Text>
    );
  }
  const club = typeof list.club === 'object' ? list.club : undefined;
  return (
    <BadgedName
      user={owner}
      inlined
      limitLines={1}
      textStyle={text}
      onPress={() => push('ProfileDetail', { userId: owner._id, origin })}
      getAppendedText={() =>
        club?.name ? (
          <Text style={text}>
            {' in '}
            <TextLink style={text} onPress={() => push('ClubDetail', { clubId: club._id })}>
              {club.name}
            </TextLink>
          </Text>
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({
  text: { color: DefaultColors.WHITE_70 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  sparkle: { width: 13, height: 13 },
  made: { color: DefaultColors.WHITE_70, letterSpacing: 0.6 },
});
