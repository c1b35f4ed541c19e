import '../model/provide';
import {useModel} from '@lmco/core-models/views';
import type {ModuleHandle} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {shippingAddressToKey} from '@lmco/core-utils';
import {EShopSelectionSource} from '@lmco/smodule-analytics';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import {useDependencies} from '@lmco/utils-views/views';
import {useMemo} from 'react';
import type {OpenedBy, StoreScreenFlags} from '../ids';
import type {Msg, StoreChoice} from '../messages';
import {makeSelectStoreMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {useStoreScreenModule, useStoreScreenZerp2} from './contexts';

/** Starts the screen's instance, which lives as long as its route. */
export const useSpawnStoreScreenModule = (
  flags: StoreScreenFlags,
): readonly [string, ModuleHandle<State, Msg>] => {
  const instanceId = useInstanceOfRoute(moduleDefinition, flags);
  return [instanceId, useStoreScreenModule(instanceId)];
};

type ModelParams = {
  readonly shippingAddress: ShipAddress;
  readonly initialAnalyticsParams?: OpenedBy | undefined;
};

/** The screen's model. Each address gets a new one. */
export const useStoreScreenModel = ({shippingAddress, initialAnalyticsParams}: ModelParams) => {
  const mainStoreStackModule = useDependencies().get('mainStoreStackModule')!;
  return useModel(
    () =>
      mainStoreStackModule.Models.StoreScreenModel.create({
        analyticsParams: {...(initialAnalyticsParams ?? {source: EShopSelectionSource.AppLaunch})},
      }),
    [shippingAddressToKey(shippingAddress)],
  );
};

const DOUBLE_PRESS_MS = 300;

/** Returns a function that handles the first of several quick presses at once, and ignores the others. */
export const useSelectDemandStore = () => {
  const {dispatch} = useStoreScreenZerp2();
  return useMemo(() => {
    let last = Number.NEGATIVE_INFINITY;
    return (choice: StoreChoice) => {
      const now = performance.now();
      if (now - last < DOUBLE_PRESS_MS) return;
      last = now;
      dispatch(makeSelectStoreMsg(choice));
    };
  }, [dispatch]);
};
