import {connect} from '@lmco/core-runtime/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import {type ComponentProps, useLayoutEffect, useMemo, useState} from 'react';
import type {AnalyticsParams, Flags} from '../ids';
import {moduleDefinition} from '../module';
import {PickupList} from './pickup-list';
import {PickupRetailersCarousel} from './pickup-retailers-carousel';

/**
 * While loading, the carousel keeps its place so that nothing below it moves. Without retailers it
 * disappears.
 */
export const ConnectedView = connect(
  moduleDefinition,
  (props: ComponentProps<typeof PickupRetailersCarousel>) => (
    <PickupRetailersCarousel minimumItemsCount={props.state.type === 'Initial' ? 0 : 1} {...props} />
  ),
);

/**
 * React may discard a first render and start again. Each discarded render would leave an instance with its
 * requests behind, so the instance starts only after mounting.
 */
const useInstanceAfterMount = () => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  const [hasMounted, setShown] = useState(false);
  useLayoutEffect(() => setShown(true), []);
  return {hasMounted, addOnDisposeCallback};
};

type OwnProps<Props> = Omit<Props, 'state' | 'dispatch'>;

type CarouselProps = OwnProps<ComponentProps<typeof PickupRetailersCarousel>> & {
  readonly analyticsParams?: AnalyticsParams;
  readonly categoryFilterCode?: string;
};

export const PickupRetailersCarouselConnected = ({
  analyticsParams,
  categoryFilterCode,
  ...props
}: CarouselProps) => {
  const flags = useMemo(
    (): Flags => ({
      analyticsParams: analyticsParams ?? {},
      categoryFilterCode,
      withNearestStore: true,
      isShelf: true,
    }),
    [analyticsParams, categoryFilterCode],
  );
  const {hasMounted, addOnDisposeCallback} = useInstanceAfterMount();
  if (!hasMounted) return null;
  return <ConnectedView {...props} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};

const PickUpStoreTab = connect(moduleDefinition, PickupList);

type TabProps = OwnProps<ComponentProps<typeof PickupList>> & Pick<CarouselProps, 'analyticsParams'>;

/** The whole list, shown as a tab of another screen. */
export const OnlyPickupContent = ({analyticsParams, ...props}: TabProps) => {
  const flags = useMemo(
    (): Flags => ({
      analyticsParams: analyticsParams ?? {},
      categoryFilterCode: 'pickup',
      withNearestStore: true,
    }),
    [analyticsParams],
  );
  const {hasMounted, addOnDisposeCallback} = useInstanceAfterMount();
  if (!hasMounted) return null;
  return <PickUpStoreTab {...props} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};
