import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pharm: {
          modalPickup: {
            title: 'Этот товар можно забрать только в\u00a0аптеке',
            message: 'Если есть рецепт, возьмите его\u00a0с\u00a0собой',
            accept: 'К аптекам с самовывозом',
          },
          selectRetailer: {
            title: 'В\u00a0выбранной аптеке не\u00a0получится забрать товар',
            message:
              'Здесь можно оформить только доставку — а\u00a0у\u00a0вас рецептурный товар для\u00a0самовывоза',
            accept: 'Выбрать другую аптеку',
          },
          noStores: {
            title: 'Не\u00a0нашли аптеки с\u00a0самовывозом в\u00a0вашем городе',
            message: 'Скоро добавим, а\u00a0пока можете выбрать безрецептурный товар и оформить доставку',
            accept: 'В каталог',
          },
          errorMessage: 'Что-то сломалось — попробуйте перезагрузить страницу или заглянуть позже',
          loading: 'Ищем аптеки рядом',
          accessibility: {close: 'Закрыть'},
          modalDeliveryWarning: {
            title: 'Перейти на\u00a0доставку?',
            message: 'Рецептурные товары не\u00a0привозим — их\u00a0можно забрать только в\u00a0аптеке',
            accept: 'Выбрать доставку',
            cancel: 'Оставить самовывоз',
          },
          modalLosses: {
            title: 'Не\u00a0всё есть в\u00a0этой аптеке',
            message_0: 'Останется в\u00a0прежней аптеке: {{names}}',
            message_1: 'Останутся в\u00a0прежней аптеке: {{names}}',
            message_2: 'Останутся в\u00a0прежней аптеке: {{names}}',
            more: '{{names}} и\u00a0ещё\u00a0{{count}}',
            accept: 'Всё равно выбрать',
            cancel: 'Оставить как есть',
          },
        },
      },
    },
  },
  'pharm',
);
