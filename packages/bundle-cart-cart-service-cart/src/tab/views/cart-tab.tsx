import {getSupervisor, regModuleDefinition} from '@lmco/core-runtime';
import {duringDrawing, useDisposeWithRoute} from '@lmco/core-runtime/views';
import {useWarnBeforeDelivery} from '@lmco/fmodule-recipe-drug-modal/views';
import {memo, useMemo, useState} from 'react';
import {cartTab} from '../../ids';
import {TabContent} from '../../rows';
import type {TabRoute} from '../../screen/state';
import {makeControls} from '../controls';
import {moduleDefinition} from '../module';
import {getKindByIdx} from '../shipping-method';

regModuleDefinition(moduleDefinition);

export type CartTabProps = {
  readonly cartInstanceId: string;
  readonly route: TabRoute;
  /** The tab that shows. */
  readonly isTabFocused: boolean;
  readonly testID?: string | undefined;
};

/** One store's cart, with a module of its own that ends with the tab. */
export const CartTab = memo(({cartInstanceId, route, isTabFocused, testID}: CartTabProps) => {
  const {key: clusterId, storeId, retailerId} = route;
  const [tabInstanceId] = useState(() =>
    duringDrawing(
      () => getSupervisor().spawn(cartTab.moduleId, {clusterId, cartInstanceId, storeId, retailerId})[0],
    ),
  );
  useDisposeWithRoute(tabInstanceId);
  const warnBeforeDelivery = useWarnBeforeDelivery(storeId);
  const controls = useMemo(() => {
    const made = makeControls(message => cartTab.dispatch(message, tabInstanceId));
    return {
      ...made,
      selectShippingMethod: (index: number) =>
        getKindByIdx(index) === 'PICKUP'
          ? made.selectShippingMethod(index)
          : warnBeforeDelivery(() => made.selectShippingMethod(index)),
    };
  }, [tabInstanceId, warnBeforeDelivery]);
  return (
    <TabContent
      tabInstanceId={tabInstanceId}
      cartInstanceId={cartInstanceId}
      clusterId={clusterId}
      storeId={storeId}
      isTabFocused={isTabFocused}
      controls={controls}
      testID={testID}
    />
  );
});
