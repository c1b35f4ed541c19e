import {generateTranslation} from '@lmco/core-translation';

const {t} = generateTranslation(
  {
    ru: {
      translation: {
        arrival: {brought: 'Приедет {{when}}', collected: 'Можно забрать {{when}}', at: 'в\u00a0{{hours}}'},
      },
    },
  },
  'arrival',
);

/** "Сегодня, к 13:15", "завтра 10:00–12:00", "28 декабря": a day, hours or both. */
const TOLD = /^(.*?)(?:,?\s+)?((?:[кс]\s)?\d{1,2}:\d\d.*)?$/u;
const TODAY = 'сегодня';

/** When an order comes, as the one sentence that its customer looks for: "Приедет к 13:15". */
export const sayArrival = (told: string, isPickup: boolean): string | undefined => {
  const [, day = '', hours = ''] = TOLD.exec(told.trim().toLowerCase()) ?? [];
  const when = [
    day === TODAY ? '' : day.replaceAll(' ', '\u00a0'),
    /^\d/.test(hours) ? t('at', {hours}) : hours.replace(' ', '\u00a0'),
  ];
  const known = when.filter(Boolean).join(' ');
  return known ? t(isPickup ? 'collected' : 'brought', {when: known}) : undefined;
};
