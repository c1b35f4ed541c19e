import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {prepareOrderAction} from '@lmco/smodule-order-widgets';
import {combineTestID} from '@lmco/utils-views';
import {memo, useEffect} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';

type Props<Msg> = {
  readonly shipmentNumber: string;
  readonly buttonData: {
    readonly props: ButtonDefaultProps;
    readonly actionMsg: (pressed: {readonly shipmentNumber: string}) => Msg;
  };
  readonly testID?: string | undefined;
  readonly containerStyles?: StyleProp<ViewStyle>;
  readonly onPress: (message: Msg) => void;
  /** Called with each shipment whose button is shown. */
  readonly onButtonRendered?: ((shipmentNumber: string) => void) | undefined;
};

const Button = <Msg,>({
  shipmentNumber,
  buttonData,
  testID,
  containerStyles,
  onPress,
  onButtonRendered,
}: Props<Msg>) => {
  useEffect(() => prepareOrderAction('rate'), []);
  useEffect(() => onButtonRendered?.(shipmentNumber), [onButtonRendered, shipmentNumber]);
  return (
    <View style={containerStyles}>
      <ButtonDefault
        {...buttonData.props}
        onPress={() => onPress(buttonData.actionMsg({shipmentNumber}))}
        prefixTestID={combineTestID(testID, 'OrderRateButton')}
      />
    </View>
  );
};

/** The button on the card of a shipment that can be rated. */
export const OrderRateButton = memo(Button) as typeof Button;
