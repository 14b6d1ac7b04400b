import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { getFullName } from '@/core/personNames';
import { recordOf } from '@/core/refs';
import type { List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { traits } from '@/records/lists/traits';
import { clubs } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { BadgedName } from '@/ui/kit/BadgedName';
import { TextLink } from '@/ui/kit/text/TextLink';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { traitsOf, type Collection } from './collection';
import type { Logo } from './useListLogo';

interface Props {
  list: Collection;
  logo?: Logo;
  origin: string;
}

export const ListByline = observer(function ListByline({ list, logo, origin }: Props) {
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.unlucky, styles.text];
  if (logo) {
    return (
      <Image source={logo.source} alt="" resizeMode="contain" style={{ width: logo.width, height: logo.height }} />
    );
  }
  const owner = recordOf(list.owner);
  if (traitsOf(list).isBundle || !owner || !getFullName(owner)) return null;
  if (traits.isPublisherList(list as List)) {
    return (
      <Text numberOfLines={1} style={text}>
        {getFullName(owner)}
      </Text>
    );
  }
  const club = clubs.of(recordOf(list.club));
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
});

export function MadeForYou() {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.row}>
      <Image source={ZephrinImages.Sparkle} alt="" style={styles.sparkle} />
      <Text allowFontScaling={false} style={[TextStyles.mSmall, TextStyles.semiBold, styles.made]}>
        MADE FOR YOU
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  text: { color: DefaultColors.WHITE_70 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  sparkle: { width: 13, height: 13 },
  made: { color: DefaultColors.WHITE_70, letterSpacing: 0.6 },
});
