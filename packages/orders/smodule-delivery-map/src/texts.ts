import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {deliveryMap: {home: 'Ваш адрес', courier: 'Курьер'}}}},
  'deliveryMap',
);
