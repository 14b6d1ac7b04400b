import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStable } from '@/core/useStable';
import { itemRecords } from '@/records/items/records';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { Notice } from '@/ui/kit/Notice';

/** Shown until all of the user's items have loaded. If loading fails, shows a button to try again. */
export const SavesLoading = observer(function SavesLoading() {
  const [hasFailed, setFailed] = useState(false);
  const load = useStable(() => {
    setFailed(false);
    itemRecords.whenAllLoaded(() => setFailed(!itemRecords.allItemsLoaded));
  });
  useEffect(load, [load]);

  return (
    <View style={styles.middle}>
      {hasFailed ? (
        <Notice text="Your items could not be loaded." onRetry={load} />
      ) : (
        <View role="status" aria-label="Loading">
          <LoaderAnimation />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
