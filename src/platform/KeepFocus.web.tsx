import { View, type ViewProps } from 'react-native';

// The focus moves when the mouse button goes down; the press itself still comes.
const stay = { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps;

export const KeepFocus = (props: ViewProps) => <View {...props} {...stay} />;
