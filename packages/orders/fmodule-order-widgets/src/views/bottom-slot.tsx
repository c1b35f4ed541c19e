import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {getBottomSlotType, hasOrderAction, orderWidgets, orderWidgetsMsgs} from '@lmco/smodule-order-widgets';
import {ArrivalButton, HereIComeOnboarding} from '@lmco/smodule-pickup-arrival/views';
import {View} from 'react-native';
import {CallToPartnerButton} from './call-to-partner-button';
import {OrderRateBlock} from './order-rate-block';
import {AdditionalOrderAddressBlock, AdditionalOrderButton} from './slots';

type Props = {
  readonly widget: OrderWidget;
  readonly widgetSource: string;
  /** Where the customer reports their arrival, for analytics. */
  readonly arrivalSource?: string | undefined;
};

const Arrival = ({widget, arrivalSource: source}: Omit<Props, 'widgetSource'>) => (
  <Onboarding
    feature={EFeatureOnboarding.PICKUP_HERE_I_COME}
    priority={2}
    positionPopup="bottom"
    popup={<HereIComeOnboarding />}
  >
    {({ref}) => (
      <View ref={ref} collapsable={false}>
        <ArrivalButton
          shipmentNumber={widget.number}
          onPress={() => orderWidgets.dispatch(orderWidgetsMsgs.HERE_I_COME_PRESSED({widget, source}))}
        />
      </View>
    )}
  </Onboarding>
);

export const findBottomSlot = ({isHereIComeExists, storeAddress, merge, partner, review}: OrderWidget) =>
  getBottomSlotType({
    isShowHereIComeButton: isHereIComeExists,
    isCanShowAddressBlock: Boolean(storeAddress),
    isCanShowOrderButton: merge?.possible === true && hasOrderAction('additionalOrder'),
    isCanShowPartnerButton: Boolean(partner),
    isCanShowOrderRate: review?.possible === true && hasOrderAction('rate'),
  });

/** The one action that is possible without opening the order. */
export const BottomSlot = ({widget, widgetSource, arrivalSource}: Props) => {
  const {number, orderNumber, shipmentStatus, partner} = widget;
  switch (findBottomSlot(widget)) {
    case 'here-i-come':
      return <Arrival widget={widget} arrivalSource={arrivalSource} />;
    case 'address-block':
      return (
        <AdditionalOrderAddressBlock address={widget.storeAddress} vertical={widget.retailer.vertical} />
      );
    case 'additional-order':
      return (
        <AdditionalOrderButton
          widgetSource={widgetSource}
          item={widget}
          onPress={({mergeModeSource, item}) =>
            orderWidgets.dispatch(
              orderWidgetsMsgs.ACTION_PRESSED({
                kind: 'additionalOrder',
                shipmentNumber: number,
                orderNumber,
                source: mergeModeSource,
                item,
              }),
            )
          }
        />
      );
    case 'call-to-partner':
      return (
        partner && (
          <CallToPartnerButton
            {...partner}
            buttonStyle="secondary"
            shipmentNumber={number}
            orderNumber={orderNumber}
            shipmentState={shipmentStatus}
            source={widgetSource}
            prefixTestID="CallToPartner"
          />
        )
      );
    case 'order-rate':
      return (
        <OrderRateBlock
          shipmentNumber={number}
          orderNumber={orderNumber}
          source={widgetSource}
          onPress={rated => orderWidgets.dispatch(orderWidgetsMsgs.ACTION_PRESSED({kind: 'rate', ...rated}))}
        />
      );
    default:
      return null;
  }
};
