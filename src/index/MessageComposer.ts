import { otherApps } from '@/platform/otherApps';

interface Message {
  messageText: string;
  recipients?: string[];
}

export const MessageComposer = {
  /** Opens the device's messaging app with a prefilled message to the first recipient. */
  composeMessageWithArgs({ messageText, recipients: [recipient] = [] }: Message) {
    if (recipient) void otherApps.open(`sms:${recipient}?body=${encodeURIComponent(messageText)}`);
  },
};
