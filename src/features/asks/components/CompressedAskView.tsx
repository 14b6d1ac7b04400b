import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { getFullName } from '@/core/personNames';
import type { Ask } from '@/core/types';
import { CoverTiles } from '@/features/items/components/images/CoverTiles';
import { TaggedWords } from '@/ui/kit/text/TaggedWords';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { shownAsk } from './shownAsk';

interface Props {
  ask: Ask;
  onPress(ask: Ask): void;
  /** Hashtag to highlight in the question. */
  activeHashtag?: string;
  showAuthor?: boolean;
  showSuggestionCount?: boolean;
  renderMessage?(): ReactNode;
  style?: StyleProp<ViewStyle>;
}

export const CompressedAskView = observer(function CompressedAskView({ ask: copy, ...props }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { ask, text, suggestions, owner, isOwn, count } = shownAsk(copy);
  const author = isOwn ? 'me' : getFullName(owner ?? {});
  const line = [TextStyles.unlucky, { color: Colors['8E8E93'] }];

  return (
    <TouchableButton
      aria-label={`Ask: ${text}${props.showAuthor && author ? `, by ${author}` : ''}`}
      style={[styles.row, props.style]}
      onPress={() => props.onPress(ask)}
    >
      <CoverTiles items={suggestions.map(({ itemInfo }) => itemInfo)} />
      <View style={styles.details}>
        <Text numberOfLines={2} style={[TextStyles.defaultWithSize(17), TextStyles.semiBold]}>
          <TaggedWords tag={props.activeHashtag}>{text}</TaggedWords>
        </Text>
        {props.showAuthor && author ? (
          <Text numberOfLines={1} style={line}>
            By <Text style={TextStyles.semiBold}>{author}</Text>
          </Text>
        ) : null}
        {props.showSuggestionCount ? (
          <Text style={line}>{`${count} ${count === 1 ? 'recommendation' : 'recommendations'}`}</Text>
        ) : null}
        {props.renderMessage?.()}
      </View>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12, gap: 8 },
  details: { flex: 1, gap: 4 },
});
