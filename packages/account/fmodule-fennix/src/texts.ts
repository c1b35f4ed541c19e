import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        fennix: {
          title: 'Войти с\u00a0Olva\u00a0ID?',
          description:
            'Вы перешли из приложения банка. С\u00a0Olva\u00a0ID не\u00a0нужно вводить номер и\u00a0код, а\u00a0за\u00a0заказы можно копить бонусы',
          attachTitle: 'Привязать Olva\u00a0ID?',
          attachDescription:
            'Вы перешли из приложения банка. С\u00a0Olva\u00a0ID можно копить бонусы за\u00a0заказы и\u00a0входить без кода',
          accept: 'Войти с\u00a0Olva\u00a0ID',
          attach: 'Привязать Olva\u00a0ID',
          decline: 'Не сейчас',
          promoTermsPart1: 'Хочу получать ',
          promoTermsPart2: 'новости о\u00a0скидках и\u00a0акциях',
          privacyTermsPart1: 'Продолжая, вы принимаете ',
          privacyTermsPart2: 'условия обработки данных',
        },
      },
    },
  },
  'fennix',
);
