import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        yourPromoCodesNew: {
          title: 'Ваши промокоды',
          referralBanner: {
            title: 'Реферальная программа',
            description: 'Промокод вам и\u00a0вашим близким',
          },
          referralSnippet: {
            title: 'Промокод за друга',
            description: 'Рекомендуйте сервис и\u00a0получайте скидки на\u00a0покупки',
          },
          actions: {apply: 'Применить', goShopping: 'За покупками', wantPromoCode: 'Хочу промокод'},
          zeroScreen: {
            title: 'Пока тут пусто',
            description: 'Это легко исправить. Пригласите в сервис друзей — пришлём промокод на скидку',
            buttonTitle: 'Хочу промокод',
          },
          guest: {
            title: 'Войдите, и\u00a0покажем ваши промокоды',
            button: 'Войти',
          },
          accessibility: {
            screenName: 'Экран Ваши промокоды',
            chip: 'Быстрый фильтр. Промокоды на категорию — {{chip}}',
            referralBanner: 'Реферальная программа',
            referralSnippet: 'Промокод за друга',
            backBtn: 'Вернуться на предыдущий экран',
            promoCodeDesc:
              'Промокод — {{description}}. Тип получения заказа: {{deliveryType}}. Срок действия - {{endsAt}}',
            promoCodeHint: 'Нажмите для перехода на экран подробного описания промокода',
          },
        },
      },
    },
  },
  'yourPromoCodesNew',
);
