import { Fragment } from 'react';
import { View } from 'react-native';
import { Separator } from '@/ui/kit/Separator';
import { STATES } from './categories';
import { MasterListCard } from './MasterListCard';

export const SavesMasterListSection = ({ category }: { category: string }) => (
  <View>
    {STATES.map((itemState, index) => (
      <Fragment key={itemState}>
        {index > 0 ? <Separator /> : null}
        <MasterListCard {...{ itemState, category, index }} />
      </Fragment>
    ))}
  </View>
);
