import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {motion, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {
  /** The button swells whenever this grows or shrinks. */
  readonly sum: number;
  readonly onPress: () => void;
};

/** Praises each choice, and closes the modal. */
export const AnimationButton = ({sum, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <motion.PoppingView key={sum} style={styles.box}>
      <PressArea
        onPress={onPress}
        testID="RetailerProductModalDone"
        style={({pressed}) => [styles.button, pressed && styles.pressed]}
      >
        <Typography.BodyLBold numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE}>
          {t('animationButton')}
        </Typography.BodyLBold>
      </PressArea>
    </motion.PoppingView>
  );
};

const HEIGHT = 56;
const MAX_SCALE = 1.2;

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  box: {flexShrink: 1},
  button: {
    ...components.rowAI,
    justifyContent: 'center',
    height: HEIGHT,
    paddingHorizontal: paddings.x12,
    borderRadius: HEIGHT / 2,
    backgroundColor: colors.surface.surfaceAccent,
  },
  pressed: {opacity: 0.7},
}));
