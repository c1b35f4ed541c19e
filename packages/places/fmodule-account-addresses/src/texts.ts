import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        addressBook: {
          title: 'Мои адреса',
          add: 'Добавить адрес',
          notDelivered: '{{retailerName}} сюда не\u00a0доставляет',
          empty: 'Сохраните адрес, чтобы не\u00a0вводить его снова',
          guest: {
            title: 'Войдите, чтобы видеть свои адреса',
            description: 'Или покажите дом на\u00a0карте',
          },
          showOnMap: 'Показать на\u00a0карте',
          failed: 'Не\u00a0получилось загрузить адреса',
          retry: 'Обновить',
          details: {
            title: 'Адрес',
            apartment: 'Квартира',
            entrance: 'Подъезд',
            doorPhone: 'Домофон',
            floor: 'Этаж',
            comments: 'Комментарий курьеру',
            tag: 'Метка',
            newTag: 'Своя',
            newTagTitle: 'Как назвать адрес?',
            newTagPlaceholder: 'Например, «Бабушка»',
            addTag: 'Добавить метку',
            deleteTag: 'Удалить метку',
            house: 'Дом',
            save: 'Сохранить',
            delete: 'Удалить адрес',
          },
          shared: {
            title: 'Адрес для\u00a0всех сервисов Olva',
            subtitle: 'Не\u00a0придётся вводить его снова',
            howTitle: 'Один адрес на\u00a0все сервисы',
            how: 'Адрес появится и\u00a0в\u00a0других сервисах Olva, где вы\u00a0вошли с\u00a0тем\u00a0же ID. Его можно отвязать в\u00a0любой момент.',
            understood: 'Понятно',
            more: 'Как это работает',
            unlinkTitle: 'Отвязать адрес от\u00a0Olva ID?',
            unlink: 'В\u00a0других сервисах Olva его больше не\u00a0будет. В\u00a0Торвене адрес останется.',
            unlinkConfirm: 'Отвязать',
            unlinkCancel: 'Оставить',
          },
          accessibility: {
            close: 'Закрыть',
            delete: 'Удалить адрес {{address}}',
            edit: 'Изменить адрес {{address}}',
            deleteTag: 'Удалить метку {{name}}',
          },
          buttons: {yes: 'Да', no: 'Нет'},
          addressChanged: 'Сменить адрес?',
          confirmChangeAddress: 'Сменить адрес',
          cancelChangeAddress: 'Оставить прежний',
        },
      },
    },
  },
  'addressBook',
);
