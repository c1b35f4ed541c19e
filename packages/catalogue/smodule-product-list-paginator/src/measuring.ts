import {TextMeasure} from '@lmco/dsgn-sstm';
import {getContentKey, getEntityMeasureParams, getWidthForTextMeasure} from '@lmco/smodule-product-card';
import {EEntities} from '@lmco/smodule-products';
import {Dimensions} from 'react-native';
import type {EntitiesAnswer} from './server';

/** Width of all gaps next to and between two cards. */
const CARD_GAPS_WIDTH = 24;

/** Number of texts per product: its name, price and old price. */
const TEXTS_TO_MEASURE = 3;

/**
 * Measures how many lines the texts of each product will take, for cards whose height depends on them. All
 * texts of a page are measured in one call, before the page renders.
 */
export const measureEntitiesForRedesignCard = async (
  entities: EntitiesAnswer['entities'],
): Promise<EntitiesAnswer['entities']> => {
  const width = getWidthForTextMeasure((Dimensions.get('window').width - CARD_GAPS_WIDTH) / 2);
  const products = entities.filter(entity => entity.type !== EEntities.PRODUCT_FEEDBACK_CAROUSEL);
  const layouts = await TextMeasure.measureBatch(
    products.flatMap(product => getEntityMeasureParams(product, width)),
  );
  const types = new Map(
    products.map((product, index) => {
      const from = index * TEXTS_TO_MEASURE;
      return [product, getContentKey(product, layouts.slice(from, from + TEXTS_TO_MEASURE), width)] as const;
    }),
  );
  return entities.map(entity => {
    const redesignType = entity.type === EEntities.PRODUCT_FEEDBACK_CAROUSEL ? undefined : types.get(entity);
    return redesignType ? {...entity, redesignType} : entity;
  });
};
