import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        stadiums: {
          somethingWrong: 'Что-то пошло не так!',
          stadiumBanner: {
            main: {text: 'Закажите еду прямо на\u00a0трибуну', buttonText: 'К\u00a0ресторанам'},
            restaurants: {text: 'Как\u00a0сделать заказ во\u00a0время матча', buttonText: 'Смотреть'},
          },
          knowModal: {
            title: 'Закажите еду\u00a0прямо на\u00a0трибуну',
            description: 'Перекусите без\u00a0хлопот и\u00a0не\u00a0пропустите важный матч',
            restaurantsButtonText: 'К ресторанам',
            laterButtonText: 'Позже',
          },
          youInStadiumModal: {
            title: 'Вы на стадионе?',
            description: 'Узнайте, как\u00a0быстро перекусить во\u00a0время матча',
            yesButtonText: 'Да',
            noButtonText: 'Нет',
          },
          unavailableModal: {
            title: 'Сюда пока не\u00a0доставляем из\u00a0ресторанов',
            description: 'Попробуйте заглянуть в\u00a0магазины или\u00a0изменить адрес',
            showStoresButtonText: 'Заглянуть в магазины',
            changeAddressButtonText: 'Изменить адрес',
          },
        },
      },
    },
  },
  'stadiums',
);
