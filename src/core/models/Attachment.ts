/** What can be attached, as the server names it. */
export const AttachmentType = {
  ITEM_INFO: 'iteminfo',
  ITEM: 'item',
  ASK: 'ask',
  LIST: 'list',
  /** A web page. */
  URL: 'misc',
} as const;

type Kind = (typeof AttachmentType)[keyof typeof AttachmentType];

/** Something that goes with a message, a post or an event. */
export class Attachment<T extends object = object> {
  readonly type: Kind;
  readonly data: T;

  constructor({ type, data }: { type: Kind; data: T }) {
    this.type = type;
    this.data = data;
  }
}
