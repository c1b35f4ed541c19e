/*
 * Binds a tab and a carousel to one module definition, and wraps each in a component that turns
 * plain props into the module's flags. Both wrappers ask for the nearest store and pass on the
 * dispose callback they get from the hook. They differ in the category: fixed to 'pickup' for the
 * tab, left to the caller for the carousel.
 */
import {connect} from '@lmco/core-runtime/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import {type ComponentProps, useMemo} from 'react';
import type {AnalyticsParams, Flags} from '../ids';
import {moduleDefinition} from '../module';
import {PickUpStoreTab} from './pick-up-store-tab';
import {PickupRetailersCarousel} from './pickup-retailers-carousel';

const ConnectedTab = connect(moduleDefinition, PickUpStoreTab);
export const ConnectedView = connect(moduleDefinition, PickupRetailersCarousel);

/**
 * State and dispatch come from connect, so callers of the wrappers aren't asked for them.
 */
type Own<Props> = Omit<Props, 'state' | 'dispatch'>;

type TabProps = Own<ComponentProps<typeof PickUpStoreTab>> & {readonly analyticsParams?: AnalyticsParams};

/** Only shops to collect from; the list ends with its tab. */
export const OnlyPickupContent = ({analyticsParams, ...props}: TabProps) => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  // Compared by identity: a caller that writes analyticsParams inline makes new flags with each
  // render.
  const flags = useMemo(
    (): Flags => ({
      analyticsParams: analyticsParams ?? {},
      withNearestStore: true,
      categoryFilterCode: 'pickup',
    }),
    [analyticsParams],
  );
  return <ConnectedTab {...props} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};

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
    (): Flags => ({analyticsParams: analyticsParams ?? {}, categoryFilterCode, withNearestStore: true}),
    [analyticsParams, categoryFilterCode],
  );
  return <ConnectedView {...props} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};
