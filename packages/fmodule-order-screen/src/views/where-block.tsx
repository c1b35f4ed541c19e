import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Fact, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {makePhoneForDisplay} from '@lmco/smodule-user-info';
import {capFirst} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import type {OrderRecord} from '../server';
import type {KnownOrder, KnownShipment} from '../state';
import {t} from '../texts';

type Address = NonNullable<OrderRecord['address']>;

const DOOR = ['apartment', 'entrance', 'floor', 'doorPhone'] as const;

const describeDoor = (address: Address): string =>
  capFirst(
    DOOR.flatMap(key => {
      const value = address[key];
      return value ? t(`door.${key}`, {value}) : [];
    }).join(', '),
  );

type Props = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
  readonly isPickup: boolean;
  /** Where the header doesn't show the number. */
  readonly onNumberPress?: (() => void) | undefined;
};

// Awaits its feature: fmodule-change-comment, and the change of the contact phone. Their pencils stand at these rows.
/** Where the order goes or waits, and what was agreed for it. */
export const OrderDetails = memo(({order: {address}, shipment, isPickup, onNumberPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const place = isPickup ? shipment.store?.location?.fullAddress : address?.fullAddress;
  const door = isPickup || !address ? '' : describeDoor(address);
  const comment = shipment.commentForAssembler?.comment;
  if (!place) return null;
  return (
    <PageBlock title={t(isPickup ? 'wherePickup' : 'where')} testID="OrderDetails">
      <View style={styles.rows}>
        <View>
          <Typography.BodyM>{place}</Typography.BodyM>
          {door ? <Typography.BodyM style={styles.door}>{door}</Typography.BodyM> : null}
        </View>
        {address?.phone ? (
          <Fact
            icon={IconNames.profilePerson24}
            label={t('phone')}
            value={makePhoneForDisplay(address.phone)}
          />
        ) : null}
        {onNumberPress && shipment.visibleNumber ? (
          <Fact
            icon={IconNames.documentsFile24}
            label={t('number')}
            value={shipment.visibleNumber}
            onPress={onNumberPress}
          />
        ) : null}
        {comment ? <Fact icon={IconNames.deliverySoftBag24} label={t('comment')} value={comment} /> : null}
      </View>
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  rows: {gap: paddings.x4},
  door: {marginTop: paddings.x1, color: colors.text.textTertiary},
}));
