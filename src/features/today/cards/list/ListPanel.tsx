import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { cardStyles } from '../cardStyles';
import { traitsOf, withoutMarks, type Collection } from './collection';
import { ListByline, MadeForYou } from './ListByline';
import { useListLogo } from './useListLogo';

interface Props {
  list: Collection;
  origin: string;
  onOpen(): void;
  children: ReactNode;
}

/** Returns the parts of a label such as "10 Movies and Shows" or "1 Movie or Show". */
export function countOf({ items = [], itemsCount = items.length, categories = [] }: Collection) {
  const names = categories.join(' and ');
  const things = names === 'Screenplay' ? 'Movies and Shows' : names;
  return { count: itemsCount, things: itemsCount === 1 ? things.replace(/s\b/g, '').replace(' and ', ' or ') : things };
}

export function ListPanel({ list, origin, onOpen, children }: Props) {
  const { TextStyles } = useTheme().Theme;
  const { title, reasonText, description, sponsored, live } = list;
  const { count, things } = countOf(list);
  const { isBundle, isSaves, isSpark } = traitsOf(list);
  const logo = useListLogo(list);
  const titleLines = isSaves ? 4 : logo ? 2 : 3;
  const text = [TextStyles.unlucky, styles.text];
  return (
    <View style={cardStyles.panel}>
      <ListByline list={list} logo={logo} origin={origin} />
      <TouchableButton activeOpacity={0.7} style={styles.words} onPress={onOpen}>
        {isBundle || isSaves || isSpark ? <MadeForYou /> : null}
        <Text
          role="heading"
          aria-level={2}
          numberOfLines={titleLines}
          style={[TextStyles.h3, TextStyles.semiBold, styles.title]}
        >
          {withoutMarks(title || reasonText)}
        </Text>
        {sponsored && description ? (
          <Text numberOfLines={isSaves ? 4 : 2} style={text}>
            {description}
          </Text>
        ) : null}
        {live ? (
          <View style={styles.pill}>
            <Text style={text}>View Live List!</Text>
          </View>
        ) : null}
        {sponsored ? null : (
          <Text style={text}>
            <Text style={TextStyles.weightBold}>{count}</Text>
            {` ${things}`}
          </Text>
        )}
      </TouchableButton>
      {children}
      {sponsored ? (
        <View style={styles.badge}>
          <SponsoredBadge type="naked" />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  words: { marginTop: 6, gap: 6, alignItems: 'flex-start' },
  title: { color: DefaultColors.WHITE, lineHeight: 24, letterSpacing: -0.2 },
  text: { color: DefaultColors.WHITE_70, lineHeight: 18 },
  pill: { borderWidth: 1, borderColor: DefaultColors.WHITE_50, borderRadius: 13, paddingHorizontal: 10, height: 26 },
  badge: { marginTop: 12 },
});
