import {lateComponent} from '@lmco/core-runtime/views';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import {publicOrderWidgetsDeprecatedApi} from '@lmco/smodule-order-widgets';
import {useReservedOrdersHeight} from '@lmco/smodule-order-widgets/views';
import {memo, useEffect} from 'react';
import type {CarouselProps} from './active-order-widget-carousel';
import {ClosingReservedSpace, OrdersPlaceholder} from './reserved-space';

// Loaded after the screen, because the cards need their own code and a response anyway.
const Carousel = lateComponent(
  async () => (await import('./active-order-widget-carousel')).ActiveOrderWidgetCarousel,
  OrdersPlaceholder,
);

type LateProps = CarouselProps & {
  /** The content below isn't loaded yet either. */
  readonly isContentBelowPending?: boolean | undefined;
};

/**
 * For screens that are visible before the orders are loaded. Guests have no orders, so nothing is loaded for
 * them. The orders are requested while the code of their cards is loading: the later they appear, the more
 * likely the screen moves under the finger and a press misses. For the same reason their space is reserved
 * even if another screen has requested them.
 */
export const LateOrderWidgets = memo((all: LateProps) => {
  const {isNeedSkipFetchOnMount = false, isContentBelowPending, ...props} = all;
  const isAuthorized = useIsAuthorized();
  const isAsking = isAuthorized && !isNeedSkipFetchOnMount;
  useEffect(() => {
    if (isAsking) publicOrderWidgetsDeprecatedApi.openPage();
  }, [isAsking]);
  const lastHeight = useReservedOrdersHeight(props.retailerId, props.hasSpaceForCards);
  if (!isAuthorized) return null;
  return (
    <>
      <ClosingReservedSpace
        reservedHeight={lastHeight}
        isContentBelowPending={isContentBelowPending}
        style={props.style}
      />
      <Carousel {...props} isAwaited isNeedSkipFetchOnMount />
    </>
  );
});

type Props = Pick<LateProps, 'isContentBelowPending' | 'style' | 'listStyle' | 'hasBorder' | 'testID'>;

/** The active orders on the main screen. */
export const AdditionalOrders = ({testID = 'AdditionalOrders', ...look}: Props) => (
  <LateOrderWidgets
    {...look}
    widgetSource="main_page_widget"
    source="main"
    analyticSource="additional_order_from_store"
    cancelButtonClickedSource="main_page_widget"
    showClaims
    isShowSkeleton={false}
    testID={`${testID}-WidgetCarouselContainer`}
  />
);
