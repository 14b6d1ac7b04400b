import { useState } from 'react';
import { usePressGuard } from '@/core/pressGuard';
import { Toggle } from '@/ui/kit/Toggle';
import { GroupSettingsButton } from '../components/GroupSettingsButton';

interface Props {
  title: string;
  isOn: boolean;
  /** Tells whether the service has agreed. */
  onToggle(): Promise<unknown>;
}

/** A setting that is on or off. It moves at once, and stands where the service left it. */
export function SettingSwitch({ title, isOn, onToggle }: Props) {
  const [isMoving, setMoving] = useState(false);
  const toggle = usePressGuard(async () => {
    setMoving(true);
    await onToggle();
    setMoving(false);
  });
  return (
    <GroupSettingsButton
      title={title}
      end={<Toggle aria-label={title} value={isMoving !== isOn} onValueChange={() => toggle()} />}
      onPress={() => toggle()}
    />
  );
}
