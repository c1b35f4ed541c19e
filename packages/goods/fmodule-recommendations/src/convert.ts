import type {RecommendationBlocksAnswer, RecsBlockDTO} from '@lmco/smodule-recommendations';
import {convertToRecommendedProduct, createRecommendation} from '@lmco/smodule-recommendations';
import type {RecommendationBlock} from './state';

const convertBlock = (block: RecsBlockDTO): RecommendationBlock => {
  const {blockId, name, reqId, position, backgroundImage, backgroundColor, media, ext} = block;
  // Without `ext` it isn't known how the products were chosen, so the block isn't shown.
  const products = ext ? media.map(convertToRecommendedProduct) : [];
  const recommendations = ext ? createRecommendation(ext, products, reqId) : [];
  const [first] = recommendations;
  return {
    blockId,
    name,
    products,
    recommendations,
    paging: ext?.paging,
    recommendationType: first?.recommendationType,
    recommendationVersion: first?.recommendationVersion,
    reqId: ext ? reqId : '',
    position,
    logoImage: media[0]?.retailerAppearance?.miniLogoImage,
    backgroundImage,
    backgroundColor,
  };
};

export const recommendationBlocksConverter = ({
  blocks,
}: RecommendationBlocksAnswer): readonly RecommendationBlock[] => blocks.map(convertBlock);
