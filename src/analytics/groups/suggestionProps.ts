import type { Suggestion, User } from '@/core/types';
import { ownProps } from './userProps';

export function suggestionProps({ parentAsk }: Suggestion) {
  if (typeof parentAsk !== 'object' || !parentAsk?._id) return { ...ownProps(), 'Ask Id': parentAsk };
  const { _id, askText, owner } = parentAsk;
  const author = owner && typeof owner === 'object' ? owner : ({ _id: owner } as Partial<User>);
  return {
    ...ownProps(),
    'Ask Title': askText,
    'Ask Author Id': author._id,
    'Ask Author Handle': author.handle,
    'Ask Id': _id,
  };
}
