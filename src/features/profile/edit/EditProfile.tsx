import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Platform, type ScrollView, StyleSheet, View } from 'react-native';
import { commentEvents } from '@/analytics/events/comments';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { HashtagHelper } from '@/core/HashtagHelper';
import { codeOf, messageOf } from '@/core/messageOf';
import { getFullName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import type { Done, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import { useMentioned } from '@/features/comments/components/richText/useMentioned';
import { useRichText } from '@/features/comments/components/richText/useRichText';
import {
  birthYears,
  forgetPhoneNumber,
  GENDERS,
  isPhoneNumber,
  isTooYoung,
  reportPhoneNumber,
} from '@/features/people/components/personFacts';
import { PhoneField } from '@/features/people/components/PhoneField';
import { SmsConsent } from '@/features/people/components/SmsConsent';
import { usePhoneNotes } from '@/features/people/components/usePhoneNotes';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { offerToSave } from '@/nav/useUnsavedBack';
import { dialogs } from '@/platform/dialogs';
import { ownProfileText } from '@/records/ownSettings';
import { isSessionError } from '@/records/showChangeError';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { ChoiceField } from '@/ui/kit/ChoiceField';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { askAge } from './ageGate';
import { EditBioInput } from './EditBioInput';
import { changesTo, problemWith, profileTextIn, type ProfileForm } from './profileChanges';
import { ProfilePhoto } from './ProfilePhoto';
import { UsernameRow } from './UsernameRow';

const ORIGIN = 'Edit Profile';
const FAILED = 'There was a problem updating your information.';
/** The server's error code for profanity. Its message can be shown to the user. */
const PROFANITY = 1026;
/** Time that the dialog about the user's age takes to close. */
const CLOSE_MS = 1000;
const isIPhone = Platform.OS === 'ios';

interface Facts {
  birthYear: number | null;
  gender: string | null;
  phone: string;
  smsOptIn: boolean;
}

/** Changes that are being sent or were rejected. The form starts with them when it is next opened. */
let unsaved: { touched: Partial<Facts>; isSameSession(): boolean } | undefined;

/** The fields that the server hasn't confirmed yet. */
let sending: { fields: object; isSameSession(): boolean } | undefined;

/**
 * Returns the user's record, including changes that are still being sent. The form is compared with it. So if the user
 * restores an old value while the new one is still being sent, the old value is sent, too.
 */
const shownUser = (): User => ({
  ...session.user,
  ...(sending?.isSameSession() && sending.fields),
  ...ownProfileText.shown,
});

/** Returns the fields other than name and bio. Those that the user hasn't edited show the server's current values. */
function useFacts() {
  const [touched, setTouched] = useState((): Partial<Facts> => {
    const before = unsaved?.isSameSession() ? unsaved.touched : {};
    unsaved = undefined;
    return before;
  });
  const { birthYear, gender, phoneNumber, smsOptIn } = shownUser();
  const known = {
    birthYear: birthYear ?? null,
    gender: gender || null,
    phone: phoneNumber ?? '',
    smsOptIn: smsOptIn ?? true,
  };
  const change = (fields: Partial<Facts>) => setTouched((before) => ({ ...before, ...fields }));
  return [{ ...known, ...touched }, change, touched] as const;
}

export const EditProfile = observer(function EditProfile({ navigation, route }: ScreenProps<'EditProfile'>) {
  const [before] = useState(() => {
    const { firstName, lastName, description } = shownUser();
    return { name: getFullName({ firstName, lastName }), bio: description ?? '' };
  });
  // Restores text that was rejected or not saved when the form was last open.
  const name = useDraft('profile name', before.name);
  const bio = useDraft('profile bio', before.bio);
  const [facts, change, touched] = useFacts();
  const years = useMemo(birthYears, []);
  const yearField = useRef<{ open(): void }>(null);
  const rich = useRichText(useMentioned([session.user]), bio);
  useEffect(() => track('Edit Profile Loaded', { location: 'Profile' }), []);

  const close = () => closeSelf({ navigation, route });
  const isRenamed = !!name.text && name.text !== before.name;
  // The bio may have been changed on another device. Use the current one unless the user has edited it here.
  const bioNow = bio.text === before.bio ? (shownUser().description ?? '') : bio.text;
  const form: ProfileForm = { ...facts, name: name.text || before.name, bio: bioNow };

  const send = () => {
    const user = shownUser();
    const changes = changesTo(user, form, isRenamed);
    if (!Object.keys(changes).length) {
      name.discard();
      bio.discard();
      return;
    }
    if (facts.phone !== (user.phoneNumber ?? '')) reportPhoneNumber(facts.phone, facts.smsOptIn, ORIGIN);
    if (user.phoneNumber && !facts.phone.trim()) forgetPhoneNumber();
    const mentions = changes.description && { mentions: rich.mentionsIn(changes.description, user.mentions) };
    const sent = { touched, isSameSession: session.createCheck() };
    unsaved = sent;
    const pending = { ...sent, fields: { ...(sending?.isSameSession() && sending.fields), ...changes } };
    sending = pending;
    const write = (done: Done<User>) => UserService.updateUser({ ...changes, ...mentions }, done);
    // `updateUser` stores the record from the response, so there is nothing to merge here.
    const kept = { show: profileTextIn(changes), send: write, fromResponse: () => null, callerShowsError: true };
    ownProfileText.change(kept, (error, saved) => {
      const isLast = sending === pending;
      if (isLast) sending = undefined;
      if (error) {
        unsaved = sent;
        if (isSessionError(error)) return;
        const isRefused = codeOf(error) === PROFANITY;
        return dialogs.alert('', isRefused ? messageOf(error, FAILED) : FAILED, [{ text: 'OK' }]);
      }
      if (unsaved === sent) unsaved = undefined;
      if (isLast) {
        name.discard(form.name);
        bio.discard(form.bio);
      }
      if (changes.description) commentEvents.parseTextAndTrackTagCreation(saved?.hashtags, ORIGIN);
    });
  };

  const save = usePressGuard(() => {
    const problem = problemWith(form, isRenamed);
    if (problem) return overlays.simpleAlert('', problem);
    const { birthYear } = facts;
    if (birthYear && isTooYoung(birthYear)) {
      return askAge(birthYear, () => {
        change({ birthYear: null });
        setTimeout(() => yearField.current?.open(), CLOSE_MS);
      });
    }
    send();
    close();
  });

  // Whether the name or bio has changes that aren't being sent yet. If so, Back asks the user whether to save them.
  const hasNewText = Object.keys(profileTextIn(changesTo(shownUser(), form, isRenamed))).length > 0;
  const leave = useStable(() => {
    const discard = () => {
      name.discard();
      bio.discard();
      close();
    };
    if (!hasNewText) return close();
    offerToSave(() => save(), discard);
  });
  useBack(leave);
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(ORIGIN),
        ...NavigationHeaders.backHandler(leave),
        ...NavigationHeaders.withoutSwipe(hasNewText),
        ...NavigationHeaders.mainAction('Done', () => save()),
      }),
      [leave, hasNewText, save],
    ),
  );

  const { phone } = facts;
  const isNewPhone = isPhoneNumber(phone) && phone !== session.user.phoneNumber;
  // Suggested users replace the other fields. Suggested hashtags leave them visible, except on iPhones, which don't
  // scroll the bio into view when the suggestions take up space.
  const isBioAlone = rich.isNaming || (isIPhone && rich.results.show);
  const hiddenWhileNaming = isBioAlone && styles.away;
  const keyboard = useKeyboardHeight();
  const page = useRef<ScrollView>(null);
  const showPhoneNotes = usePhoneNotes(page);
  const bioTop = useRef(0);
  useEffect(() => {
    if (isIPhone) page.current?.scrollTo({ y: isBioAlone ? 0 : bioTop.current, animated: false });
  }, [isBioAlone]);
  return (
    <FormPage
      ref={page}
      foot={
        rich.results.show ? (
          <RichTextResults
            {...rich.results}
            sourceObjects={HashtagHelper.getSourceObjects({ user: session.user })}
            style={[styles.results, !rich.isNaming && styles.few, isIPhone && { marginBottom: keyboard }]}
          />
        ) : null
      }
    >
      <View style={hiddenWhileNaming}>
        <ProfilePhoto />
        <FormField
          label="Name"
          autoComplete="name"
          autoCapitalize="words"
          maxLength={Constants.MAX_LENGTH_NAME_FIELD}
          value={name.text}
          onChangeText={name.setText}
        />
        <UsernameRow />
      </View>
      <View onLayout={({ nativeEvent }) => isBioAlone || (bioTop.current = nativeEvent.layout.y)}>
        <EditBioInput defaultValue={bio.text} rich={rich.input} onChangeText={bio.setText} />
      </View>
      <View style={hiddenWhileNaming}>
        <ChoiceField
          ref={yearField}
          label="Birth year"
          placeholder="What year were you born?"
          choices={years}
          value={facts.birthYear}
          onChange={(birthYear) => change({ birthYear })}
        />
        <View onLayout={showPhoneNotes}>
          <PhoneField value={phone} onChangeText={(text) => change({ phone: text })} />
          {isNewPhone ? <SmsConsent value={facts.smsOptIn} onChange={(smsOptIn) => change({ smsOptIn })} /> : null}
        </View>
        <ChoiceField
          label="Gender"
          placeholder="Choose one"
          choices={GENDERS}
          value={facts.gender}
          onChange={(gender) => change({ gender })}
        />
      </View>
    </FormPage>
  );
});

export default Object.assign(EditProfile, { navigationOptions: NavigationHeaders.defaultHeader(ORIGIN) });

const styles = StyleSheet.create({
  away: { display: 'none' },
  results: { flexShrink: 1, minHeight: 130, width: '100%', maxWidth: 520, alignSelf: 'center' },
  few: { flexShrink: 0, maxHeight: 180 },
});
