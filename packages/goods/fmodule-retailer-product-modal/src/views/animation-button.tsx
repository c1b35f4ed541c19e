import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {motion, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {
  /** The button is animated whenever this value changes. */
  readonly animationKey: number;
  readonly onPress: () => void;
};

/** Praises the customer after each choice. A press closes the modal. */
export const AnimationButton = ({animationKey, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      onPress={onPress}
      testID="RetailerProductModalDone"
      style={({pressed}) => [styles.area, pressed && styles.pressed]}
    >
      <motion.PoppingView key={animationKey} style={styles.button}>
        <Typography.BodyLBold numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE}>
          {t('animationButton')}
        </Typography.BodyLBold>
      </motion.PoppingView>
    </PressArea>
  );
};

const HEIGHT = 56;
const MAX_SCALE = 1.2;

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  area: {flexShrink: 1},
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
