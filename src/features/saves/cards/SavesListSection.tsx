import { observer } from 'mobx-react-lite';
import { Fragment, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import { useStores } from '@/features/stores/StoreContext';
import { navigate } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { MoreButton } from '@/ui/kit/MoreButton';
import { Notice } from '@/ui/kit/Notice';
import { Separator } from '@/ui/kit/Separator';
import { AddListCard } from './AddListCard';
import { SavesListCard } from './SavesListCard';
import { SectionHeader } from './SectionHeader';

const ORIGIN = 'My Stuff';
const MAX_LISTS = 3;

export const SavesListSection = observer(function SavesListSection({ category }: { category: string }) {
  const { listStore } = useStores();
  useEffect(() => listStore.initializeListsForCategoryIfNeeded(category), [listStore, category]);
  const { rows, busy, error, retry } = listStore.feedOf(category);
  const isWaiting = !rows.length && !!busy;

  return (
    <View style={styles.section}>
      <SectionHeader
        title="Lists"
        action="New list"
        onAdd={() => screens.gotoCreateList(category, { origin: ORIGIN })}
      />
      {listStore.creatingList || isWaiting ? <Loader size="small" wrapperStyle={styles.loader} /> : null}
      {rows.slice(0, MAX_LISTS).map((list, at) => (
        <Fragment key={list._id}>
          {at > 0 ? <Separator /> : null}
          <ErrorBoundary of={list}>
            <SavesListCard list={list} origin={ORIGIN} />
          </ErrorBoundary>
        </Fragment>
      ))}
      {!rows.length && error ? (
        <Notice text={messageOf(error, 'Your lists could not be loaded.')} onRetry={retry} />
      ) : null}
      {rows.length || isWaiting || error ? null : <AddListCard category={category} origin={ORIGIN} />}
      {rows.length > MAX_LISTS ? (
        <View style={styles.all}>
          <MoreButton text="See All Lists" onPress={() => navigate('SavesLists', { category })} />
        </View>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { paddingBottom: 12 },
  loader: { flex: 0, padding: 12 },
  all: { marginVertical: 12 },
});
