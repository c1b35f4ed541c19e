export {BlockRecsAfterDescription, BlockRecsBeforeDescription, BlockRecsProducer} from './src/views/blocks';
export {
  ComplementaryRecs,
  ComplementaryRecsSkeleton,
  ConnectedComplementaryRecs,
  RecsHeader,
} from './src/views/complementary';
export {BlockMoreRecommendationsComponent} from './src/views/more-tile';
export {LiveRecommendationCard, RecommendationCard} from './src/views/recommendation-card';
export {
  RecBlockCarousel,
  RecommendationCarousel,
  RecommendationSkeletonCarousel,
} from './src/views/recommendation-carousel';
export {RecsRow, RecsSkeletonRow} from './src/views/rows';
export {useSpawnRecsModule} from './src/views/use-spawn-recs-module';
