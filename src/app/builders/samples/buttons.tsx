import { ActionButton } from '@/features/newPost/ActionButton';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { Button } from '@/ui/kit/Button';
import { CreateActionCard } from '@/ui/kit/CreateActionCard';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { PillButton } from '@/ui/kit/PillButton';
import { Row } from '../Row';
import type { Samples } from '../Section';

const press = () => {};

export const buttons: Samples = {
  'Button: plain, with icon, with a count, disabled, busy': () => (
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
  ModalButton: () => (
    <Row>
      <ModalButton text="Got it!" onPress={press} />
    </Row>
  ),
  'ActionButton: opens the new-post overlay; on Asks it starts an ask; a dummy': () => (
    <Row>
      <ActionButton origin="Builders" />
      <ActionButton origin="Asks Tab" />
      <ActionButton isDummy />
    </Row>
  ),
  CreateActionCard: () => <CreateActionCard description="Make a list of what you love" onPress={press} />,
};
