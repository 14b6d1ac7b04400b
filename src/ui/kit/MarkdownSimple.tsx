import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

interface Props {
  children?: string | string[];
  separator: string;
  /** Key in `styles` for the text between separators. */
  separatorStyle: string;
  styles?: { view?: StyleProp<ViewStyle>; text?: StyleProp<TextStyle> } & Record<string, StyleProp<TextStyle>>;
  textColor?: string;
  numberOfLines?: number;
}

/** Text in which everything between two separators is highlighted. */
export function MarkdownSimple(props: Props) {
  const { children = '', separator, separatorStyle, styles = {}, textColor } = props;
  const content = Array.isArray(children) ? children.join('') : children;
  const color = textColor ? { color: textColor } : null;
  const [first, ...runs] = content.split(separator);

  return (
    <View style={styles.view as StyleProp<ViewStyle>}>
      {content ? (
        <Text allowFontScaling={false} numberOfLines={props.numberOfLines} style={[styles.text, color]}>
          {first}
          {runs.map((run, index) => (
            <Text key={index} style={index % 2 === 0 ? [styles[separatorStyle], color] : null}>
              {run}
            </Text>
          ))}
        </Text>
      ) : null}
    </View>
  );
}
