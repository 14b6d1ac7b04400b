import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { TouchableButton } from '../TouchableButton';
import { missingReach } from '../touchArea';
import { useFailedPicture } from '../useFailedPicture';
import { ZephrinImage } from '../ZephrinImage';
import type { AvatarProps } from './types';

export const PublisherAvatar = memo(function PublisherAvatar(props: AvatarProps) {
  const { user, size, shadow, style, onPress, label } = props;
  const { failed, setFailed } = useFailedPicture();
  const uri = user?.profileImageURL;
  const shape = { width: size, height: size };
  const box = [styles.ground, shape, shadow && [shadow, styles.raised], style];

  const content =
    uri && uri !== failed ? (
      <ZephrinImage source={{ uri }} style={shape} onError={() => setFailed(uri)} />
    ) : (
      <View style={[shape, styles.empty]}>
        <Image source={ZephrinImages.ProfilePlaceholder} alt="" style={shape} />
      </View>
    );

  if (!onPress || user?.hidden) return <View style={box}>{content}</View>;
  return (
    <TouchableButton
      aria-label={label ?? user?.firstName}
      hitSlop={missingReach(size)}
      style={box}
      onPress={() => onPress(user)}
    >
      {content}
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  ground: { backgroundColor: DefaultColors.WHITE },
  empty: { backgroundColor: 'grey', alignItems: 'center', justifyContent: 'center' },
  raised: { elevation: 4 },
});
