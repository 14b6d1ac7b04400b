import { useEffect, useState } from 'react';
import { Constants } from '@/core/Constants';
import { CacheManager } from '@/session/cache/CacheManager';
import { DebugRow } from './DebugRow';

interface Props {
  cacheKey: string;
  highlighted: boolean;
  /** Whether the value is being removed. */
  resetting: boolean;
  onReset(cacheKey: string): void;
  /** Displays the whole value instead of its beginning. */
  expandValue?: boolean;
}

/** Masks tokens, so that screenshots of this page are safe to share. */
const withoutSecrets = (name: string, value: unknown) => (/token$/i.test(name) && value ? '***' : value);

const LONGEST = 200;

function inWords(value: unknown, isExpanded: boolean) {
  const text = typeof value === 'string' ? value : (JSON.stringify(value, withoutSecrets) ?? '-');
  return isExpanded || text.length <= LONGEST ? text : `${text.slice(0, LONGEST)}…`;
}

/** Displays a stored value. Pressing it twice removes it. */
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
      text={isSecret ? cacheKey : `${cacheKey}: ${inWords(read?.value, expandValue)}`}
      highlighted={highlighted}
      isBusy={resetting || read?.key !== cacheKey}
      onPress={() => onReset(cacheKey)}
    />
  );
}
