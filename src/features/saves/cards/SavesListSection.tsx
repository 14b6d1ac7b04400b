import { observer } from 'mobx-react-lite';
import { Fragment, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import { useStores } from '@/features/stores/StoreContext';
import { navigate } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { Notice } from '@/ui/kit/Notice';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { AddListCard } from './AddListCard';
import { SavesListCard } from './SavesListCard';
import { SectionHeader } from './SectionHeader';

const ORIGIN = 'My Stuff';
const MAX_LISTS = 3;

/** The user's latest created and saved lists, with a link to all of them. */
export const SavesListSection = observer(function SavesListSection({ category }: { category: string }) {
  const { listStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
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
        <Notice text={messageOf(error, 'Your lists could not be loaded.')} action="Try again" onPress={retry} />
      ) : null}
      {rows.length || isWaiting || error ? null : <AddListCard category={category} origin={ORIGIN} />}
      {rows.length > MAX_LISTS ? (
        <TouchableButton
          style={[styles.all, { borderColor: Colors.C7C7CC }]}
          onPress={() => navigate('SavesLists', { category })}
        >
          <Text style={[TextStyles.h5, TextStyles.semiBold]}>See All Lists</Text>
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { paddingBottom: 12 },
  loader: { flex: 0, padding: 12 },
  all: {
    height: 48,
    marginVertical: 8,
    borderWidth: 1,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
