import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {motion} from '../motion/motion';

/** The blinking cursor of inputs that draw their own characters. */
export const Cursor = () => {
  const {styles} = useStyles(stylesheet);
  return <motion.BlinkingView style={styles.bar} />;
};

const stylesheet = createStyleSheet(({roundings, paddings, colors}) => ({
  bar: {
    width: 2,
    height: 21,
    marginHorizontal: paddings.x1 / 2,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.text.textAccentVekto,
  },
}));
