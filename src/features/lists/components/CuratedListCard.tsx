import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { List } from '@/core/types';
import { AutoScaleImage } from '@/features/items/components/images/AutoScaleImage';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { checks } from '@/session/checks';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { wholePicture } from '@/ui/theme/wholePicture';
import { shownList } from './shownList';

/** A list chosen by editors, with a description. */
interface CuratedList {
  list: List;
  category?: string;
  meta?: { description?: string };
}

interface Props {
  curatedList: CuratedList;
  origin?: string;
  style?: StyleProp<ViewStyle>;
}

/** Enough posters for the widest card. */
const MAX_POSTERS = 10;

export const CuratedListCard = observer(function CuratedListCard({ curatedList, origin, style }: Props) {
  const { category, meta } = curatedList;
  const { Colors, TextStyles, ShadowStyles } = useTheme().Theme;
  const [height, setHeight] = useState(0);
  const { list, items, title, owner, count, categories } = shownList(curatedList.list);
  const kind = checks.getProperCategory(category ?? categories[0] ?? '');
  const pictures = Array.from(new Set(items.flatMap(({ image }) => image ?? []))).slice(0, MAX_POSTERS);

  const open = () => {
    EventEmitterManager.emit(null, Constants.EVENTS.RESET_SEARCH_HEADER);
    push('ListDetail', { listId: list._id, origin });
  };

  return (
    <TouchableButton
      aria-label={`List: ${title}, ${count} ${kind}${meta?.description ? `. ${meta.description}` : ''}`}
      style={[styles.card, ShadowStyles.defaultShadow, { backgroundColor: Colors.WHITE }, style]}
      onPress={open}
    >
      <View
        style={[styles.strip, { backgroundColor: Colors.EEEEEE }]}
        onLayout={({ nativeEvent }) => setHeight(Math.round(nativeEvent.layout.height))}
      >
        {height ? pictures.map((uri) => <AutoScaleImage key={uri} source={{ uri }} height={height} />) : null}
        <Gradient colors={['transparent', DefaultColors.PITCH_BLACK_20]} style={styles.shade} />
        <View style={styles.label}>
          <Text allowFontScaling={false} style={[TextStyles.xSmall, TextStyles.bold, styles.dark]}>
            LIST
          </Text>
          <View style={styles.divider} />
          <Text allowFontScaling={false} style={[TextStyles.xSmall, styles.dark]}>
            {count} {kind}
          </Text>
        </View>
      </View>
      <View style={styles.foot}>
        {owner && owner.status !== Constants.USER_STATUS.PUBLISHER ? (
          <View style={styles.owner}>
            <ZephrinImage
              source={owner.profileImageURL ? { uri: owner.profileImageURL } : ZephrinImages.ProfilePlaceholder}
              defaultSource={ZephrinImages.ProfilePlaceholder}
              resizeMode="cover"
              style={styles.picture}
            />
          </View>
        ) : null}
        <View style={styles.texts}>
          <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.h6, TextStyles.bold]}>
            {title}
          </Text>
          {meta?.description ? (
            <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
              {meta.description}
            </Text>
          ) : null}
        </View>
      </View>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  card: { borderRadius: 8 },
  strip: {
    flex: 1,
    flexDirection: 'row',
    overflow: 'hidden',
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
  },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 40 },
  label: {
    position: 'absolute',
    left: 8,
    bottom: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 20,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: DefaultColors.WHITE,
  },
  dark: { color: DefaultColors.BLACK },
  divider: { width: StyleSheet.hairlineWidth, height: 10, backgroundColor: DefaultColors.BLACK_50 },
  foot: { minHeight: 60, flexDirection: 'row', alignItems: 'center' },
  owner: { width: 60, minHeight: 60, alignSelf: 'stretch', borderBottomLeftRadius: 8, overflow: 'hidden' },
  picture: wholePicture,
  texts: { flex: 1, gap: 2, paddingVertical: 8, paddingHorizontal: 12 },
});
