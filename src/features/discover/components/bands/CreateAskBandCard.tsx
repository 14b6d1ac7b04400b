import { useEffect } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { discoverEvents } from '@/analytics/events/discover';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { useStable } from '@/core/useStable';
import { screens } from '@/nav/screens';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  categories?: string[];
  origin?: string;
  style?: StyleProp<ViewStyle>;
}

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.ASK_LARGE;

export function CreateAskBandCard({ categories, origin, style }: Props) {
  const { Colors, ShadowStyles, TextStyles } = useTheme().Theme;
  const category = categories?.[0];
  const tip = { category, origin, type: 'Ask', variant: 'Ask V1' };
  const reportView = useStable(() => void discoverEvents.viewedEmptyStateTip(tip));
  useEffect(reportView, [reportView]);

  const start = () => {
    track('Post: Initiated A New Ask', { location: origin });
    discoverEvents.ctaOnEmptyStateTip(tip);
    screens.startCreateAsk({ category: category && Constants.SINGULAR_CATEGORY[category], location: origin });
  };
  const blue = Colors.PRIMARY_BLUE;
  return (
    <TouchableButton
      activeOpacity={0.6}
      style={[ShadowStyles.defaultShadow, styles.card, { backgroundColor: Colors.ITEM_BACKGROUND }, style]}
      onPress={start}
    >
      <Image source={ZephrinImages.CreateAskQuestionCircle} alt="" style={styles.picture} />
      <View style={styles.line}>
        <Image source={ZephrinImages.PlusButtonIcon} alt="" tintColor={blue} style={styles.plus} />
        <Text style={[TextStyles.regular, { color: blue }]}>Ask the community</Text>
      </View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  card: { width: WIDTH, height: HEIGHT, borderRadius: 10, alignItems: 'center', justifyContent: 'center', gap: 14 },
  picture: { width: 80, height: 80 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  plus: { width: 30, height: 30 },
});
