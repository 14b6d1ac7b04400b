import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  picture: ImageSourcePropType;
  title: string;
  text: string;
  onDismiss?(): void;
  children?: ReactNode;
}

export function MessagePanel({ picture, title, text, onDismiss, children }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View role="region" aria-label={title} style={[styles.panel, { backgroundColor: Colors.GOOD_READS }]}>
      <Image source={picture} alt="" resizeMode="contain" style={styles.picture} />
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold, TextStyles.center]}>
        {title}
      </Text>
      <Text style={[TextStyles.h6, TextStyles.center, styles.text]}>{text}</Text>
      {children}
      {onDismiss ? (
        <TouchableButton
          aria-label="Close"
          hitSlop={12}
          style={styles.close}
          onPress={() => {
            ignoreSecondTap();
            onDismiss();
          }}
        >
          <CloseXIcon size={20} fill={Colors.BLACK} />
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 12, padding: 24 },
  picture: { width: 200, height: 130 },
  text: { lineHeight: 21, maxWidth: 420 },
  close: { position: 'absolute', top: 12, right: 12 },
});
