import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pickupCitySelect: {
          header: 'Город',
          placeholder: 'Поиск по названию',
          pickUpFilter: 'Самовывоз',
          nearestShops: 'Магазины рядом',
          checkCitySpelling: 'Проверьте, верно ли написали\nназвание, или поищите в списке',
          cityNotFound: 'Такого города не нашлось',
          accessibility: {search: 'Найти город'},
        },
      },
    },
  },
  'pickupCitySelect',
);
