import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { push } from '@/nav/navigationRef';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { displayName } from '@/ui/kit/name/displayName';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderColors } from '@/ui/theme/headerColors';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ListCover } from './ListCover';
import type { ShownList } from './shownList';

interface Props {
  shown: ShownList;
  origin?: string;
  showOwner?: boolean;
}

/** Opens the page of a list, which loads the items that the card lacks. */
export const openList = ({ list, items, cover }: ShownList, origin?: string) =>
  push('ListDetail', { list: { ...list, items }, itemsPopulated: false, coverImage: cover, origin });

export function ListCoverBlock({ shown, origin, showOwner = false }: Props) {
  const { title, owner, categories, count, things, cover } = shown;
  const { Colors, TextStyles } = useTheme().Theme;
  const colors = useHeaderColors(cover);
  const ink = { color: colors?.tintColor };
  const by = showOwner && owner && displayName(owner);

  return (
    <View style={[styles.block, { backgroundColor: Colors.EEEEEE }]}>
      {colors ? <ListCover picture={cover} isBlurred={!isScreenplayCategory(categories)} colors={colors} /> : null}
      <TouchableButton
        aria-label={`List: ${title}${by ? ` by ${by}` : ''}, ${count} ${things}`}
        activeOpacity={0.6}
        style={StyleSheet.absoluteFill}
        onPress={() => openList(shown, origin)}
      />
      {colors ? (
        <View style={styles.texts}>
          <Text
            aria-hidden
            numberOfLines={3}
            style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 32), styles.title, ink]}
          >
            {title}
          </Text>
          {owner && showOwner ? (
            <>
              <View style={[styles.rule, { backgroundColor: colors.tintColor }]} />
              <View style={styles.owner}>
                <Avatar user={owner} size={24} enableDefaultOnPress />
                <BadgedName
                  user={owner}
                  enableDefaultOnPress
                  limitLines={1}
                  verifiedBadgeStyle={styles.badge}
                  textStyle={[TextStyles.semiBold, ink]}
                />
              </View>
            </>
          ) : null}
        </View>
      ) : null}
    </View>
  );
}

export const COVER_HEIGHT = 232;

const styles = StyleSheet.create({
  block: { height: COVER_HEIGHT, overflow: 'hidden' },
  texts: { flex: 1, padding: 20, justifyContent: 'center', pointerEvents: 'box-none' },
  title: { lineHeight: 36, color: DefaultColors.WHITE, pointerEvents: 'none' },
  rule: { width: 78, height: 1, marginVertical: 12, pointerEvents: 'none' },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 8, alignSelf: 'flex-start', maxWidth: '100%' },
  badge: { width: 12, height: 12 },
});
