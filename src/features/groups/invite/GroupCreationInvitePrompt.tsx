import { useEffect } from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import type { ScreenProps } from '@/nav/params';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PillButton } from '@/ui/kit/PillButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { requestContacts } from './openContacts';

/** Offers to invite contacts, before the system asks for permission to read them. */
export function GroupCreationInvitePrompt({ route }: ScreenProps<'GroupCreationInvitePrompt'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { height } = useWindowDimensions();
  const invite = usePressGuard(() => requestContacts({ ...route.params }));
  useEffect(() => groupEvents.trackDidViewContactSetup(), []);
  const ink = { color: Colors.BLACK };
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <Image
        source={ZephrinImages.GroupCreationInvite}
        alt=""
        resizeMode="contain"
        style={[styles.picture, { height: height * 0.3 }]}
      />
      <Text role="heading" aria-level={2} style={[TextStyles.semiBold, styles.title, ink]}>
        Add Group Members
      </Text>
      <Text style={[TextStyles.h4, styles.text, ink]}>
        Invite as many people as you want to your group. You need at least two members to get started.
      </Text>
      <View style={styles.button}>
        <PillButton
          dark
          text="Invite Contacts"
          icon={<Image source={ZephrinImages.Contacts} alt="" tintColor={Colors.WHITE} style={styles.icon} />}
          onPress={() => invite()}
        />
      </View>
    </ScrollView>
  );
}

export default Object.assign(GroupCreationInvitePrompt, {
  navigationOptions: NavigationHeaders.defaultHeader('Invite Contacts'),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingBottom: 32, gap: 16 },
  picture: { width: '100%' },
  title: { fontSize: 30, lineHeight: 38, marginHorizontal: Constants.PAGE_SIDE },
  text: { marginHorizontal: Constants.PAGE_SIDE, lineHeight: 26 },
  button: { marginHorizontal: Constants.PAGE_SIDE },
  icon: { width: 24, height: 24, resizeMode: 'contain' },
});
