import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import type {ShipAddress} from '@lmco/core-utils';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import type {ReactNode} from 'react';
import type {Msg, State} from '../entry-point/ids';
import {moduleDefinition} from '../entry-point/module';

type Props = {readonly renderStoreScreen: (address: ShipAddress) => ReactNode};

const Page = connect(moduleDefinition, ({state, renderStoreScreen}: Props & BoundProps<State, Msg>) =>
  state.type === 'ENABLED' ? renderStoreScreen(state.address) : null,
);

/** Renders the screen as soon as an address is known. */
export const StoreScreenEntryPoint = ({
  shipAddress,
  renderStoreScreen,
}: Props & {readonly shipAddress: ShipAddress | undefined}) => (
  <Page
    instanceID={useInstanceOfRoute(moduleDefinition, {shipAddress})}
    renderStoreScreen={renderStoreScreen}
  />
);
