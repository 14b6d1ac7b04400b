import type { User } from '@/core/types';

interface ClubSource {
  name?: string;
  shareId?: string;
  icon?: string;
  description?: string;
  members?: (string | User)[];
  memberCount?: number;
  posts?: object[];
  archived?: boolean;
  createdAt?: string;
  updatedAt?: string;
  category?: string;
}

/** A plain copy of a group's record. */
export class Club {
  readonly name;
  readonly shareId;
  readonly icon;
  readonly description;
  readonly members;
  readonly memberCount;
  readonly posts;
  readonly archived;
  readonly createdAt;
  readonly updatedAt;
  readonly category;

  constructor(source?: ClubSource | null) {
    this.name = source?.name;
    this.shareId = source?.shareId;
    this.icon = source?.icon;
    this.description = source?.description;
    this.members = source?.members;
    this.memberCount = source?.memberCount;
    this.posts = source?.posts;
    this.archived = source?.archived;
    this.createdAt = source?.createdAt;
    this.updatedAt = source?.updatedAt;
    this.category = source?.category;
  }
}
