import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { ImageHelper } from '@/core/ImageHelper';
import { showChangeError } from '@/records/showChangeError';
import { session } from '@/session/session';
import { useLostPhoto } from '@/session/useLostPhoto';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

const SIZE = 96;

/** The user's photo. A new one is saved immediately. */
export const ProfilePhoto = observer(function ProfilePhoto() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isSaving, setSaving] = useState(false);
  const { user } = session;
  const hasPhoto = !!user.profileImageURL;

  const save = (path: string) => {
    setSaving(true);
    UserService.savePhoto(path, (error) => {
      ImageHelper.cleanTmp();
      setSaving(false);
      if (error) showChangeError(error);
    });
  };
  const expectPhoto = useLostPhoto('profile', save);
  const choose = () => {
    expectPhoto();
    ImageHelper.choosePhotoSource(session.unlessEnded(save));
  };

  return (
    <TouchableButton
      aria-label={hasPhoto ? 'Change picture' : 'Choose picture'}
      aria-busy={isSaving}
      disabled={isSaving}
      style={styles.photo}
      onPress={choose}
    >
      {hasPhoto && !isSaving ? (
        <Avatar user={user} size={SIZE} />
      ) : (
        <View style={[styles.round, { backgroundColor: Colors.CTA_BACKGROUND }]}>
          {isSaving ? (
            <Text style={[TextStyles.small, styles.saving]}>Saving Photo</Text>
          ) : (
            <Image source={ZephrinImages.CameraProfileIcon} alt="" tintColor={Colors.BLACK} style={styles.camera} />
          )}
        </View>
      )}
      <Text style={[TextStyles.h6, TextStyles.weightMedium, { color: Colors.PRIMARY_BLUE }]}>
        {hasPhoto ? 'Change picture' : 'Choose picture'}
      </Text>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  photo: { alignSelf: 'center', alignItems: 'center', gap: 12, marginTop: 20, paddingBottom: 8 },
  round: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, alignItems: 'center', justifyContent: 'center' },
  saving: { textAlign: 'center', lineHeight: 16, width: 60 },
  camera: { width: 36, height: 36, resizeMode: 'contain' },
});
