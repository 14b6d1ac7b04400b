import { useEffect, useState } from 'react';
import { AskService } from '@/api/AskService';

export function useAskViews(askId?: string) {
  const [views, setViews] = useState(0);
  useEffect(() => {
    if (!askId) return;
    let isOpen = true;
    AskService.getAskViews(askId, (error, count) => {
      if (isOpen && !error && count) setViews(count);
    });
    return () => void (isOpen = false);
  }, [askId]);
  return views;
}
