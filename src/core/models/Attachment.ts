export const AttachmentType = {
  ITEM_INFO: 'iteminfo',
  ITEM: 'item',
  ASK: 'ask',
  LIST: 'list',
  URL: 'misc',
} as const;

type Kind = (typeof AttachmentType)[keyof typeof AttachmentType];

export class Attachment<T extends object = object> {
  readonly type: Kind;
  readonly data: T;

  constructor({ type, data }: { type: Kind; data: T }) {
    this.type = type;
    this.data = data;
  }
}
