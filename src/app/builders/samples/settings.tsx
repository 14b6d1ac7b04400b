import { useState } from 'react';
import { Switch } from 'react-native';
import { ProfileSettingsButton } from '@/features/settings/components/ProfileSettingsButton';
import { ProfileSettingsLinkButton } from '@/features/settings/components/ProfileSettingsLinkButton';
import { ProfileSettingsPrivacySection } from '@/features/settings/components/ProfileSettingsPrivacySection';
import { ProfileSettingsToggleSection } from '@/features/settings/components/ProfileSettingsToggleSection';
import { Separator } from '@/ui/kit/Separator';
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
      <ProfileSettingsLinkButton title="Its own end" customChevron={<Switch aria-label="Its own end" />} />
    </>
  );
}

function Toggle() {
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

export const settings: Samples = {
  ProfileSettingsButton: () => (
    <>
      <ProfileSettingsButton title="Log out" onPress={press} />
      <ProfileSettingsButton title="Version" subtitle="Nothing to press here" />
    </>
  ),
  ProfileSettingsLinkButton: Links,
  ProfileSettingsToggleSection: Toggle,
  ProfileSettingsPrivacySection: () => <ProfileSettingsPrivacySection />,
};
