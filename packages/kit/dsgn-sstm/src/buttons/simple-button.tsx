/*
 * Renders a default button from a ready-made description and turns a press into a message. On a
 * press, actionMsg builds the message from the shipment number, and onPress receives the result.
 */
import {genericMemo} from '@lmco/utils-views';
import {useCallback} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {ButtonDefault, type ButtonDefaultProps} from './button-default';

export interface SimpleButtonProps<Message> {
  shipmentNumber: string;
  buttonData: {
    /**
     * Its onPress and prefixTestID have no effect, because the component sets both after spreading
     * these props.
     */
    props: ButtonDefaultProps;
    actionMsg: (data: {shipmentNumber: string}) => Message;
  };
  prefixTestID?: string;
  containerStyles?: StyleProp<ViewStyle>;
  onPress: (message: Message) => void;
}

/** A button on a shipment's card. A press sends a message about this shipment. */
export const SimpleButton = genericMemo(
  <Message,>({
    shipmentNumber,
    buttonData: {props, actionMsg},
    prefixTestID,
    containerStyles,
    onPress,
  }: SimpleButtonProps<Message>) => {
    // The handler stays the same between renders only while actionMsg and onPress keep their
    // identity.
    const press = useCallback(
      () => onPress(actionMsg({shipmentNumber})),
      [shipmentNumber, actionMsg, onPress],
    );
    return (
      <View style={containerStyles}>
        <ButtonDefault {...props} prefixTestID={prefixTestID} onPress={press} />
      </View>
    );
  },
);
