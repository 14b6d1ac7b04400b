import type { ReactNode } from 'react';
import { Image, StyleSheet } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ProfileSettingsButton, type ProfileSettingsButtonProps } from './ProfileSettingsButton';

interface Props extends Pick<ProfileSettingsButtonProps, 'title' | 'subtitle' | 'color' | 'style'> {
  noChevron?: boolean;
  /** Replaces the usual chevron with a thin one. */
  lightChevron?: boolean;
  /** Replaces the usual chevron. With `lightChevron`, it is displayed next to the thin one. */
  customChevron?: ReactNode;
  onPress?(): void;
}

export function ProfileSettingsLinkButton({ noChevron, lightChevron, customChevron, onPress, ...words }: Props) {
  const { Colors } = useTheme().Theme;
  return (
    <TouchableButton style={styles.row} onPress={onPress}>
      <ProfileSettingsButton {...words} />
      {noChevron || lightChevron || customChevron ? null : <ChevronRightIcon fill={words.color ?? Colors.BLACK} />}
      {lightChevron ? (
        <Image source={ZephrinImages.CaretDown} alt="" style={styles.caret} tintColor={Colors.BLACK} />
      ) : null}
      {customChevron}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  caret: { width: 20, height: 40, resizeMode: 'contain', transform: [{ rotate: '-90deg' }] },
});
