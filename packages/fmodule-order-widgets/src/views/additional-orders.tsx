import {keepTrying} from '@lmco/core-utils';
import {EComeButtonClickedSource, ProductActionSource} from '@lmco/smodule-analytics';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import {lazy, memo, Suspense} from 'react';
import type {CarouselProps} from './active-order-widget-carousel';

// The page comes first; the cards need code and an answer anyway.
const Carousel = lazy(async () => {
  const {ActiveOrderWidgetCarousel} = await keepTrying(() => import('./active-order-widget-carousel'));
  return {default: ActiveOrderWidgetCarousel};
});

/** For pages that come before the orders. Guests have none, and load nothing for them. */
export const LateOrderWidgets = memo((props: CarouselProps) =>
  useIsAuthorized() ? (
    <Suspense>
      <Carousel {...props} />
    </Suspense>
  ) : null,
);

type Props = Pick<CarouselProps, 'style' | 'listStyle' | 'hasBorder' | 'testID'>;

/** The orders under way on the main page. */
export const AdditionalOrders = ({testID = 'AdditionalOrders', ...look}: Props) => (
  <LateOrderWidgets
    {...look}
    widgetSource="main_page_widget"
    source={EComeButtonClickedSource.Main}
    analyticSource={ProductActionSource.additionalOrderFromStore}
    cancelButtonClickedSource="main_page_widget"
    showClaims
    isShowSkeleton={false}
    testID={`${testID}-WidgetCarouselContainer`}
  />
);
