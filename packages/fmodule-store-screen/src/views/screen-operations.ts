/*
 * Connects the views of the store page with its module instance, its model and its messages. The
 * first import binds no names and is needed for what happens when it loads, so it mustn't be
 * removed as unused.
 */
import '../model/provide';
import {useModel} from '@lmco/core-models/views';
import type {ModuleHandle} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {debounce, shippingAddressToKey} from '@lmco/core-utils';
import {EShopSelectionSource} from '@lmco/smodule-analytics';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import {useDependencies} from '@lmco/utils-views/views';
import {useEffect, useMemo} from 'react';
import type {OpenedBy, StoreScreenFlags} from '../ids';
import type {Msg, StoreChoice} from '../messages';
import {makeSelectStoreMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {useStoreScreenModule, useStoreScreenZerp2} from './contexts';

/** The page's instance lives as long as its route. */
export const useSpawnStoreScreenModule = (
  flags: StoreScreenFlags,
): readonly [string, ModuleHandle<State, Msg>] => {
  const instanceId = useInstanceOfRoute(moduleDefinition, flags);
  return [instanceId, useStoreScreenModule(instanceId)];
};

type Given = {
  readonly shippingAddress: ShipAddress;
  readonly initialAnalyticsParams?: OpenedBy | undefined;
};

/** The model of the page begins anew at another place. */
export const useStoreScreenModel = ({shippingAddress, initialAnalyticsParams}: Given) => {
  const mainStoreStackModule = useDependencies().get('mainStoreStackModule')!;
  // The dependency is a key made from the address, so an equal address in a new object keeps the
  // model. New analytics parameters alone don't recreate it either.
  return useModel(
    () =>
      mainStoreStackModule.Models.StoreScreenModel.create({
        analyticsParams: {...(initialAnalyticsParams ?? {source: EShopSelectionSource.AppLaunch})},
      }),
    [shippingAddressToKey(shippingAddress)],
  );
};

/**
 * Each press starts the wait again: presses at 0, 200 and 400 ms give one message at about 700 ms,
 * with the third choice.
 */
const DEMAND_DELAY_MS = 300;

/** Of several quick presses the last one counts. */
export const useSelectDemandStore = () => {
  const {dispatch} = useStoreScreenZerp2();
  const select = useMemo(
    () => debounce((choice: StoreChoice) => dispatch(makeSelectStoreMsg(choice)), DEMAND_DELAY_MS),
    [dispatch],
  );
  // Drops a choice that is still waiting when the page unmounts, so that no store opens after the
  // customer has left.
  useEffect(() => select.cancel, [select]);
  return select;
};
