import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {NewCheckoutDeliveryDates} from './new-checkout-delivery-dates';

type AddressProps = {
  readonly fullAddress: string;
  readonly title: string;
  readonly prefixTestID?: string | undefined;
};

/** The pickup address. Screen readers read it as one element. */
export const PickupCheckoutAddress = memo<AddressProps>(({fullAddress, title, prefixTestID}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View accessible aria-label={`${title} ${fullAddress}`}>
      <Typography.BodyS style={styles.title}>{title}</Typography.BodyS>
      <Typography.BodyLBold style={styles.address} testID={combineTestID(prefixTestID, 'CheckoutAddress')}>
        {fullAddress}
      </Typography.BodyLBold>
    </View>
  );
});

type InfoProps = {
  readonly fullAddress: string;
  readonly pickupAddressTitle: string;
  readonly isNewSlotsEnabled: boolean;
  readonly formInstanceId?: string | undefined;
  readonly deliveryDatesInstanceId?: string | undefined;
  readonly testID?: string | undefined;
};

/** The pickup address and its time slots. */
export const PickupInfoBlock = memo<InfoProps>(props => {
  const {
    fullAddress,
    pickupAddressTitle,
    isNewSlotsEnabled,
    formInstanceId,
    deliveryDatesInstanceId,
    testID,
  } = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <PickupCheckoutAddress fullAddress={fullAddress} title={pickupAddressTitle} prefixTestID={testID} />
      {isNewSlotsEnabled && deliveryDatesInstanceId && formInstanceId ? (
        <NewCheckoutDeliveryDates
          formInstanceId={formInstanceId}
          deliveryDatesInstanceId={deliveryDatesInstanceId}
          prefixTestID={testID}
          marginTop={EPaddings.x4}
        />
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  title: {marginBottom: paddings.x1, color: colors.text.textSecondary},
  address: {marginBottom: paddings.x8},
  block: {
    paddingTop: paddings.x10,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    borderBottomLeftRadius: roundings.x8,
    borderBottomRightRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
