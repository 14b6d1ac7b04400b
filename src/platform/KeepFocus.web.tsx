import { View, type ViewProps } from 'react-native';

// Prevents a mouse press from moving the focus. The press still works.
const stay = { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps;

export const KeepFocus = (props: ViewProps) => <View {...props} {...stay} />;
