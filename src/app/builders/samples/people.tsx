import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { wholeFeed } from '@/core/PagedFeed';
import type { User } from '@/core/types';
import { FacebookConnect } from '@/features/people/components/FacebookConnect';
import { FollowLink } from '@/features/people/components/FollowLink';
import { FollowPeople } from '@/features/people/components/FollowPeople';
import { InviteContactsView } from '@/features/people/components/InviteContactsView';
import { MessengerButton } from '@/features/people/components/MessengerButton';
import { NameSearch, useNameSearch } from '@/features/people/components/NameSearch';
import { People, PersonLine } from '@/features/people/components/People';
import { Person } from '@/features/people/components/Person';
import { PhoneContact } from '@/features/people/components/PhoneContact';
import { PostOwner, PostOwnerTitle } from '@/features/people/components/PostOwner';
import { listSharing } from '@/features/sharing/listSharing';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { Openers } from '../Openers';
import { Row } from '../Row';
import type { Samples } from '../Section';

const mira: User = { _id: 'mira', firstName: 'Mira', lastName: 'Tal', profileImageURL: '/pictures/avatar/mira.png' };
const photo: User = { ...mira, profileImageURL: `${location.origin}/pictures/avatar/mira.png` };
const plain: User = { _id: 'jon', firstName: 'Jon', lastName: 'Okafor', defaultCoinColor: '#082E7A' };
const verified: User = { ...plain, _id: 'ada', firstName: 'Ada', lastName: 'Lindqvist', verified: true };
const publisher: User = { _id: 'press', firstName: 'Harbour & Pine', status: 'PUBLISHER' };
const press = () => {};

const long: User = {
  _id: 'long',
  firstName: 'Wolfeschlegelsteinhausenbergerdorff-Wellington',
  lastName: 'von und zu Hohenstein-Oberkirchberg',
  handle: 'wolfeschlegelsteinhausenbergerdorff_the_second',
};
const addressBook = ['Anders', 'Beatrix', 'Émile', 'Zoë'].map((firstName, at) => ({
  id: firstName,
  firstName,
  lastName: 'Sandberg',
  phones: at % 2 ? [] : ['+44 7700 900123'],
  emails: [`${at}@example.com`],
}));
const loading = { ...wholeFeed<User>([], ({ _id }) => _id), busy: 'first' as const, ended: false };

function Found() {
  const { found, search } = useNameSearch([verified, plain, publisher, long]);
  return (
    <>
      <NameSearch placeholder="Search followers" {...search} style={{ margin: 0 }} />
      <View style={{ height: 240 }}>
        <People data={found} empty="Nobody of this name." />
      </View>
      <View style={{ height: 160, overflow: 'hidden' }}>
        <People data={loading} />
      </View>
    </>
  );
}

/** Renders each person twice, so that developers can check whether both follow buttons change together. */
function Known() {
  const [users, setUsers] = useState<User[]>([]);
  useEffect(() => UserService.search('b', (_, found) => setUsers((found ?? []).slice(0, 3))), []);
  return (
    <>
      {users.map((user) => (
        <Person key={user._id} person={user} onPress={press} />
      ))}
      <Row>
        {users.map((user) => (
          <FollowLink key={user._id} user={user} buttonStyle={{ width: 100 }} />
        ))}
      </Row>
    </>
  );
}

export const people: Samples = {
  'Avatar: photo, initials, first name only, no name, publisher': () => (
    <Row>
      <Avatar user={photo} size={56} />
      <Avatar user={plain} size={56} />
      <Avatar user={{ _id: 'lea', firstName: 'lea', defaultCoinColor: '#FF7670' }} size={56} />
      <Avatar user={{ _id: 'none', defaultCoinColor: '#1C1C1E' }} size={56} />
      <Avatar user={publisher} size={56} />
    </Row>
  ),
  'Avatar: sizes, shadow, pressable': () => (
    <Row>
      {[20, 32, 44].map((size) => (
        <Avatar key={size} user={plain} size={size} />
      ))}
      <Avatar user={photo} size={64} shadow={ShadowStyles.avatar} />
      <Avatar user={plain} size={64} onPress={press} />
    </Row>
  ),
  'BadgedName: plain, verified, short, pressable': () => (
    <Row>
      <BadgedName user={plain} />
      <BadgedName user={verified} />
      <BadgedName user={verified} limitLines={1} />
      <BadgedName user={verified} onPress={press} appendedText=" · 3 h" />
    </Row>
  ),
  'BadgedName: multiline, inlined': () => (
    <Row>
      <BadgedName user={verified} multiline />
      <BadgedName user={verified} inlined appendedText=" recommends “Arrival”" />
      <BadgedName user={verified} inlined onPress={press} />
    </Row>
  ),
  'Person: to follow, suggested, oneself, long and strange': () => (
    <View>
      <Person person={verified} onPress={press} />
      <Person person={{ ...plain, type: 'network', reasonUsers: [mira, publisher] }} showSuggestedReason />
      <Person person={{ ...publisher, handle: 'harbour', type: 'interest', category: 'Books' }} showSuggestedReason />
      <Person person={session.user} />
      <Person person={long} onPress={press} />
      <Person person={{ _id: 'nobody' }} />
    </View>
  ),
  'Person: nothing to do, invite, unblock, add to an event': () => (
    <View>
      <Person person={plain} checkType={Constants.CHECK_TYPE.NONE} />
      <Person person={plain} checkType={Constants.CHECK_TYPE.LIST} onCheck={press} />
      <Person person={plain} checkType={Constants.CHECK_TYPE.BLOCK} onCheck={press} />
      <Person person={plain} attaching={{ isAttached: false, onToggle: press }} />
      <Person person={plain} attaching={{ isAttached: true, onToggle: press }} />
    </View>
  ),
  'People: with a search by name, none, loading': Found,
  PersonLine: () => <PersonLine person={verified} onPress={press} />,
  FacebookConnect: () => (
    <View style={{ height: 360 }}>
      <FacebookConnect />
    </View>
  ),
  FollowPeople: () => (
    <View style={{ height: 240 }}>
      <FollowPeople users={[verified, publisher]} showBatchUnfollow />
    </View>
  ),
  'Person and FollowLink: known to the service': Known,
  'PostOwner, PostOwnerTitle': () => (
    <View style={{ gap: 12 }}>
      <PostOwner owner={long} club={{ _id: 'club', name: 'Harbour film nights' }} tint="#8E8E93" />
      <PostOwner owner={publisher} url="https://korvanta.example/picks/of/the/week" tint="#8E8E93" />
      <PostOwnerTitle owner={verified} tint="#8E8E93" />
    </View>
  ),
  'InviteContactsView, PhoneContact': () => (
    <>
      <View style={{ height: 420 }}>
        <InviteContactsView
          userCanAccessContacts
          contactsLoaded
          contacts={addressBook}
          contactsOnKorvanta={[verified, long]}
        />
      </View>
      <View style={{ height: 420 }}>
        <InviteContactsView
          userCanAccessContacts={false}
          contactsLoaded={false}
          contacts={[]}
          contactsOnKorvanta={[]}
        />
      </View>
      <PhoneContact contact={addressBook[0]!} contactInfo="+44 7700 900123" showInviteButton style={{ height: 68 }} />
    </>
  ),
  'Choosing among followers': () => (
    <Openers
      of={{
        'Send a list to followers': () =>
          FeedService.getListsFeed(session.userId, new Date(), 'All', (_, page) => {
            const [list] = page?.lists ?? [];
            if (list) listSharing.sendListToFollowers(list._id, 'Builders');
          }),
      }}
    />
  ),
  'FollowLink, MessengerButton': () => (
    <>
      <Row>
        <FollowLink user={verified} buttonStyle={{ width: 120 }} />
        <FollowLink user={session.user} />
      </Row>
      <MessengerButton />
    </>
  ),
};
