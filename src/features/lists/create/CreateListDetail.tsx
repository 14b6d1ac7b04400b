import { useMemo } from 'react';
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { identity } from '@/core/items/identity';
import { nameOf } from '@/core/nameOf';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { AddLargeItemView } from '@/features/items/components/views/AddLargeItemView';
import { FollowersOnly } from '@/features/sharing/FollowersOnly';
import { Gradient } from '@/platform/Gradient';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ListFields, SwitchRow } from '../form/ListFields';
import { useCreateList, type CreateProps, type ListInMaking } from './useCreateList';

const MAX_SUGGESTIONS = 40;

export function CreateListDetail(props: CreateProps) {
  const { spark, forClub, club } = props.route.params ?? {};
  const list = useCreateList(props);
  const { form, isSending, isStarted, canCreate, back } = list;
  const { TextStyles } = useTheme().Theme;
  const create = usePressGuard(list.create, 1000);
  const missing = form.hasTitle ? 'Add an item first.' : 'Give your list a title first.';

  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader('New List'),
        ...NavigationHeaders.backHandler(back),
        ...NavigationHeaders.withoutSwipe(isStarted),
        ...(isSending
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction('Create', canCreate ? () => create() : null, missing)),
      }),
      [back, isSending, isStarted, canCreate, create, missing],
    ),
  );

  return (
    <ListFields
      form={form}
      descriptionLabel="Add description (Optional)"
      isTitled={!!spark}
      isShared={forClub}
      isSending={isSending}
      head={
        club?.name ? (
          <>
            <Text style={[TextStyles.regular, styles.club]}>
              Posting to{' '}
              <TextLink style={TextStyles.bold} onPress={list.leave}>
                {club.name}
              </TextLink>
            </Text>
            <FollowersOnly shared={{ owner: session.user, club }} act="see what you post" style={styles.note} />
          </>
        ) : null
      }
    >
      {checks.isVorlinBuild() ? (
        <>
          <Separator />
          <SwitchRow
            title="Live List"
            text="This is a live list (Vorlin only)"
            isOn={list.isLive}
            disabled={isSending}
            onChange={list.setLive}
          />
          <Separator />
        </>
      ) : null}
      <Chosen list={list} />
      {spark && list.found.length ? <Suggestions list={list} tag={spark.tag ?? ''} /> : null}
    </ListFields>
  );
}
CreateListDetail.navigationOptions = NavigationHeaders.defaultHeader('New List');

export default CreateListDetail;

function Chosen({ list }: { list: ListInMaking }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const remove = usePressGuard(list.remove, DOUBLE_TAP_MS);
  const width = (Math.min(useWindowDimensions().width, 640) - 60) / 3;
  const cell = { width, height: width * (Constants.ITEM_IMAGE_SCALING[list.category] ?? 1) };
  return (
    <View style={styles.grid}>
      <TouchableButton style={[cell, styles.add, { borderColor: Colors.PRIMARY_BLUE }]} onPress={list.choose}>
        <Image source={ZephrinImages.AddNewIcon} alt="" tintColor={Colors.PRIMARY_BLUE} style={styles.plus} />
        <Text style={[TextStyles.h5_5, { color: Colors.PRIMARY_BLUE }]}>Add item</Text>
      </TouchableButton>
      {list.items.map((item, at) => (
        <View key={`${item.thirdPartyId} ${at}`} role="group" aria-label={nameOf(item)} style={[cell, styles.item]}>
          <ItemDisplayImage item={item} hideEars showTitleOnPlaceholder style={styles.picture} />
          <Gradient colors={[PITCH_BLACK_0, PITCH_BLACK_80]} style={styles.shade} />
          <TouchableButton
            aria-label={`Remove ${nameOf(item)}`}
            hitSlop={{ top: 8, bottom: 8, left: 16, right: 16 }}
            style={styles.remove}
            onPress={() => remove(item)}
          >
            <CloseXIcon size={36} fill={DefaultColors.WHITE} />
          </TouchableButton>
        </View>
      ))}
    </View>
  );
}

function Suggestions({ list, tag }: { list: ListInMaking; tag: string }) {
  const { TextStyles } = useTheme().Theme;
  const things = isScreenplayCategory(list.category) ? 'movies and shows' : list.category.toLowerCase();
  return (
    <View style={styles.more}>
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold]}>
        {`More ${tag} ${things} to add`}
      </Text>
      {list.found.slice(0, MAX_SUGGESTIONS).map((item) => (
        <AddLargeItemView
          key={identity.getRowKey(item)}
          item={item}
          origin="CreateList"
          addText="Add to list"
          isAdded={list.has(item)}
          updateAddStatus={() => (list.has(item) ? list.remove(item) : list.add(item))}
        />
      ))}
    </View>
  );
}

const { PITCH_BLACK_0, PITCH_BLACK_80 } = DefaultColors;

const styles = StyleSheet.create({
  club: { marginTop: 20 },
  note: { marginTop: 4, textAlign: 'left' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 28, marginBottom: 28 },
  add: { borderWidth: 2, borderStyle: 'dashed', borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  plus: { width: 52, height: 52 },
  item: { borderRadius: 4, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '50%', pointerEvents: 'none' },
  remove: { position: 'absolute', bottom: 8, alignSelf: 'center' },
  more: { marginTop: 24, marginBottom: 28 },
});
