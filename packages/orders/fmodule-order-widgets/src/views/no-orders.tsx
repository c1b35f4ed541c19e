import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, Typography} from '@lmco/dsgn-sstm/views';
import {ClosedPlace} from '@lmco/smodule-navigation/views';
import {ORDER_LINE_HEIGHT, publicOrderWidgetsDeprecatedApi} from '@lmco/smodule-order-widgets';
import {useOrderWidgetsState} from '@lmco/smodule-order-widgets/views';
import {View} from 'react-native';
import {t} from '../texts';
import {useOrderWidgetWidth} from './card-width';

type Props = {
  readonly height: number;
  /** Called when the reserved space is out of sight. */
  readonly onEnd: () => void;
};

const retry = () => publicOrderWidgetsDeprecatedApi.fetchOrderWidgets();

/**
 * Fills the space that was reserved for an order card. Says that there are no active orders, or that they
 * couldn't be loaded.
 */
export const NoOrders = ({height, onEnd}: Props) => {
  const {styles} = useStyles(stylesheet);
  const width = useOrderWidgetWidth();
  const {type, data} = useOrderWidgetsState();
  return (
    <>
      <ClosedPlace onOpen={onEnd} />
      {height <= ORDER_LINE_HEIGHT ? null : (
        <View style={[styles.card, {width}]} testID="NoOrders">
          {data.hasFailed ? (
            <BlockNotice
              text={t('noOrders.failed')}
              onPress={retry}
              isLoading={type === 'LOADING'}
              testID="OrdersFailed"
            />
          ) : (
            <>
              <Typography.BodyMBold>{t('noOrders.title')}</Typography.BodyMBold>
              <Typography.BodyS style={styles.text}>{t('noOrders.text')}</Typography.BodyS>
            </>
          )}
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
