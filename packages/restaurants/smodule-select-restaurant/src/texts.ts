import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        selectRestaurant: {
          somethingWrong: 'Что-то пошло не так!',
          restaurantNotAvailable: 'Из этого ресторана пока к вам не доставляют',
        },
      },
    },
  },
  'selectRestaurant',
);
