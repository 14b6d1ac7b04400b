import { View, type ViewProps } from 'react-native';

// Keeps the focus on mouse down. The press still works.
const stay = { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps;

export const KeepFocus = (props: ViewProps) => <View {...props} {...stay} />;
