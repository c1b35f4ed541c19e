
export const displayCurrency = (value: number): string => `${value}\u00a0₽`;
