import {connect} from '@lmco/core-runtime/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import {type ComponentProps, useLayoutEffect, useMemo, useState} from 'react';
import type {AnalyticsParams, Flags} from '../ids';
import {moduleDefinition} from '../module';
import {PickupRetailersCarousel} from './pickup-retailers-carousel';
/** While it loads it keeps its place, so that nothing below jumps; without a shop it goes. */
export const ConnectedView = connect(
  moduleDefinition,
  (props: ComponentProps<typeof PickupRetailersCarousel>) => (
    <PickupRetailersCarousel minimumItemsCount={props.state.type === 'Initial' ? 0 : 1} {...props} />
  ),
);

type Own<Props> = Omit<Props, 'state' | 'dispatch'>;

type CarouselProps = Own<ComponentProps<typeof PickupRetailersCarousel>> & {
  readonly analyticsParams?: AnalyticsParams;
  readonly categoryFilterCode?: string;
};

export const PickupRetailersCarouselConnected = ({
  analyticsParams,
  categoryFilterCode,
  ...props
}: CarouselProps) => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  const flags = useMemo(
    (): Flags => ({
      analyticsParams: analyticsParams ?? {},
      categoryFilterCode,
      withNearestStore: true,
      isShelf: true,
    }),
    [analyticsParams, categoryFilterCode],
  );
  // React may give up a first drawing and begin it anew. Each of them would leave an instance with its requests behind.
  const [isShown, setShown] = useState(false);
  useLayoutEffect(() => setShown(true), []);
  if (!isShown) return null;
  return <ConnectedView {...props} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};
