import {memo} from 'react';
import {ExtraSmallCard, type ExtraSmallCardProps} from './extra-small-card';
import {ExtraSmallCardSkeleton, SmallCardSkeleton} from './skeletons';
import {SmallCard, type SmallCardProps} from './small-card';

/** "xs" is the extra small one; anything else, also what a service may make up, the small one. */
export type CardSize = 's' | 'xs' | (string & {});

export type SmallProductCardProps = SmallCardProps & ExtraSmallCardProps & {readonly size?: CardSize};

export const SmallProductCard = memo(({size, ...props}: SmallProductCardProps) =>
  size === 'xs' ? <ExtraSmallCard {...props} /> : <SmallCard {...props} />,
);

export const SmallProductCardSkeleton = ({size}: {readonly size?: CardSize}) =>
  size === 'xs' ? <ExtraSmallCardSkeleton /> : <SmallCardSkeleton />;
