import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {SelectButton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import emoji24Cart from '../../assets/emoji-24-cart.webp';
import emoji24Truck from '../../assets/emoji-24-truck.webp';
import {successText} from '../feedback-texts';

type Props = {
  readonly hasShopperTips: boolean;
  readonly hasDriverTips: boolean;
  readonly handleShopperTipPress: () => void;
  readonly handleDriverTipPress: () => void;
};

const ICON_SIZE = {width: 32, height: 32};
const SHOPPER = {source: emoji24Cart, ...ICON_SIZE};
const DRIVER = {source: emoji24Truck, ...ICON_SIZE};

/** Buttons to tip the people who worked on the order. */
export const TipsButtons = ({
  hasShopperTips,
  hasDriverTips,
  handleShopperTipPress,
  handleDriverTipPress,
}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  if (!hasShopperTips && !hasDriverTips) return null;
  const icon = {
    name: IconNames.chevronsChevronRight24,
    size: 24,
    color: theme.colors.text.textSecondary,
  } as const;
  return (
    <View style={styles.buttons}>
      {hasShopperTips ? (
        <SelectButton
          title={successText('tipsPicker')}
          image={SHOPPER}
          icon={icon}
          onPress={handleShopperTipPress}
        />
      ) : null}
      {hasDriverTips ? (
        <SelectButton
          title={successText('tipsCourier')}
          image={DRIVER}
          icon={icon}
          onPress={handleDriverTipPress}
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({buttons: {alignSelf: 'stretch', gap: paddings.x4}}));
