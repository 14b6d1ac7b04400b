import { useEffect, useState } from 'react';
import { Constants } from '@/core/Constants';
import { CacheManager } from '@/session/cache/CacheManager';
import { DebugRow } from './DebugRow';

interface Props {
  cacheKey: string;
  highlighted: boolean;
  /** It is being removed. */
  resetting: boolean;
  onReset(cacheKey: string): void;
  /** Writes out all of the value. */
  expandValue?: boolean;
}

/** Nobody who looks over a tester's shoulder may sign in as them. */
const withoutSecrets = (name: string, value: unknown) => (/token$/i.test(name) && value ? '***' : value);

const LONGEST = 200;

function inWords(value: unknown, isExpanded: boolean) {
  const text = typeof value === 'string' ? value : (JSON.stringify(value, withoutSecrets) ?? '-');
  return isExpanded || text.length <= LONGEST ? text : `${text.slice(0, LONGEST)}…`;
}

/** What the device keeps under a key. */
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
