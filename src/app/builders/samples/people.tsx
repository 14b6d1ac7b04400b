import type { User } from '@/core/types';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { Row } from '../Row';
import type { Samples } from '../Section';

const mira: User = { _id: 'mira', firstName: 'Mira', lastName: 'Tal', profileImageURL: '/pictures/avatar/mira.png' };
const photo: User = { ...mira, profileImageURL: `${location.origin}/pictures/avatar/mira.png` };
const plain: User = { _id: 'jon', firstName: 'Jon', lastName: 'Okafor', defaultCoinColor: '#082E7A' };
const verified: User = { ...plain, _id: 'ada', firstName: 'Ada', lastName: 'Lindqvist', verified: true };
const publisher: User = { _id: 'press', firstName: 'Harbour & Pine', status: 'PUBLISHER' };
const press = () => {};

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
};
