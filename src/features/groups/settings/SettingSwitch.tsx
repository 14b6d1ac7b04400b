import { useState } from 'react';
import { Switch } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { GroupSettingsButton } from '../components/GroupSettingsButton';

interface Props {
  title: string;
  isOn: boolean;
  /** Tells whether the service has agreed. */
  onToggle(): Promise<unknown>;
}

/** A setting that is on or off. It moves at once, and stands where the service left it. */
export function SettingSwitch({ title, isOn, onToggle }: Props) {
  const { Colors } = useTheme().Theme;
  const [isMoving, setMoving] = useState(false);
  const toggle = usePressGuard(async () => {
    setMoving(true);
    await onToggle();
    setMoving(false);
  });
  return (
    <GroupSettingsButton
      title={title}
      end={
        <Switch
          aria-label={title}
          value={isMoving !== isOn}
          onValueChange={() => toggle()}
          trackColor={{ true: Colors.PRIMARY_BLUE, false: Colors.HEX_GREY }}
          thumbColor="white"
          {...({ activeThumbColor: 'white' } as object)} // a browser's switch has a colour of its own while it is on
        />
      }
      onPress={() => toggle()}
    />
  );
}
