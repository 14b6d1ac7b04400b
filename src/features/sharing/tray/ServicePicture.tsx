import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AskService } from '@/api/AskService';
import { ListService } from '@/api/ListService';
import type { Ask, List } from '@/core/types';
import { Loader } from '@/ui/kit/Loader';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';

interface Props {
  ask?: Ask;
  list?: List;
}

/** The server's picture of a list or an ask. Hidden if it fails to load, since sharing works without it. */
export function ServicePicture({ ask, list }: Props) {
  const [uri, setUri] = useState<string>();
  const [isFailed, setFailed] = useState(false);
  useEffect(() => {
    const callback = ({ richShare }: { richShare?: { horizontal?: string } }) => {
      if (richShare?.horizontal) setUri(richShare.horizontal);
      else setFailed(true);
    };
    if (ask) AskService.getAskShareAsset({ ask, template: 'horizontal', callback });
    else if (list) ListService.getListShareAssetGeneric({ list, callback });
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the tray opens
  }, []);
  if (isFailed) return null;
  return (
    <View style={[styles.frame, list && styles.list]}>
      {uri ? (
        <ZephrinImage
          source={{ uri }}
          alt=""
          resizeMode="cover"
          style={styles.picture}
          onError={() => setFailed(true)}
        />
      ) : (
        <Loader size="small" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: 342, height: 176, borderRadius: 8, overflow: 'hidden' },
  list: { height: 216 },
  picture: { width: '100%', height: '100%' },
});
