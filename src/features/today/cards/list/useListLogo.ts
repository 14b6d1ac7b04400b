import { useEffect, useState } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { recordOf } from '@/core/refs';
import type { List } from '@/core/types';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { pictures } from '@/platform/pictures';
import { traits } from '@/records/lists/traits';
import type { Collection } from './collection';

export interface Logo {
  source: ImageSourcePropType;
  width: number;
  height: number;
}

const MAX_HEIGHT = 32;
const MAX_SERVICE_HEIGHT = 16;

function logoOf({ logo, owner, reasonType, streamingService }: Collection): [unknown, number] {
  if (logo) return [logo, MAX_HEIGHT];
  const publisher = recordOf(owner);
  if (traits.isPublisherList({ owner } as List) && publisher?.logo) return [publisher.logo, MAX_HEIGHT];
  const service = reasonType === 'streaming' && StreamingServiceHelper.getOverlayLogoForService(streamingService);
  return [service, typeof service === 'string' ? MAX_SERVICE_HEIGHT : MAX_HEIGHT];
}

export function useListLogo(list: Collection) {
  const [[source, maxHeight]] = useState(() => logoOf(list));
  const [logo, setLogo] = useState<Logo>();
  useEffect(() => {
    let isOpen = true;
    const show = (picture: ImageSourcePropType, { width, height }: { width: number; height: number }) => {
      // Logos below the maximum height are usually wide, so shrink them as well.
      const scale = height > maxHeight ? maxHeight / height : height / maxHeight;
      if (isOpen) setLogo({ source: picture, width: width * scale, height: height * scale });
    };
    if (typeof source === 'string') {
      pictures.size(source).then(
        (size) => show({ uri: source }, size),
        () => {}, // if the logo can't be loaded, the card shows the owner's name
      );
    } else if (source) show(source as ImageSourcePropType, source as Logo);
    return () => void (isOpen = false);
  }, [source, maxHeight]);
  return logo;
}
