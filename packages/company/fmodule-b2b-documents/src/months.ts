const names = {
  1: 'Январь',
  2: 'Февраль',
  3: 'Март',
  4: 'Апрель',
  5: 'Май',
  6: 'Июнь',
  7: 'Июль',
  8: 'Август',
  9: 'Сентябрь',
  10: 'Октябрь',
  11: 'Ноябрь',
  12: 'Декабрь',
} as const;

/** Month names by number, from 1. */
export const months: Readonly<Record<`${Month}`, string>> = names;

type Month = keyof typeof names;

export const monthKey = (month: number) => `months.${month as Month}` as const;
