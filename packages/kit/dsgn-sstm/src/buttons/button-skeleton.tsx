import {ERoundings} from '@lmco/core-theme';
import {memo} from 'react';
import {Rectangle} from '../skeletons/shapes';
import {Skeleton} from '../skeletons/skeleton';

/** The skeleton of a large button. */
export const ButtonSkeleton = memo(() => (
  <Skeleton padding={0}>
    <Rectangle width="100%" height={48} radius={ERoundings.x12} />
  </Skeleton>
));
