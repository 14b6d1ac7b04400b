import { useEffect, useRef, type PropsWithChildren } from 'react';
import { View, type ViewProps } from 'react-native';
import { addAnchor } from './walkthrough';

/** Marks an element for a walkthrough. Without an id it is a plain view. */
export function WalkthroughAnchor({ id, ...props }: PropsWithChildren<Omit<ViewProps, 'id'> & { id?: string }>) {
  const view = useRef<View>(null);
  useEffect(() => (id && view.current ? addAnchor(id, view.current) : undefined), [id]);
  return <View {...props} ref={view} collapsable={false} />;
}
