import type {Ref} from 'react';
import {memo} from 'react';
import type {View} from 'react-native';
import type {Msg} from '../messages';
import type {ShipmentCardRecord} from '../rows';
import {FooterButtonsBlock} from './footer-buttons-block';
import {ShipmentCard} from './shipment-card';

type Props = {
  readonly ref?: Ref<View>;
  readonly shipment: ShipmentCardRecord;
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly testID?: string;
  readonly onCardPress: (shipmentNumber: string) => void;
  readonly onCardButtonPress: (message: Msg) => void;
  readonly onOrderRateButtonRendered?: (shipmentNumber: string) => void;
  /** Closes the hint about bonuses, which covers the list until the customer presses a card. */
  readonly closeLoyaltyAccrualsOnboarding?: () => void;
};

/** Shows a prepared shipment as a card with its buttons. */
export const ShipmentCardWrapper = memo(
  ({
    ref,
    shipment,
    isOlvaLoyaltyDisabled,
    testID,
    onCardPress,
    onCardButtonPress,
    onOrderRateButtonRendered,
    closeLoyaltyAccrualsOnboarding,
  }: Props) => {
    const {number, accrualsInfo, buttons, state} = shipment;
    return (
      <ShipmentCard
        ref={ref}
        statusTitle={shipment.statusTitle}
        statusDescription={shipment.statusDescription}
        contents={shipment.contents}
        retailerLogo={shipment.retailerLogo}
        retailerLogoBackgroundColor={shipment.retailerLogoBackgroundColor}
        canceled={shipment.isCanceled}
        shipmentState={state}
        isWaiting={shipment.isWaiting}
        isOlvaLoyaltyDisabled={isOlvaLoyaltyDisabled}
        accrualAmount={accrualsInfo?.accrualAmount}
        chargeAmount={accrualsInfo?.chargeAmount}
        accessibilityLabel={shipment.accessibility.cardTitle}
        testID={testID}
        onPress={() => {
          closeLoyaltyAccrualsOnboarding?.();
          onCardPress(number);
        }}
        footer={
          <FooterButtonsBlock
            testID={testID}
            shipmentNumber={number}
            buttons={buttons}
            isWide={buttons.repeatButton === null}
            onCardButtonPress={onCardButtonPress}
            onOrderRateButtonRendered={onOrderRateButtonRendered}
          />
        }
      />
    );
  },
);
