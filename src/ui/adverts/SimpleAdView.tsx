import { memo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GoogleAdMobTracking } from '@/analytics/events/GoogleAdMobTracking';
import { Constants } from '@/core/Constants';
import { InView } from '@/platform/InView';
import { links } from '@/platform/links';
import { Separator } from '../kit/Separator';
import { TouchableButton } from '../kit/TouchableButton';
import { ZephrinImage } from '../kit/ZephrinImage';
import { useTheme } from '../theme/useTheme';
import { useAdvert } from './useAdvert';

interface Props {
  adUnitID: string;
}

function Place({ adUnitID }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { box, advert } = useAdvert(adUnitID);
  const isCounted = useRef(false);

  if (!advert) return <View ref={box} collapsable={false} />;
  const { title, text, advertiser, picture, link } = advert;
  const count = () => {
    if (isCounted.current) return;
    isCounted.current = true;
    GoogleAdMobTracking.didViewAdUnit('list', adUnitID);
  };
  const open = () => {
    GoogleAdMobTracking.didClickAdUnit('list', adUnitID);
    void links.open(link);
  };
  return (
    <InView onEnter={count}>
      <TouchableButton role="link" onPress={open}>
        <ZephrinImage source={{ uri: picture }} alt="" resizeMode="cover" style={styles.picture} />
        <View style={styles.words}>
          <Text numberOfLines={3} style={[TextStyles.h4, TextStyles.weightBold]}>
            {title}
          </Text>
          {advertiser ? (
            <Text style={[TextStyles.small, { color: Colors.BLACK_70 }]}>
              Sponsored content by <Text style={TextStyles.semiBold}>{advertiser}</Text>
            </Text>
          ) : null}
          {text ? (
            <Text style={TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 20)}>{text}</Text>
          ) : null}
        </View>
      </TouchableButton>
      <Separator style={styles.end} />
    </InView>
  );
}

/** An ad that looks like a card in a feed. Takes up no space until it has loaded. */
export const SimpleAdView = memo(function SimpleAdView(props: Props) {
  return <Place key={props.adUnitID} {...props} />;
});

const styles = StyleSheet.create({
  picture: { width: '100%', height: 180 },
  words: { padding: 16, gap: 8 },
  end: { height: 6 },
});
