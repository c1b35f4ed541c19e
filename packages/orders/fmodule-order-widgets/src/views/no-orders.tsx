import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {ClosedPlace} from '@lmco/smodule-navigation/views';
import {ORDER_LINE_HEIGHT} from '@lmco/smodule-order-widgets';
import {useOrderWidgetsState} from '@lmco/smodule-order-widgets/views';
import {View} from 'react-native';
import {t} from '../texts';
import {useOrderWidgetWidth} from './card-width';

type Props = {
  readonly height: number;
  /** Called when the reserved space is out of sight. */
  readonly onEnd: () => void;
};

/** Fills the space that was reserved for an order card, and says that there are no active orders. */
export const NoOrders = ({height, onEnd}: Props) => {
  const {styles} = useStyles(stylesheet);
  const width = useOrderWidgetWidth();
  const {hasFailed = false} = useOrderWidgetsState().data;
  return (
    <>
      <ClosedPlace onOpen={onEnd} />
      {hasFailed || height <= ORDER_LINE_HEIGHT ? null : (
        <View style={[styles.card, {width}]} testID="NoOrders">
          <Typography.BodyMBold>{t('noOrders.title')}</Typography.BodyMBold>
          <Typography.BodyS style={styles.text}>{t('noOrders.text')}</Typography.BodyS>
        </View>
      )}
    </>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    flex: 1,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: paddings.x2,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  text: {color: colors.text.textSecondary, textAlign: 'center'},
}));
