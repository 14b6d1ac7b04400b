import type { ReactNode } from 'react';
import type { InboxAction, InboxMessage, MessageOf } from '@/core/InboxMessage';
import type { Club } from '@/core/types';
import type { Targets } from './targets';

/** The content of an inbox row, apart from the person's name. Most messages use only a few of these fields. */
export interface RowSlots {
  /** What the person did. Tags, mentions and **bold** text are rendered, and "<club>" becomes a link to the group. */
  text?: string;
  club?: Club | null;
  /** Title of the list or other record that the text refers to. Displayed on its own line. */
  title?: string;
  /** A comment, review or question, in a speech bubble. */
  bubble?: ReactNode;
  card?: { image?: string; title?: string; subline?: string; placeholder?: ReactNode };
  /** Adds a button that thanks the person. */
  canThank?: boolean;
  body?: ReactNode;
  /** Text of a link at the bottom, such as "View". */
  link?: string;
  /** Called when the text, title, bubble, card or link is pressed. */
  open?: () => void;
  /** Rendered to the right of the text. */
  side?: ReactNode;
  canMute?: boolean;
  /** Highlights the row, for yearly recaps. */
  isRecap?: boolean;
}

/** Returns the content of a message's row. Throws if the record that the message is about is missing. */
export type Kind<Message = InboxMessage<never>> = (message: Message, targets: Targets) => RowSlots;
export type Kinds = { [Action in InboxAction]?: Kind<MessageOf<Action>> };
