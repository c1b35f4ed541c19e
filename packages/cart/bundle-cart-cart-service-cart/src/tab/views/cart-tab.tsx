import {getSupervisor, regModuleDefinition} from '@lmco/core-runtime';
import {runDuringRender, useDisposeWithRoute} from '@lmco/core-runtime/views';
import {FontScaleContext} from '@lmco/core-theme';
import {useWarnBeforeDelivery} from '@lmco/fmodule-recipe-drug-modal/views';
import {memo, useContext, useEffect, useMemo, useRef, useState} from 'react';
import {useWindowDimensions} from 'react-native';
import {cartTab} from '../../ids';
import {TabContent} from '../../rows';
import type {TabRoute} from '../../screen/state';
import {makeControls} from '../controls';
import {tabMsgs} from '../messages';
import {moduleDefinition} from '../module';
import {getKindByIdx} from '../shipping-method';

regModuleDefinition(moduleDefinition);

export type CartTabProps = {
  readonly cartInstanceId: string;
  readonly route: TabRoute;
  /** Whether this is the visible tab. */
  readonly isTabFocused: boolean;
  readonly testID?: string | undefined;
};

/** The cart of one store, with its own module, which ends with the tab. */
export const CartTab = memo(({cartInstanceId, route, isTabFocused, testID}: CartTabProps) => {
  const {key: clusterId, storeId, retailerId} = route;
  const [tabInstanceId] = useState(() =>
    runDuringRender(
      () => getSupervisor().spawn(cartTab.moduleId, {clusterId, cartInstanceId, storeId, retailerId})[0],
    ),
  );
  useDisposeWithRoute(tabInstanceId);
  const measures = `${useWindowDimensions().width}/${useContext(FontScaleContext)}`;
  const previousMeasures = useRef(measures);
  useEffect(() => {
    // The device was rotated, or its font size has changed, so texts and rows have other heights.
    if (previousMeasures.current !== measures) cartTab.dispatch(tabMsgs.updateNodes(), tabInstanceId);
    previousMeasures.current = measures;
  }, [measures, tabInstanceId]);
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
