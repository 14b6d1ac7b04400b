import { View, type ViewProps } from 'react-native';

// Prevents the focus change on mouse down. The press still works.
const stay = { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps;

export const KeepFocus = (props: ViewProps) => <View {...props} {...stay} />;
