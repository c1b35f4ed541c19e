import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, OldPrice, PressArea} from '@lmco/dsgn-sstm/views';

type Props = {
  /** Roubles. */
  readonly price: number;
  readonly discount: number;
  readonly onPress: () => void;
  readonly accessibilityLabel: string;
};

/** The price as a button, for a product that isn't in the cart yet. */
export const ProductPriceButton = ({price, discount, onPress, accessibilityLabel}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea aria-label={accessibilityLabel} onPress={onPress} style={styles.button}>
      {discount ? <OldPrice value={price + discount} /> : null}
      <GoodsPrice value={price} />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'center',
    gap: paddings.x2,
    width: '100%',
    height: 40,
    paddingTop: 10,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfaceSolidSecondary,
  },
}));
