import { useEffect, useState } from 'react';
import { Constants } from '@/core/Constants';
import { CacheManager } from '@/session/cache/CacheManager';
import { DebugRow } from './DebugRow';

interface Props {
  cacheKey: string;
  highlighted: boolean;
  resetting: boolean;
  onReset(cacheKey: string): void;
  /** Displays the whole value instead of its beginning. */
  expandValue?: boolean;
}

const maskSecrets = (name: string, value: unknown) => (/token$/i.test(name) && value ? '***' : value);

const MAX_LENGTH = 200;

function textOf(value: unknown, isExpanded: boolean) {
  const text = typeof value === 'string' ? value : (JSON.stringify(value, maskSecrets) ?? '-');
  return isExpanded || text.length <= MAX_LENGTH ? text : `${text.slice(0, MAX_LENGTH)}…`;
}

export function CacheKeyToggle({ cacheKey, highlighted, resetting, onReset, expandValue = false }: Props) {
  const isSecret = cacheKey === Constants.AUTH_TOKEN;
  const [read, setRead] = useState<{ key: string; value: unknown }>();
  useEffect(() => {
    let isOpen = true;
    CacheManager.getItem(cacheKey, (value) => isOpen && setRead({ key: cacheKey, value }));
    return () => void (isOpen = false);
  }, [cacheKey]);

  return (
    <DebugRow
      text={isSecret ? cacheKey : `${cacheKey}: ${textOf(read?.value, expandValue)}`}
      highlighted={highlighted}
      isBusy={resetting || read?.key !== cacheKey}
      onPress={() => onReset(cacheKey)}
    />
  );
}
