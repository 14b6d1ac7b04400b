import type { ReactNode } from 'react';
import type { InboxAction, InboxMessage, MessageOf } from '@/core/InboxMessage';
import type { Club } from '@/core/types';
import type { Doors } from './doors';

/** What a row shows beside its person's name. Most kinds fill a few of these. */
export interface RowSlots {
  /** What the person did. Tags, mentions and **bold** words in it are drawn as such, and "<club>" as the group. */
  text?: string;
  club?: Club | null;
  /** What it was done to, in a line of its own. */
  title?: string;
  /** What somebody wrote, in a speech bubble. */
  bubble?: ReactNode;
  card?: { image?: string; title?: string; subline?: string; placeholder?: ReactNode };
  /** Offers to thank the person. */
  canThank?: boolean;
  body?: ReactNode;
  /** A link under all this: "View". */
  link?: string;
  /** Where title, bubble, card and link lead. */
  open?: () => void;
  /** Right of the text. */
  side?: ReactNode;
  canMute?: boolean;
  /** Stands out: it tells of something that comes once a year. */
  isRecap?: boolean;
}

/** Makes a row of a message. Throws when the message lacks what it is about. */
export type Kind<Message = InboxMessage<never>> = (message: Message, doors: Doors) => RowSlots;
export type Kinds = { [Action in InboxAction]?: Kind<MessageOf<Action>> };
