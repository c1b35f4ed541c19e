import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {ComponentProps} from 'react';
import type {InteractiveFlags} from '../ids';
import {EInteractionType} from '../ids';
import {moduleDefinition} from '../module';
import type {BannerProps} from './props';
import {ScratchBanner} from './scratch-banner';
import {TearLineBanner} from './tear-line-banner';

const InteractiveBanner = (props: BannerProps) => {
  switch (props.state.data.interactionType) {
    case EInteractionType.SCRATCH:
      return <ScratchBanner {...props} />;
    case EInteractionType.TEAR_LINE:
      return <TearLineBanner {...props} />;
    default:
      return null;
  }
};

const Connected = connect(moduleDefinition, InteractiveBanner);

type Props = Pick<ComponentProps<typeof Connected>, 'onCopy' | 'testID'> & {
  readonly flags: InteractiveFlags;
};

/** Hides a promo code behind a gesture. The module instance lives as long as this component is mounted. */
export const AdsInteractiveBanner = (props: Props) => (
  <Connected {...props} {...useDisposeOnUnmountHandler()} />
);
