import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LabeledValue, PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {CheckoutAddress} from '@lmco/fmodule-checkout-components/views';
import {ScrollToFieldAnchor} from '@lmco/smodule-form/views';
import {getStadiumName} from '@lmco/smodule-stadiums';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../checkout/messages';
import {t} from '../checkout/texts';
import {AddressForm} from './address-form';
import {CommentsInput} from './comment-inputs';
import type {selectContactsState} from './contacts-block';
import {ContactsBlock} from './contacts-block';
import {DoorSwitch} from './door-switch';
import {HowToCollect} from './how-to-collect';
import {makeInputField} from './input-field';

export type Destination = {
  readonly address: string;
  readonly isPickup: boolean;
  /** Digital goods need neither delivery nor pickup. */
  readonly isDigital: boolean;
  /** The order is delivered to a seat. */
  readonly isForTheStadium: boolean;
  /** Couriers of the retailer come up to the flat, unless the customer goes down to them. */
  readonly isBroughtToDoor: boolean;
};

type Props = {
  readonly destination: Destination | undefined;
  /** The server has refused to deliver to this address. */
  readonly isAddressWrong: boolean;
  readonly contacts: ReturnType<typeof selectContactsState>;
  readonly formInstanceId: string | undefined;
  readonly deliveryDatesInstanceId: string | undefined;
  readonly dispatch: (msg: Msg) => void;
  readonly testID: string;
};

/** As high as the loaded block. */
const AddressSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <Rectangle width="60%" height={24} borderRadius={8} />
        <Rectangle width="100%" height={48} borderRadius={8} />
        <Rectangle width="80%" height={40} borderRadius={8} />
        <Rectangle width="60%" height={40} borderRadius={8} />
      </Skeleton>
    </View>
  );
};

/** The address and the recipient of the order. */
export const AddressBlock = memo((props: Props) => {
  const {destination, isAddressWrong, contacts, formInstanceId, dispatch, testID} = props;
  const {styles} = useStyles(stylesheet);
  const isBrought = destination !== undefined && !destination.isPickup && !destination.isDigital;
  return (
    <PageBlock isTop style={styles.island}>
      {destination && formInstanceId ? (
        <View style={styles.rows}>
          {isBrought ? (
            <ScrollToFieldAnchor path={`${formInstanceId}_address`}>
              <CheckoutAddress
                stadiumName={destination.isForTheStadium ? getStadiumName() : undefined}
                address={destination.address}
                isWrong={isAddressWrong}
                prefixTestID={testID}
              />
              <AddressForm
                testID={testID}
                formInstanceId={formInstanceId}
                isOrderForTheStadium={destination.isForTheStadium}
              />
            </ScrollToFieldAnchor>
          ) : null}
          {destination.isPickup ? (
            <>
              <LabeledValue icon={IconNames.deliveryPin24} label={t('pickup')} value={destination.address} />
              <HowToCollect datesId={props.deliveryDatesInstanceId} />
            </>
          ) : null}
          {isBrought && destination.isBroughtToDoor ? (
            <DoorSwitch formInstanceId={formInstanceId} testID={combineTestID(testID, 'ToDoor')} />
          ) : null}
          {isBrought ? (
            <CommentsInput
              materialInputField={makeInputField(formInstanceId)}
              dispatch={dispatch}
              testID={testID}
            />
          ) : null}
          <ContactsBlock
            contacts={contacts}
            formInstanceId={formInstanceId}
            dispatch={dispatch}
            testID="CheckoutContacts"
          />
        </View>
      ) : (
        <AddressSkeleton />
      )}
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  // The header above is part of the same card.
  island: {paddingTop: paddings.x4},
  rows: {gap: paddings.x6},
  skeleton: {gap: paddings.x6},
}));
