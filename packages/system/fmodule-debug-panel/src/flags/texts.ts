import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        map: {
          search: {
            searchBar: 'Найти тест или флаг',
            notFound: 'По запросу "{{search}}" ничего не найдено',
          },
          filters: {
            noAB: 'Нет AB',
            withAB: 'с AB',
            noRemoteFlag: 'Нет remote',
            reassigned: 'Изменен',
            notFilters: 'По фильтрам ничего не найдено',
          },
          item: {
            labels: {
              enabledLocally: 'Включен локально',
              disabledLocally: 'Выключен локально',
              reassignedLocally: 'featureState переопределен: {{param}}',
              noAB: 'Remote тест не найден',
              noRemoteFlag: 'Remote флаг не найден',
              flagFeatureState: 'featureState: {{state}}',
              remoteEnabled: 'Remote флаг включен',
              remoteDisabled: 'Remote флаг выключен',
              copied: 'Скопировано',
            },
            fields: {
              ffAbName: 'Название ожидаемого теста:',
              ffRemoteName: 'Название ожидаемого флага:',
            },
          },
          list: {empty: 'Информация о тестах отсутствует'},
        },
      },
    },
  },
  'map',
);
