import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {useMemo} from 'react';
import type {CallToPartnerFlags, CallToPartnerMsg, CallToPartnerState} from '../call-to-partner/ids';
import {makeCallButtonPressMsg} from '../call-to-partner/ids';
import {moduleDefinition} from '../call-to-partner/module';

type ButtonProps = Omit<ButtonDefaultProps, 'title' | 'onPress' | 'size' | 'isLoading'>;

export const MakeCallButton = ({
  dispatch,
  state,
  ...button
}: BoundProps<CallToPartnerState, CallToPartnerMsg> & ButtonProps) => (
  <ButtonDefault
    {...button}
    size="m"
    title={{text: state.data.name, style: 'semibold'}}
    isLoading={state.type === 'LOADING'}
    onPress={() => dispatch(makeCallButtonPressMsg())}
  />
);

const ConnectedButton = connect(moduleDefinition, MakeCallButton);

/** Each button has its own instance, which is disposed with it. */
export const CallToPartnerButton = ({
  callType,
  callContext,
  name,
  phone,
  shipmentNumber,
  source,
  orderNumber,
  shipmentState,
  retailerVertical,
  ...button
}: CallToPartnerFlags & ButtonProps) => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  const flags = useMemo(
    () => ({
      callType,
      callContext,
      name,
      phone,
      shipmentNumber,
      source,
      orderNumber,
      shipmentState,
      retailerVertical,
    }),
    [
      callType,
      callContext,
      name,
      phone,
      shipmentNumber,
      source,
      orderNumber,
      shipmentState,
      retailerVertical,
    ],
  );
  return <ConnectedButton {...button} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};
