import {Rectangle, Skeleton, SkeletonContainer} from '@lmco/dsgn-sstm/views';

const HEIGHT = 184;
const SIDE = 100;

/** In place of the smallest card of the older lists. */
export const OlderExtraSmallCardSkeleton = () => (
  <SkeletonContainer height={HEIGHT}>
    <Skeleton padding={0}>
      <Rectangle width={SIDE} height={SIDE} radius={16} />
      <Rectangle width={SIDE} height={40} radius={24} />
    </Skeleton>
  </SkeletonContainer>
);
