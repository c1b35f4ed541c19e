import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {prepareOrderAction} from '@lmco/smodule-order-widgets';
import {memo, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {Star} from './star';

const STARS = [0, 1, 2, 3, 4];
const STARS_RESET_MS = 5000;

type Props = {
  readonly shipmentNumber: string;
  readonly orderNumber?: string;
  readonly source: string;
  readonly handleOrderRateButtonRendered?: ((kind: 'stars') => void) | undefined;
  readonly onPress: (rated: {
    /** Counted from 0. */
    readonly rate: number;
    readonly shipmentNumber: string;
    readonly orderNumber: string;
    readonly source: string;
  }) => void;
};

/** Five stars. They are reset after a few seconds, because the next screen shows what was chosen. */
export const OrderRateBlock = memo(
  ({shipmentNumber, orderNumber = '', source, handleOrderRateButtonRendered, onPress}: Props) => {
    const {styles} = useStyles(stylesheet);
    const [selected, setSelected] = useState(-1);
    const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
    useEffect(() => handleOrderRateButtonRendered?.('stars'), [handleOrderRateButtonRendered]);
    useEffect(() => {
      prepareOrderAction('rate');
      return () => clearTimeout(timer.current);
    }, []);
    const press = (rate: number) => {
      setSelected(rate);
      onPress({rate, shipmentNumber, orderNumber, source});
      clearTimeout(timer.current);
      timer.current = setTimeout(() => setSelected(-1), STARS_RESET_MS);
    };
    return (
      <View style={styles.block}>
        <Typography.BodyMBold>{t('activeOrderWidget.rateOrder')}</Typography.BodyMBold>
        <View style={styles.stars}>
          {STARS.map(index => (
            <Star key={index} index={index} isActive={selected >= index} onPressStar={press} />
          ))}
        </View>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({paddings}) => ({
  block: {gap: paddings.x4},
  stars: {flexDirection: 'row', gap: paddings.x6},
}));
