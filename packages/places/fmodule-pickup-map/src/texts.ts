import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pickupMap: {
          title: 'Самовывоз на\u00a0карте',
          geolocation: {
            enableGeo: 'Включите геолокацию в настройках',
            afterLowCase: 'Позже',
            settings: 'В настройки',
            unavailable: 'Не\u00a0получилось вас найти',
          },
          onboardingTitle:
            'Теперь можно выбрать подходящие\nфильтры, а\u00a0мы\u00a0покажем магазины\nс\u00a0нужными товарами',
          pickupFromHere: 'Заберу отсюда',
          errors: {
            noResult: 'Не получилось найти подходящие магазины —\u00a0попробуйте подвинуть карту',
            distanceViolation: 'Приблизьте карту — появятся магазины с\u00a0самовывозом',
            noConnection: 'Магазины не\u00a0загрузились. Проверьте интернет',
          },
          accessibility: {findMe: 'Найти меня на\u00a0карте', closeCard: 'Закрыть', home: 'Ваш адрес'},
        },
      },
    },
  },
  'pickupMap',
);
