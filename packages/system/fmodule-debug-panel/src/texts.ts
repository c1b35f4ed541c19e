import {generateTranslation} from '@lmco/core-translation';

/** The texts that every build has; those of the tools join them. */
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        debugPanel: {
          supportTitle: 'Данные для поддержки',
          copied: '{{title}}: скопировано',
          userInfo: {
            anonymousId: 'Анонимный ID',
            remoteMessagingToken: 'Токен пуш-уведомлений',
          },
        },
      },
    },
  },
  'debugPanel',
);
