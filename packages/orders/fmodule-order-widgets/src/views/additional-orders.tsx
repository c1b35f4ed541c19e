import {late} from '@lmco/core-runtime/views';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import {publicOrderWidgetsDeprecatedApi} from '@lmco/smodule-order-widgets';
import {useOrdersRoom} from '@lmco/smodule-order-widgets/views';
import {memo, useEffect} from 'react';
import type {CarouselProps} from './active-order-widget-carousel';
import {ClosingRoom, OrdersRoom} from './orders-room';

// The page comes first; the cards need code and an answer anyway.
const Carousel = late(
  async () => (await import('./active-order-widget-carousel')).ActiveOrderWidgetCarousel,
  OrdersRoom,
);

type LateProps = CarouselProps & {
  /** What stands below isn't there yet either. */
  readonly isInTime?: boolean | undefined;
};

/**
 * For pages that come before the orders. Guests have none, and load nothing for them. The orders are asked for while the
 * code of their cards comes: each moment later the page would move under the customer's thumb, and a press would miss. So
 * their room is kept too where another page below has asked.
 */
export const LateOrderWidgets = memo((all: LateProps) => {
  const {isNeedSkipFetchOnMount = false, isInTime, ...props} = all;
  const isAuthorized = useIsAuthorized();
  const isAsking = isAuthorized && !isNeedSkipFetchOnMount;
  useEffect(() => {
    if (isAsking) publicOrderWidgetsDeprecatedApi.openPage();
  }, [isAsking]);
  const lastHeight = useOrdersRoom(props.retailerId, props.hasRoom);
  if (!isAuthorized) return null;
  return (
    <>
      <ClosingRoom room={lastHeight} isInTime={isInTime} style={props.style} />
      <Carousel {...props} isAwaited isNeedSkipFetchOnMount />
    </>
  );
});

type Props = Pick<LateProps, 'isInTime' | 'style' | 'listStyle' | 'hasBorder' | 'testID'>;

/** The orders under way on the main page. */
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
