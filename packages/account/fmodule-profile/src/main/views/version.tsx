import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {Pressable, View} from 'react-native';

type Props = {
  readonly version: string;
  readonly onPress: () => void;
  readonly onLongPress: () => void;
  readonly testId?: string;
  /** Visual feedback for a press. */
  readonly feedback?: 'fade' | 'ripple';
};

const ripple = {borderless: false};

export const VersionComponent = ({version, onPress, onLongPress, testId, feedback = 'fade'}: Props) => {
  const {styles} = useStyles(stylesheet, {feedback});
  return (
    <View style={styles.line} testID={testId}>
      <Pressable
        role="button"
        onPress={onPress}
        onLongPress={onLongPress}
        android_ripple={feedback === 'ripple' ? ripple : undefined}
        style={({pressed}) => [styles.area, pressed && feedback === 'fade' && styles.pressed]}
      >
        <Typography.BodyS style={styles.text}>{version}</Typography.BodyS>
      </Pressable>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  line: {
    ...components.aic,
    variants: {feedback: {fade: {marginBottom: paddings.x6}, ripple: {marginBottom: paddings.x8}}},
  },
  area: {padding: paddings.x4, borderRadius: roundings.x4, overflow: 'hidden'},
  pressed: {opacity: 0.6},
  text: {color: colors.text.textSecondary},
}));
