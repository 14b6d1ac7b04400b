import type { Curated } from '@/api/routes/find';
import { CuratedCards } from '@/features/search/explore/CuratedCards';

type Stack = Extract<Curated, { rowType: 'stacked_list' }>['wrappedStackedLists'];
type Pick = Extract<Curated, { wrappedItems: unknown }>['wrappedItems'][number];

export const CuratedStackedListsCard = (props: { curatedStackedLists: Stack; origin: string }) => (
  <CuratedCards curated={{ rowType: 'stacked_list', wrappedStackedLists: props.curatedStackedLists }} {...props} />
);

export const CuratedItemCard = (props: { curatedItem: Pick; origin: string }) => (
  <CuratedCards curated={{ rowType: 'item', wrappedItems: [props.curatedItem] }} {...props} />
);
