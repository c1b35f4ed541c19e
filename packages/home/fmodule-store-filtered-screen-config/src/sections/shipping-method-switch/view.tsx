import {connect} from '@lmco/core-runtime/views';
import {renameTabs} from '@lmco/fmodule-store-filtered-screen';
import {ListInset, ShippingMethodSwitcher as Switcher} from '@lmco/fmodule-store-filtered-screen/views';
import {selectHasPickupPointFromModule} from '@lmco/smodule-pickup-points';
import {useMemo} from 'react';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {State} from './update';

type Props = {readonly state: State; readonly dispatch: (message: Msg) => void; readonly testID?: string};

const ShippingMethodSwitcherView = ({state: {isLoading, tabs, selectedTab}, dispatch, testID}: Props) => {
  const shipmentsFilters = useMemo(() => ({data: tabs, selectedTab}), [tabs, selectedTab]);
  // One way alone, or none, is nothing to choose from.
  if (!isLoading && tabs.length < 2) return null;
  return (
    <ListInset>
      <Switcher
        shipmentsFilters={shipmentsFilters}
        handleChangeShipmentMethod={index => {
          const tab = tabs[index];
          if (tab) dispatch(msgs.shippingMethodChanged(tab.id));
        }}
        testID={testID}
      />
    </ListInset>
  );
};

export const ShippingMethodSwitcher = connect(
  moduleDefinition,
  ShippingMethodSwitcherView,
  (state: State) => ({...state, tabs: renameTabs(state.tabs, selectHasPickupPointFromModule())}),
);
