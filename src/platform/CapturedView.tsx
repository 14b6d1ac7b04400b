import { createContext, type Ref } from 'react';
import { View, type ViewProps } from 'react-native';

/** Whether a component is inside a `CapturedView`. */
export const CapturedContext = createContext(false);

/** A view that `capture.png` can draw, including its pictures. */
export const CapturedView = (props: ViewProps & { ref?: Ref<View> }) => (
  <CapturedContext value>
    <View collapsable={false} {...props} />
  </CapturedContext>
);
