import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {extraLoyaltyBonuses: {info: 'Подробнее о\u00a0дополнительных бонусах'}}}},
  'extraLoyaltyBonuses',
);
