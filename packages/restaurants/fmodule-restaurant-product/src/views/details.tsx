import {BlockNotice, PageBlock} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {ProductAnalyticsParams} from '@lmco/fmodule-product-screen';
import {close} from '@lmco/fmodule-product-screen';
import {
  ProductFailure,
  ProductSkeleton,
  RTEProduct,
  RTEProductFrame,
} from '@lmco/fmodule-product-screen/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {useMemo} from 'react';
import {useWindowDimensions} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {selectDish} from '../selectors';
import type {State} from '../state';
import {t} from '../texts';

type Props = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  /** How the customer got here. */
  readonly place?: ProductAnalyticsParams | undefined;
  readonly testID: string;
};

/** A restaurant's dish with all its options. */
export const RestaurantProductDetails = ({state, dispatch, place, testID}: Props) => {
  const isAgeConfirmed = !useCheckAdult();
  const dish = useMemo(() => selectDish(state, isAgeConfirmed), [state, isAgeConfirmed]);
  const title = dish?.name ?? t('title');
  useScreenNameAnnounce(title);
  useSetScreenOptions({title}, [title]);
  const {width} = useWindowDimensions();
  const retry = () => dispatch(msgs.tapRetry());
  const hasFailed = state.type === 'FAILED';
  if (!dish || state.isNoLongerSold) {
    const {isNoLongerSold} = state;
    return (
      <RTEProductFrame dispatch={dispatch} testID={testID}>
        {hasFailed ? (
          <ProductFailure
            isDish
            isNoLongerSold={isNoLongerSold}
            onPress={isNoLongerSold ? () => dispatch(close) : retry}
          />
        ) : (
          <ProductSkeleton photoHeight={width} />
        )}
      </RTEProductFrame>
    );
  }
  return (
    <RTEProduct {...dish} place={place} dispatch={dispatch} testID={testID}>
      {hasFailed ? (
        <PageBlock>
          <BlockNotice onPress={retry} />
        </PageBlock>
      ) : null}
    </RTEProduct>
  );
};
