import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EditButton } from '@/features/settings/components/EditButton';
import { ProfileSettingsButton } from '@/features/settings/components/ProfileSettingsButton';
import { ProfileSettingsLinkButton } from '@/features/settings/components/ProfileSettingsLinkButton';
import { ProfileSettingsPrivacySection } from '@/features/settings/components/ProfileSettingsPrivacySection';
import { ProfileSettingsToggleSection } from '@/features/settings/components/ProfileSettingsToggleSection';
import { SettingsPage } from '@/features/settings/components/SettingsPage';
import { SwitchRow } from '@/features/settings/components/SwitchRow';
import { Separator } from '@/ui/kit/Separator';
import { Toggle } from '@/ui/kit/Toggle';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

const press = () => {};

function Links() {
  const { Colors } = useTheme().Theme;
  return (
    <>
      <ProfileSettingsLinkButton title="Notifications" subtitle="Pushes and mails" onPress={press} />
      <Separator />
      <ProfileSettingsLinkButton title="Delete account" color={Colors.RED} onPress={press} />
      <Separator />
      <ProfileSettingsLinkButton title="A thin chevron" lightChevron onPress={press} />
      <Separator />
      <ProfileSettingsLinkButton title="No chevron" noChevron onPress={press} />
      <Separator />
      <ProfileSettingsLinkButton title="Its own end" customChevron={<Toggle aria-label="Its own end" />} />
    </>
  );
}

function Section() {
  const [active, setActive] = useState(true);
  return (
    <ProfileSettingsToggleSection
      title="Surprise me"
      description="Now and then you see something that nobody would have thought of."
      active={active}
      onPress={setActive}
    />
  );
}

function Rows() {
  const [isOn, setOn] = useState(false);
  return (
    <SettingsPage>
      <SwitchRow title="Replies to My Asks" isOn={isOn} onChange={setOn} />
      <SwitchRow title="Likes and Comments on My Discussions" isOn={!isOn} onChange={(other) => setOn(!other)} />
    </SettingsPage>
  );
}

export const settings: Samples = {
  'SettingsPage, SwitchRow, ToggleRow, Toggle': Rows,
  'EditButton: ready, busy, off, the way out': () => (
    <View style={styles.buttons}>
      <EditButton text="Save Name" onPress={press} />
      <EditButton isBusy text="Save Name" onPress={press} />
      <EditButton disabled text="Save Name" onPress={press} />
      <EditButton textOnly text="Cancel" onPress={press} />
    </View>
  ),
  ProfileSettingsButton: () => (
    <>
      <ProfileSettingsButton title="Log out" onPress={press} />
      <ProfileSettingsButton title="Version" subtitle="Nothing to press here" />
    </>
  ),
  ProfileSettingsLinkButton: Links,
  ProfileSettingsToggleSection: Section,
  ProfileSettingsPrivacySection: () => <ProfileSettingsPrivacySection />,
};

const styles = StyleSheet.create({ buttons: { gap: 16 } });
