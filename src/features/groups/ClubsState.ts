import { action, makeObservable, observable, observableRef } from 'mobx';
import { ClubsService } from '@/api/ClubsService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isMember, withMember } from '@/core/members';
import { PagedFeed } from '@/core/PagedFeed';
import type { User } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { people } from '@/records/tables';

const NOBODY: readonly User[] = [];

/** State that several group and event pages share. The groups that the user has joined are in `session/membership`. */
export class ClubsState {
  /** Featured speakers of the event that the user is creating or editing. */
  eventFeaturedSpeakers = NOBODY;
  featuredSpeakerSearchResults = NOBODY;
  speakerSearchQuery = '';
  private readonly members = new Map<string, PagedFeed<User>>();

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, {
      eventFeaturedSpeakers: observableRef,
      featuredSpeakerSearchResults: observableRef,
      speakerSearchQuery: observable,
      setFeaturedSpeakers: action,
      setSearchResults: action,
      setSpeakerSearchQuery: action,
      clearEventState: action,
    });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  /** Returns the paged list of a group's members, which all screens share. */
  membersOf(clubId: string): PagedFeed<User> {
    let feed = this.members.get(clubId);
    if (!feed) this.members.set(clubId, (feed = openMembers(clubId)));
    return feed;
  }

  setFeaturedSpeakers = (speakers: readonly User[]) => void (this.eventFeaturedSpeakers = speakers);
  userIsAttached = (userId: string) => isMember(this.eventFeaturedSpeakers, userId);
  /** Makes the user a featured speaker, or removes them if they already are one. */
  handleFeaturedSpeakers = (user: User) =>
    this.setFeaturedSpeakers(withMember(this.eventFeaturedSpeakers, user, !this.userIsAttached(user._id)));

  setSearchResults = (found: readonly User[]) => void (this.featuredSpeakerSearchResults = found);
  setSpeakerSearchQuery = (text?: string) => {
    this.speakerSearchQuery = text ?? '';
    if (!text) this.setSearchResults(NOBODY);
  };

  clearEventState = () => {
    this.setFeaturedSpeakers(NOBODY);
    this.setSpeakerSearchQuery('');
  };

  private reset() {
    this.members.forEach((feed) => feed.reset());
    this.members.clear();
    this.clearEventState();
  }
}

const openMembers = (clubId: string) =>
  new PagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load(cursor, done) {
      ClubsService.getClubMembers(clubId, cursor, (error, page) =>
        done(
          error,
          page && { rows: people.upsertAll(page.users).filter(({ _id }) => _id), next: page.next?.usersBefore },
        ),
      );
    },
  });
