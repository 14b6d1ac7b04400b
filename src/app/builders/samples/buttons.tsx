/*
 * Fills the `buttons` table with the app's pressable components, shown side by side in states such
 * as plain, disabled and busy. Most handlers are the shared no-op `press`, since the look is what
 * counts here. `Heart` is the exception: it keeps a list of likes in its own state, so that
 * pressing it has a visible result.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { withMember } from '@/core/members';
import { ActionButton } from '@/features/newPost/ActionButton';
import { session } from '@/session/session';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { Button } from '@/ui/kit/Button';
import { CreateActionCard } from '@/ui/kit/CreateActionCard';
import { LikeHeart } from '@/ui/kit/LikeHeart';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { MoreButton } from '@/ui/kit/MoreButton';
import { PillButton } from '@/ui/kit/PillButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { Row } from '../Row';
import type { Samples } from '../Section';

/**
 * One shared handler that does nothing: the samples can be pressed without leaving the page or
 * changing data.
 */
const press = () => {};

function Heart() {
  const [likes, setLikes] = useState<string[]>(['mira', 'jon']);
  // LikeHeart reports the wanted state, and the list that `withMember` returns for the session's
  // user replaces the old one. The new state renders LikeHeart again with a fresh record. The list
  // lives only in this component, so a new mount starts again from the two ids above.
  const toggle = (likesNow: boolean) => setLikes(withMember(likes, session.userId, likesNow));
  return <LikeHeart record={{ likes }} includeText onToggle={toggle} />;
}

/**
 * A busy button is a disabled one with `showActivityWhenDisabled` added, so the two flags appear
 * together. The ActionButton samples get no handler from here; what differs between them is
 * `origin` and `isDummy`.
 */
export const buttons: Samples = {
  'Button (ZephrinButton): plain, with icon, with a count, disabled, busy': () => (
    <>
      <Button text="Follow" onPress={press} />
      <Button text="Add to list" icon={<PlusIcon size={27} fill="white" />} backgroundStyle={{ padding: 4 }} />
      <Button text="Inbox" notification={12} onPress={press} />
      <Button text="Follow" disabled />
      <Button text="Follow" disabled showActivityWhenDisabled />
    </>
  ),
  'PillButton: first and second choice, disabled, busy': () => (
    <>
      <PillButton text="Next" onPress={press} />
      <PillButton text="Not now" quiet onPress={press} />
      <PillButton text="Next" disabled />
      <PillButton text="Next" disabled showActivityWhenDisabled />
    </>
  ),
  'MoreButton: shows the rest of a section': () => <MoreButton text="See all" onPress={press} />,
  ModalLink: () => <ModalLink text="Maybe later" onPress={press} />,
  'ModalButton: blue, dark, on a colored card, disabled': () => (
    <Row>
      <ModalButton text="Got it!" onPress={press} />
      <ModalButton dark text="Join" onPress={press} />
      <ModalButton light text="Find friends" onPress={press} />
      <ModalButton disabled text="Send" onPress={press} />
    </Row>
  ),
  'ActionButton: opens the new-post overlay; on Asks it starts an ask; a dummy (ActionButtonModal)': () => (
    <Row>
      <ActionButton origin="Builders" />
      <ActionButton origin="Asks Tab" />
      <ActionButton isDummy />
    </Row>
  ),
  'TouchableButton: whatever can be pressed': () => (
    <TouchableButton style={{ minHeight: 44, justifyContent: 'center' }} onPress={press}>
      <Text style={{ color: DefaultColors.PRIMARY_BLUE }}>Load more</Text>
    </TouchableButton>
  ),
  LikeHeart: Heart,
  CreateActionCard: () => <CreateActionCard description="Make a list of what you love" onPress={press} />,
};
