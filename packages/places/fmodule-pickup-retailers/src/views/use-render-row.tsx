import type {SharedValue} from '@lmco/core-animation/views';
import {AdsModule} from '@lmco/fmodule-ads/views';
import {combineTestID} from '@lmco/utils-views';
import {type ReactElement, useCallback} from 'react';
import {StyleSheet} from 'react-native';
import type {Msg} from '../messages';
import {retailerSelected, selectStore} from '../messages';
import type {ListItem, RetailerGroup} from '../state';
import {SelectRetailerButtonWrapper} from './select-retailer-button-wrapper';

type Row = {
  readonly shippingMethod: string;
  readonly screenTestID: string;
  /** Scroll position of the list. */
  readonly scrollY: SharedValue<number>;
  readonly dispatch: (message: Msg) => void;
};

/** Renders the rows of the full lists. */
export const useRenderItem = ({shippingMethod, screenTestID, scrollY, dispatch}: Row) => {
  const press = useCallback((storeId: number) => dispatch(selectStore({storeId})), [dispatch]);
  const choose = useCallback((group: RetailerGroup) => dispatch(retailerSelected(group)), [dispatch]);
  return useCallback(
    ({item}: {readonly item: ListItem}): ReactElement =>
      item.type === 'Ads' ? (
        <AdsModule
          instanceID={item.instanceId}
          scrollY={scrollY}
          opensOnlyOffScreen
          style={styles.ads}
          testID={combineTestID(screenTestID, 'Ads')}
        />
      ) : (
        <SelectRetailerButtonWrapper
          retailerGroup={item}
          shippingMethod={shippingMethod}
          prefixTestID={combineTestID(screenTestID, 'SelectRetailerButtonWrapper')}
          onPress={press}
          onRetailerSelected={choose}
        />
      ),
    [shippingMethod, screenTestID, scrollY, press, choose],
  );
};

const styles = StyleSheet.create({ads: {marginVertical: 8}});
