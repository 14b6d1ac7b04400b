import { useEffect, useRef, useState } from 'react';
import { ArcadeService } from '@/api/ArcadeService';
import type { Failure } from '@/core/types';
import { permissionFlows } from '@/features/account/permissionFlows';
import { showChangeError } from '@/records/showChangeError';
import { serialQueue } from '@/session/serialQueue';

/** Requests permission for notifications, without which no reminder would arrive. */
const requestPermission = () =>
  permissionFlows.isAuthorized((granted) => {
    if (!granted) permissionFlows.initiateRequestPermissionFlowWithBackup('Arcade');
  });

/** Returns whether the user gets reminders for a game, and a function that optimistically turns them on or off. */
export function useReminder(gameName?: string) {
  const [isOn, setIsOn] = useState(false);
  const [queue] = useState(serialQueue);
  const isChanged = useRef(false);

  useEffect(() => {
    const take = (preferences?: { sendStreakReminder: boolean }) => {
      if (!isChanged.current) setIsOn(!!preferences?.sendStreakReminder);
    };
    ArcadeService.getNotificationPreferenceForGame(gameName).then(take, () => {});
  }, [gameName]);

  const change = (wanted: boolean) => {
    isChanged.current = true;
    setIsOn(wanted);
    if (wanted) requestPermission();
    if (!gameName) return;
    queue(gameName, (done) => {
      const takeBack = (error: Failure) => {
        setIsOn((now) => (now === wanted ? !wanted : now));
        showChangeError(error);
      };
      void ArcadeService.setNotificationPreferenceForGame(gameName, wanted).catch(takeBack).finally(done);
    });
  };
  return [isOn, change] as const;
}
