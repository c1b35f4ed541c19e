import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        goalModal: {
          title: 'Цели',
          multivariantTitle: 'Выберите одну из целей',
          description:
            'Можно выбрать только одну из целей. Учтём в прогрессе заказы, полученные в этом месяце ',
          rewards: {title: 'Промо'},
          promoCopied: 'Промокод скопирован',
          bullet: '•',
          buttons: {
            available: 'Выбрать цель',
            selected: 'За покупками',
            completed: 'Супер',
            ok: 'Понятно',
            good: 'Хорошо',
            toGoalsScreen: 'Посмотреть все',
          },
          close: 'Закрыть',
          notes: {
            more: 'Показать больше',
            hide: 'Показать меньше',
            reward: 'Начислим бонусы через сутки\nпосле получения заказа',
            promoReward: 'Промокод появится тут через сутки\nпосле получения заказа',
          },
          statuses: {completed: 'Ура! Цель выполнена', failed: 'Цель не выполнена'},
          compositeGoalChild: {
            step: 'Шаг {{value}}',
            stepToGoal: '+1 шаг к цели',
            completedStep: 'Шаг {{value}} выполнен',
            promocodeUseCount: 'Сработает 1 раз',
          },
          completedGoalModal: {
            newReward: 'У вас новая награда!',
            lookForGoals: 'Загляните в\u00a0раздел «Цели», чтобы\u00a0забрать',
            buttonText: 'Перейти в Цели',
          },
          agreementLink: 'Правила акции',
          failed: 'Не\u00a0получилось загрузить цель',
        },
      },
    },
  },
  'goalModal',
);
