import {useSpawnedModule} from '@lmco/core-runtime/views';
import {AdsShelfCarousel} from '@lmco/fmodule-ads/views';
import type {ProductsListMsg, ProductsListState} from '@lmco/fmodule-products-list';
import {combineTestID} from '@lmco/utils-views';
import type {ReactElement} from 'react';

type Props = {readonly instanceID: string; readonly testID?: string};

const CARDS_AT_ONCE = 4;

/** Advertised goods above a list of goods. */
export const ListHeaderComponent = ({instanceID, testID}: Props) => {
  const [adsInstanceId] = useSpawnedModule<ProductsListState, ProductsListMsg, string>(
    instanceID,
    state => state.instanceIdADSShelfCarouselModule,
  );
  return adsInstanceId ? (
    <AdsShelfCarousel
      instanceID={adsInstanceId}
      initialNumToRender={CARDS_AT_ONCE}
      maxToRenderPerBatch={CARDS_AT_ONCE}
      testID={combineTestID(testID, 'AdsShelf')}
    />
  ) : null;
};

export const renderListHeader = (props: Props): ReactElement => (
  <ListHeaderComponent key={props.instanceID} {...props} />
);
