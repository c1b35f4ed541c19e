import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {ETA_BLOCK_HEIGHT, RestaurantEtaSkeleton} from '@lmco/fmodule-restaurants/views';
import {DeliveryTermsHome, getDeliveryTermsHeight} from '@lmco/fmodule-store-conditions/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const Line = ({text}: {readonly text: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <Typography.BodyM numberOfLines={1} style={styles.text}>
        {text}
      </Typography.BodyM>
    </View>
  );
};

/** Shown if the delivery time couldn't be loaded. */
export const RestaurantEtaFailed = memo(() => <Line text={t('etaErrorFull')} />);

type Props = {
  /** Instance that knows the delivery terms. `null` until it has started. */
  readonly instanceID: string | null;
  readonly isFailed?: boolean | undefined;
  /** When a closed restaurant opens. This is known before the delivery terms. */
  readonly openingText?: string | undefined;
};

/** Delivery time and price. */
export const RestaurantEta = ({instanceID, isFailed = false, openingText}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.room}>
      {instanceID ? (
        <DeliveryTermsHome key={instanceID} instanceID={instanceID} />
      ) : openingText ? (
        <Line text={openingText} />
      ) : isFailed ? (
        <RestaurantEtaFailed />
      ) : (
        <RestaurantEtaSkeleton />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({roundings, colors}) => ({
  // As high as the delivery terms, so that nothing below moves when they load.
  room: {justifyContent: 'center', minHeight: getDeliveryTermsHeight()},
  block: {
    justifyContent: 'center',
    height: ETA_BLOCK_HEIGHT,
    borderTopLeftRadius: roundings.x8,
    borderTopRightRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  text: {textAlign: 'center', color: colors.text.textSecondary},
}));
