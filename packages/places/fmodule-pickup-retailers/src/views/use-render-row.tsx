import {noop} from '@lmco/core-utils';
import {AdsModule} from '@lmco/fmodule-ads/views';
import {combineTestID} from '@lmco/utils-views';
import {type ReactElement, useCallback} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Msg} from '../messages';
import {retailerSelected, selectStore} from '../messages';
import type {ListItem, RetailerGroup} from '../state';
import {SelectRetailerButtonWrapper} from './select-retailer-button-wrapper';

type Row = {
  readonly shippingMethod: string;
  readonly screenTestID: string;
  readonly dispatch: (message: Msg) => void;
};

/** The rows of the whole lists. */
export const useRenderItem = ({shippingMethod, screenTestID, dispatch}: Row) => {
  const press = useCallback((storeId: number) => dispatch(selectStore({storeId})), [dispatch]);
  const choose = useCallback((group: RetailerGroup) => dispatch(retailerSelected(group)), [dispatch]);
  return useCallback(
    ({item}: {readonly item: ListItem}): ReactElement =>
      item.type === 'Ads' ? (
        <View style={styles.ads}>
          {/* Whoever started the placement ends it: the list only passes by. */}
          <AdsModule instanceID={item.instanceId} addOnDisposeCallback={noop} />
        </View>
      ) : (
        <SelectRetailerButtonWrapper
          retailerGroup={item}
          shippingMethod={shippingMethod}
          prefixTestID={combineTestID(screenTestID, 'SelectRetailerButtonWrapper')}
          onPress={press}
          onRetailerSelected={choose}
        />
      ),
    [shippingMethod, screenTestID, press, choose],
  );
};

const styles = StyleSheet.create({ads: {alignItems: 'center'}});
