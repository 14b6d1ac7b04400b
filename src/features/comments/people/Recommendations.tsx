import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { People } from '@/features/people/components/People';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';

export function Recommendations({ route }: ScreenProps<'Recommendations'>) {
  const { recommended } = route.params ?? {};
  // Some of these records have a `userId` instead of an `_id`.
  const people = (Array.isArray(recommended) ? recommended : []).flatMap((one): User[] => {
    const _id = one?._id ?? one?.userId;
    return _id ? [{ ...one, _id }] : [];
  });
  return <People data={people} checkType={Constants.CHECK_TYPE.NONE} empty="Nobody has recommended this yet." />;
}
Recommendations.navigationOptions = NavigationHeaders.shadowHeader('Recommendations');

export default Recommendations;
