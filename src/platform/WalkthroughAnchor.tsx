import { useCallback, type PropsWithChildren } from 'react';
import { View, type ViewProps } from 'react-native';
import { addAnchor } from './walkthrough';

/** Marks an element that a walkthrough points at. Without an id it is a plain view. */
export function WalkthroughAnchor({ id, ...props }: PropsWithChildren<Omit<ViewProps, 'id'> & { id?: string }>) {
  const register = useCallback((view: View | null) => (id && view ? addAnchor(id, view) : undefined), [id]);
  return <View {...props} ref={register} collapsable={false} />;
}
