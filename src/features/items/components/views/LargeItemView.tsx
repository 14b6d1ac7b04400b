import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { display } from '@/core/items/display';
import { nameOf } from '@/core/nameOf';
import type { ShownItem } from '@/core/ShownItem';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { useTheme } from '@/ui/theme/useTheme';
import { BuyNowBooksButton } from '../buy/BuyNowBooksButton';
import { ItemDisplayImage } from '../images/ItemDisplayImage';
import type { ActiveStreaming } from '../images/ItemDogear';
import { ItemDescriptionView } from './ItemDescriptionView';
import { ItemRecommendedByView } from './ItemRecommendedByView';
import { openItem } from './openItem';

export interface LargeItemProps {
  item: ShownItem;
  origin?: string;
  /** The poster is labeled with the first of these streaming services that has the item. */
  activeStreaming?: ActiveStreaming;
  style?: StyleProp<ViewStyle>;
}

const WIDTH = 120;

/** An item with the details that help the user choose. Pass the selection control as `children`. */
export function LargeItemView({
  item,
  origin,
  activeStreaming,
  style,
  children,
}: LargeItemProps & { children?: ReactNode }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const category = item.categories?.[0] ?? '';
  const author = display.getDisplayAuthor(item);
  const facts = [
    display.getDisplaySubcategories(item),
    display.getScreenplayDetails(item),
    display.getDisplayAddress(item),
  ].filter(Boolean);
  const line = [TextStyles.unlucky, styles.line];
  const open = () => openItem(item, { origin, fromCreate: true });

  return (
    <View role="group" aria-label={item.title} style={[styles.row, style]}>
      <TouchableButton
        aria-label={`${nameOf(item)}, open details`}
        activeOpacity={0.6}
        style={[styles.shadow, ShadowStyles.heavy]}
        onPress={open}
      >
        <View
          style={[
            styles.frame,
            { height: WIDTH * (Constants.ITEM_IMAGE_SCALING[category] ?? 1) },
            { borderColor: Colors.BLACK_08, backgroundColor: Colors.BLACK_08 },
          ]}
        >
          <ItemDisplayImage item={item} activeStreaming={activeStreaming} />
        </View>
      </TouchableButton>
      <View style={styles.column}>
        {/* Keyboard focus and screen readers skip the title, because the poster next to it opens the same item. */}
        <Pressable accessible={false} tabIndex={-1} onPress={open}>
          <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold, styles.title]}>
            {item.title}
          </Text>
        </Pressable>
        {item.sponsored ? <SponsoredBadge type="naked" /> : null}
        {author ? <Text style={[line, styles.italic, { color: Colors.BLACK_40 }]}>by {author}</Text> : null}
        {facts.map((fact) => (
          <Text key={fact} style={line}>
            {fact}
          </Text>
        ))}
        {item.recommendedBy?.length ? <ItemRecommendedByView item={item} followersOnly /> : null}
        <ItemDescriptionView description={item.description} />
        {children}
        {item.thirdPartyId && category === 'Books' ? (
          <BuyNowBooksButton
            item={item}
            thirdPartyId={item.thirdPartyId}
            origin={origin}
            extraTrackingProps={{}}
            mode="dark"
            style={styles.buy}
          />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, padding: 16 },
  shadow: { alignSelf: 'flex-start', borderRadius: 8 },
  frame: { width: WIDTH, borderWidth: StyleSheet.hairlineWidth, borderRadius: 8, overflow: 'hidden' },
  column: { flex: 1, gap: 2 },
  title: { lineHeight: 20 },
  line: { lineHeight: 18 },
  italic: { fontStyle: 'italic' },
  buy: { alignSelf: 'flex-start', marginTop: 16 },
});
