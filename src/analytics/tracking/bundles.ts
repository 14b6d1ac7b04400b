import { track } from '@/core/analytics';
import type { Item } from '@/core/types';
import { originProps } from '../groups/originProps';
import { neverThrowing } from '../neverThrowing';

interface View {
  title?: string;
  category?: string;
  bundle: Item[];
  origin: string;
  /** Where the user came from. */
  previousOrigin: string;
}

/** Without the marks that stand for parts that are not there. */
const clean = (origin: string) => origin.replaceAll('| x', '').replaceAll('| undefined', '').trim();

/** Sets of items that are no list. */
export const bundles = neverThrowing({
  viewedBundledItemsView: ({ title, category, bundle, origin, previousOrigin }: View) =>
    track('Visited Bundled Items', {
      ...originProps(origin),
      Title: title,
      Category: category,
      'Discovery Mechanism': clean(previousOrigin),
      'Is Bundle': true,
      'Bundled Items': bundle.map(({ thirdPartyId, _id }) => thirdPartyId || _id),
    }),
});
