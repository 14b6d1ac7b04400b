import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { ItemCard } from '@/core/cardTypes';
import { plainLine } from '@/core/text/plainText';
import type { User } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: ItemCard;
  onPress(): void;
  /** Called instead of `onPress` if the reason is another user's review. */
  onTipPress(): void;
}

export const WhyBox = memo(function WhyBox({ item, onPress, onTipPress }: Props) {
  const { reasonText, reasonType, sponsored, description, sourceUser } = item;
  if (reasonText && item.tab === 'today') {
    const isTip = reasonType === 'socialPersonalizedWithTip';
    return (
      <TouchableButton
        activeOpacity={0.7}
        style={[styles.box, isTip ? styles.tip : styles.why]}
        onPress={isTip ? onTipPress : onPress}
      >
        {isTip ? (
          <Avatar user={sourceUser as User} size={20} />
        ) : (
          <Image source={ZephrinImages.Sparkle} alt="" style={styles.sparkle} />
        )}
        {/* Sponsored cards show fewer lines, because they also need room for a button and a badge. */}
        <Words lines={isTip ? 3 : sponsored ? 2 : 5}>{reasonText}</Words>
      </TouchableButton>
    );
  }
  const text = (sponsored && reasonText) || (description && plainLine(description));
  return text ? (
    <TouchableButton activeOpacity={0.7} style={styles.text} onPress={onPress}>
      <Words lines={3}>{text}</Words>
    </TouchableButton>
  ) : null;
});

function Words({ lines, children }: { lines: number; children: string }) {
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.regular, styles.words];
  return (
    <View style={styles.fill}>
      <MarkdownSimple
        separator="**"
        separatorStyle="em"
        numberOfLines={lines}
        styles={{ text, em: [TextStyles.semiBoldItalic, styles.em] }}
      >
        {children}
      </MarkdownSimple>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: 8,
    marginTop: 12,
    borderRadius: 8,
    paddingLeft: 8,
    paddingRight: 16,
    paddingVertical: 12,
  },
  tip: { borderWidth: 1, borderColor: DefaultColors.WHITE_50 },
  why: { backgroundColor: DefaultColors.FF6F51_08 },
  sparkle: { width: 13, height: 13, marginTop: 3 },
  text: { marginTop: 12 },
  fill: { flex: 1 },
  words: { color: DefaultColors.WHITE_80, lineHeight: 20 },
  em: { fontStyle: 'italic' },
});
