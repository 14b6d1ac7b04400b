import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { useStable } from '@/core/useStable';
import { PostComposer } from '@/features/comments/components/PostComposer';
import { useMentioned } from '@/features/comments/components/richText/useMentioned';
import { useRichText } from '@/features/comments/components/richText/useRichText';
import { FollowersOnly } from '@/features/sharing/FollowersOnly';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { useUnsavedBack } from '@/nav/useUnsavedBack';
import { session } from '@/session/session';
import { useCanceledEdit, useDraft } from '@/session/useDraft';
import { VeskLogo } from '@/ui/icons/VeskLogo';
import { Avatar } from '@/ui/kit/Avatar';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { TextLink } from '@/ui/kit/text/TextLink';
import { ToggleRow } from '@/ui/kit/ToggleRow';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { askDraft } from '../askDraft';
import { usePostAsk } from './usePostAsk';

type Props = ScreenProps<'CreateAsk' | 'CreateAskModal' | 'CreateAskSlideUpModal'>;

const EXAMPLES: Record<string, string> = {
  'TV & Movies': 'e.g. Looking for a new Netflix show to binge! Any recommendations?',
  Books: 'e.g. Seeking a fun romance novel to read on vacation!',
  Podcasts: 'e.g. What’s a good podcast to listen to on my commute?',
};

export function CreateAsk(props: Props) {
  const { navigation, route } = props;
  const { editing, ask, category } = route.params ?? {};
  const given = editing ? Constants.SINGULAR_CATEGORY[ask?.categories?.[0] ?? ''] : category;
  const [thing, setThing] = useState(given);
  const choose = useStable(() => {
    if (thing) return;
    const options = [...Constants.ASK_OPTIONS];
    const cancelButtonIndex = options.length - 1;
    overlays.showActionSheet({ title: 'I am looking for a...', options, cancelButtonIndex }, (index) => {
      if (index === cancelButtonIndex || !options[index]) closeSelf({ navigation, route });
      else setThing(options[index]);
    });
  });
  // If the page was opened without a category, ask the user to choose one first. Canceling closes the page.
  useEffect(choose, [choose]);
  return thing ? <Composer {...props} thing={thing} /> : null;
}
CreateAsk.navigationOptions = NavigationHeaders.defaultHeader();

export default CreateAsk;

const Composer = observer(function Composer({ thing, ...props }: Props & { thing: string }) {
  const { navigation, route } = props;
  const { ask, club } = route.params ?? {};
  const editing = !!route.params?.editing && !!ask;
  const { TextStyles } = useTheme().Theme;
  const plural = Constants.PLURAL_CATEGORY[thing] ?? '';
  const categories = isScreenplayCategory(plural) ? ['Shows', 'Movies'] : [plural];

  const start = editing ? ask.askText : undefined;
  const key = editing ? `edit ask ${ask._id}` : askDraft(categories, club);
  const draft = useDraft(key, start);
  const { text } = draft;
  const veskItUp = editing ? !!ask.veskItUp : !draft.withoutVesk;
  const richText = useRichText(useMentioned([editing ? ask : undefined]), draft);
  const { isPosting, post } = usePostAsk(props, key);
  useCanceledEdit(editing, isPosting, draft.discard);

  const canPost = !!text && text !== start;
  const missing = text ? 'Change something first.' : 'Write your question first.';
  const submit = useStable(() => {
    const mentions = richText.mentionsIn(text, editing ? ask.mentions : undefined);
    void post({ text, kind: plural, categories, mentions, veskItUp }, draft.discard);
  });
  const leave = () => {
    if (!editing) track('Ask Creation Cancelled');
    closeSelf({ navigation, route });
  };
  const isUnsaved = editing && canPost && !isPosting;
  const back = useUnsavedBack(isUnsaved, leave, 'Your question will stay as it was.');
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(`${editing ? 'Edit' : 'New'} ${thing} Ask`),
        ...NavigationHeaders.backHandler(back),
        ...NavigationHeaders.withoutSwipe(isUnsaved),
        ...(isPosting
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction('Post', canPost ? submit : null, missing)),
      }),
      [editing, thing, back, isUnsaved, isPosting, canPost, submit, missing],
    ),
  );

  return (
    <PostComposer
      label="Your question"
      placeholder={EXAMPLES[plural] ?? 'e.g. Write your question here!'}
      text={text}
      onChangeText={draft.setText}
      richText={richText}
      editable={!isPosting}
      above={
        <>
          <View style={styles.asker}>
            <Avatar user={session.user} size={32} />
            {club?.name ? (
              <Text style={[TextStyles.regular, styles.place]}>
                in{' '}
                <TextLink
                  style={TextStyles.bold}
                  onPress={() => (isUnsaved ? back() : closeSelf({ navigation, route }))}
                >
                  {club.name}
                </TextLink>
              </Text>
            ) : null}
          </View>
          <FollowersOnly
            shared={{ owner: session.user, club: club ?? ask?.club }}
            act="see your question"
            style={styles.note}
          />
        </>
      }
      below={
        <Companion isOn={veskItUp} isFixed={editing || isPosting} onChange={(isOn) => draft.setWithoutVesk(!isOn)} />
      }
    />
  );
});

function Companion({ isOn, isFixed, onChange }: { isOn: boolean; isFixed: boolean; onChange(isOn: boolean): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const title = [TextStyles.h5, TextStyles.semiBold];
  return (
    <View style={{ backgroundColor: Colors.VESK_BLUE }}>
      <Separator />
      <ToggleRow
        label="Include Vesk’s recommendations"
        isOn={isOn}
        disabled={isFixed}
        onChange={onChange}
        style={styles.companion}
      >
        <View style={styles.title}>
          <Text style={title}>Include</Text>
          <VeskLogo size={30} />
          <Text style={title}>Recommendations</Text>
        </View>
        <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
          As your personal entertainment companion, powered by AI, Vesk will provide recommendations to get the ball
          rolling with your Ask.
        </Text>
      </ToggleRow>
      <Separator />
    </View>
  );
}

const styles = StyleSheet.create({
  asker: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: Constants.PAGE_SIDE, paddingBottom: 8 },
  place: { flex: 1 },
  note: { paddingHorizontal: Constants.PAGE_SIDE, textAlign: 'left' },
  companion: { padding: Constants.PAGE_SIDE },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 6 },
});
